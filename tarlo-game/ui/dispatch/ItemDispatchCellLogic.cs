using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>One place of the grid.</summary>
public partial class ItemDispatchCellLogic
{
    private const int _second = 1000;

    private DispatchCellData? _cell;

    internal DispatchCellData? cell => _cell;

    private int _sinceRefresh;

    public void setInfo(DispatchCellData cell)
    {
        _cell = cell;
        model.iconLoader.url = GElementTypeConfig.getG(cell.elementType)!.dispatchBgUrl;
        model.rewardLoader.url = GDispatchGridResConfig.getG(cell.dropID)?.resUrl ?? "";
        model.setClick(_ => onCellClick());
        updateState();
    }

    internal void updateState()
    {
        if (_cell is not { } cell)
            return;
        model.stateController.selectedIndex = cell.state;
        if (SpriteSystemUtils.getSpriteDataBySerialId(cell.spriteSerialID) is { } sprite)
            model.spriteLoader.url = GSpriteInfoConfig.getG(sprite.spriteCfgId)!.bodyUrl;
        play(model.freeTip, cell.state == EnumDispatchCellState.freeState);
        play(model.finishTip, cell.state == EnumDispatchCellState.finishState);
        play(model.portalTip, cell.state == EnumDispatchCellState.portalState);
        onRefreshTime();
    }

    private static void play(Transition tip, bool isWanted)
    {
        if (!isWanted)
            tip.stop(false);
        else if (!tip.isPlaying)
            tip.play();
    }

    private void onRefreshTime()
    {
        if (_cell is { state: EnumDispatchCellState.waitState } waiting)
            model.countDownLb.text = stringTools.setSecondToDispatchTime(Math.Max(0, waiting.getRemainWaitTime()) / _second);
        else if (_cell is { state: EnumDispatchCellState.collectState } working)
            model.collectProgress.fillAmount = 1 - (float)Math.Max(0, working.getRemainCollectTime()) / working.needCollectTime;
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if ((_sinceRefresh += delay) < _second)
            return;
        _sinceRefresh = 0;
        onRefreshTime();
    }

    private void onCellClick()
    {
        DispatchCellData cell = _cell!;
        switch (cell.state)
        {
            case EnumDispatchCellState.lockState:
                TopTextInfoLogic.refuse("当前位置未解锁");
                break;
            case EnumDispatchCellState.getState:
                TopTextInfoLogic.refuse("当前位置已探索");
                break;
            case EnumDispatchCellState.finishState when GPlayer.data.user.settingData.dispatchGetSwitch == 1:
                EventUpdateDispatchCellData.create(cell.serialID, EnumDispatchCellState.getState).dispatch();
                break;
            case EnumDispatchCellState.portalState when DispatchSystemUtils.getFinishDispatchCell().isEmpty():
                BoardMessageBoxLogic.show("离开将撤回所有派遣的精灵，并刷新冒险区域。", "", "", "", leave, () => { });
                break;
            case EnumDispatchCellState.portalState:
                BoardMessageBoxLogic.show("还有未领取的奖励，请先领取！", "", "", "", () => { }, null);
                break;
            default:
                BoardDispatchInfoLogic.show(new BoardDispatchInfoData { cellSerialID = cell.serialID }, null);
                break;
        }
    }

    /// <summary>Somebody may have finished while the question stood there.</summary>
    private void leave()
    {
        if (DispatchSystemUtils.getFinishDispatchCell().isEmpty())
            EventRefreshDispatchAreaData.create().dispatch();
        else
            onCellClick();
    }

    [BindSysEvent]
    private void onUpdateDispatchTime(EventUpdateDispatchTimeData evt) => updateState();
}
