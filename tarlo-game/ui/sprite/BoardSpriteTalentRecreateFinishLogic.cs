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
        if (SpriteSystemUtils.getSpriteDataBySerialId(showData.spriteSerialId) is not { } sprite)
        {
            Ctrl.errorLog("[BoardSpriteTalentRecreateFinishLogic.onShow] 显示精灵重塑界面失败！该精灵不存在！" + showData.spriteSerialId);
            model.cancleBtn.setClick(static _ => dispose(-1));
            return;
        }
        model.cancleBtn.setClick(_ => choose(sprite.talentData));
        model.sureBtn.setClick(_ => choose(showData.newTalentData));
        model.oldLb.text = GSpriteInfoConfig.getG(sprite.spriteCfgId)?.name + "原来的天赋";
        render(model.oldTalenView, sprite.talentData, false);
        render(model.newTalenView, showData.newTalentData, true);
    }

    /// <summary>Asks for the choice that was still open when the game ended.</summary>
    public static void askAgain()
    {
        if (SpriteSystemUtils.getSpriteWithOfferedTalents() is { } sprite && !isOpen)
            show(new BoardSpriteTalentRecreateFinishData { spriteSerialId = sprite.serialID, newTalentData = sprite.offeredTalents }, null);
    }

    private void choose(TalentData? talents)
    {
        EventSpriteTalentRecreateFinishData.create(showData.spriteSerialId, talents).dispatch();
        dispose(-1);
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
