using Tarlo.Host;

namespace TarloGame;

/// <summary>A talent with its levels, or an empty place. While a finger rests on it, a tip explains it.</summary>
public partial class ItemSpriteTalentLogic
{
    private const float _pressedScale = 0.9f;
    private const int _empty = 0, _talent = 1, _inRow = 3, _arrowRight = 2;

    private TalentInfoData? talentInfoData;
    private int renderFrom;
    /// <summary>It stands in the right half of its board, so the tip lies further left.</summary>
    private bool _isFarRight;

    public override void onShow()
    {
        base.onShow();
        model.onTouchBegin.set(touch =>
        {
            touch.captureTouch();
            Vector2 corner = model.localToRoot(default);
            model.setScale(_pressedScale, _pressedScale);
            if (model.stateController.selectedIndex == _talent)
                TipsSpriteTalentDetailLogic.show(new TipsSpriteTalentDetailData { talentInfoData = talentInfoData, posCb = renderFrom == 0 ? null : tip => place(tip, corner) }, null);
        });
        model.onTouchEnd.set(_ =>
        {
            model.setScale(1, 1);
            TipsSpriteTalentDetailLogic.dispose(-1);
        });
    }

    /// <param name="from">One of <see cref="EnumSpriteTalentFrom"/>.</param>
    public void onItemRender(TalentData? talents, int slot, int from, bool isNew = false)
    {
        renderFrom = from;
        _isFarRight = from == EnumSpriteTalentFrom.spriteRecreate ? isNew : slot >= _inRow;
        if (talents == null || slot >= talents.talentSerialIdList.size())
            model.stateController.selectedIndex = _empty;
        else
            onItemRender(talents.talentDict.get(talents.talentSerialIdList[slot]));
    }

    /// <summary>A talent by itself.</summary>
    public void onItemRender(TalentInfoData? info)
    {
        talentInfoData = info;
        model.stateController.selectedIndex = _talent;
        GSpriteTalentConfig? row = GSpriteTalentConfig.getG(info?.cfgId ?? 0);
        model.bgLoader.url = row?.boardUrl ?? "";
        model.iconLoader.url = row?.iconUrl ?? "";
        talentTypeRender();
    }

    private void talentTypeRender()
    {
        if (talentInfoData != null)
            model.talentType.logic.refreshUI(talentInfoData);
    }

    private void place(TipsSpriteTalentDetail tip, Vector2 corner)
    {
        float width = tip.gTalent.width, height = tip.gTalent.height;
        if (renderFrom == EnumSpriteTalentFrom.spriteInfo)
        {
            tip.fromController.selectedIndex = renderFrom;
            tip.setXY(corner.x - width - 5, corner.y - model.height * 0.5f + 15);
            return;
        }
        tip.fromController.selectedIndex = EnumSpriteTalentFrom.spriteDetail;
        tip.setXY(_isFarRight ? corner.x - width * 3 / 5 : corner.x - width / 5 - 10, corner.y - height - 10);
        if (_isFarRight)
            tip.stateController.selectedIndex = _arrowRight;
    }

    /// <summary>Only the talent itself rises on the screen, not a copy of it.</summary>
    [BindSysEvent]
    private void onSpriteTalentPromote(EventSpriteTalentPromoteData evt)
    {
        if (evt.infoData == talentInfoData)
            talentTypeRender();
    }
}

/// <summary>A talent's three levels: born with, gained, and still missing.</summary>
public partial class SpriteTalentTypeLogic
{
    private const int _levels = 3;

    public void refreshUI(TalentInfoData talent)
    {
        model.typeList.itemRenderer = (index, cell) => ((ItemSpriteTalentType)cell).typeLoader.url =
            index + 1 > talent.level ? GConstant.spriteTalentEmptyUrl : index + 1 > talent.bornLevel ? GConstant.spriteTalentRedUrl : GConstant.spriteTalentGreenUrl;
        model.typeList.numItems = _levels;
    }
}
