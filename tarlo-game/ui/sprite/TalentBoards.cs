using Tarlo.Toolkit;

namespace TarloGame;

public partial class BoardSpriteTalentPromoteData
{
    public SpriteData? spriteData;
    /// <summary>It has its new level already.</summary>
    public TalentInfoData? talentInfoData;
}

/// <summary>Shows a talent before and after its break-through. A tap closes it.</summary>
public partial class BoardSpriteTalentPromoteLogic
{
    public override void onShow()
    {
        base.onShow();
        model.setClick(_ => dispose());
        if (showData.talentInfoData is not { } talent)
            return;
        model.descLb.text = GSpriteTalentLevelConfig.getG(SpriteSystemUtils.getSpriteTalentLevelId(talent.cfgId, talent.level))?.describe ?? "";
        model.beforeTalent.logic.show(copy(talent, talent.level - 1));
        model.afterTalent.logic.show(copy(talent, talent.level));
    }

    private static TalentInfoData copy(TalentInfoData talent, int level) => new() { cfgId = talent.cfgId, level = level, bornLevel = talent.bornLevel };
}

public partial class BoardSpriteTalentRecreateData
{
    public long spriteSerialId;
}

/// <summary>Asks for the scrolls that a re-roll costs.</summary>
public partial class BoardSpriteTalentRecreateLogic
{
    public override void onShow()
    {
        base.onShow();
        model.noBtn.setClick(_ => dispose(-1));
        if (SpriteSystemUtils.getSpriteDataBySerialId(showData.spriteSerialId) is not { } sprite)
            return;
        int price = GRareTypeConfig.getG(sprite.rare)?.scrollNum ?? 0;
        model.iconLoader.url = GResConfig.getG(EnumResId.spriteRecreateScroll)?.iconUrl ?? "";
        model.numLb.text = price + "/" + ResUtils.getCount(EnumResId.spriteRecreateScroll);
        model.yesBtn.setClick(_ =>
        {
            if (!ResUtils.isResDataEnough(EnumResId.spriteRecreateScroll, price))
            {
                Costs.tellShort(EnumResId.spriteRecreateScroll);
                return;
            }
            EventSpriteTalentRecreateData.create(showData.spriteSerialId).dispatch();
            dispose(-1);
        });
    }
}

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

    private static void render(ListView list, TalentData? talents, bool isNew)
    {
        list.itemRenderer = (index, cell) => ((ItemSpriteTalent)cell).logic.show(talents, index, EnumSpriteTalentFrom.spriteRecreate, isNew);
        list.numItems = _slots;
    }
}
