using Tarlo.Toolkit;

namespace TarloGame;

public partial class BoardSpriteTalentRecreateFinishData
{
    public long spriteSerialId;
    public TalentData? newTalentData;
}

/// <summary>The old talents beside the new ones: the player keeps one set.</summary>
public partial class BoardSpriteTalentRecreateFinishLogic
{
    private const int _slots = 6;

    public override void onShow()
    {
        base.onShow();
        model.cancleBtn.setClick(_ => dispose(-1));
        model.sureBtn.setClick(_ =>
        {
            if (showData.newTalentData != null)
                EventSpriteTalentRecreateFinishData.create(showData.spriteSerialId, showData.newTalentData).dispatch();
            dispose(-1);
        });
        if (SpriteSystemUtils.getSpriteDataBySerialId(showData.spriteSerialId) is not { } sprite)
        {
            Ctrl.errorLog("[BoardSpriteTalentRecreateFinishLogic.onShow] 显示精灵重塑界面失败！该精灵不存在！" + showData.spriteSerialId);
            return;
        }
        render(model.oldTalenView, sprite.talentData, false);
        render(model.newTalenView, showData.newTalentData, true);
    }

    /// <summary>What was paid for goes with a choice only, not with a tap beside the board.</summary>
    public override bool onBack()
    {
        TopTextInfoLogic.refuse("先选一组天赋");
        return false;
    }

    private static void render(ListView list, TalentData? talents, bool isNew)
    {
        list.itemRenderer = (index, cell) => ((ItemSpriteTalent)cell).logic.onItemRender(talents, index, EnumSpriteTalentFrom.spriteRecreate, isNew);
        list.numItems = _slots;
    }
}
