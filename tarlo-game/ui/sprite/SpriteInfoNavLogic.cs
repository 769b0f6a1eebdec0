using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The four tabs above a sprite's pages. A tap only announces the page; the tab screen turns to it.</summary>
public partial class SpriteInfoNavLogic
{
    private const uint _selectedTitle = 0x383838FF, _title = 0xF1EFC4FF, _stroke = 0x000000CC, _noStroke = 0;

    private SpriteInfoBtn[] btnList = [];

    /// <summary>The page that is shown, from 1.</summary>
    public int selectIndex { get; private set; } = EnumSpriteInfoNavType.info;

    /// <summary>The number of a button's page; 0 for anything else.</summary>
    public int getPage(UIObject? button) => Array.IndexOf(btnList, button) + 1;

    public override void onShow()
    {
        base.onShow();
        btnList = [model.infoBtn, model.upgradeBtn, model.namePlateBtn, model.talentBtn];
        foreach (SpriteInfoBtn button in btnList)
        {
            button.pressEffect = true;
            button.setClick(_ => onModuleTabBtn(button));
        }
        bindBadge(model.infoBtn, GRedPointType.SpriteInfoNav);
        bindBadge(model.upgradeBtn, GRedPointType.SpriteUpgradeNav);
        bindBadge(model.namePlateBtn, GRedPointType.SpriteNamePlateNav);
        bindBadge(model.talentBtn, GRedPointType.SpriteTalentNav);
    }

    private static void bindBadge(SpriteInfoBtn button, int tag)
    {
        button.redPointTip.logic.initConfigData(tag);
        button.redPointTip.logic.refreshRed();
    }

    private void onModuleTabBtn(SpriteInfoBtn button)
    {
        if (selectIndex == getPage(button))
            return;
        refreshRedPointTip();
        selectIndex = getPage(button);
        EventSpriteInfoNavChangeData.create(button, true).dispatch();
    }

    private void refreshRedPointTip()
    {
        foreach (SpriteInfoBtn button in btnList)
            button.redPointTip.logic.refreshRed();
    }

    [BindSysEvent]
    private void onSpriteInfoNavChange(EventSpriteInfoNavChangeData evt)
    {
        selectIndex = getPage(evt.selectBtn);
        foreach (SpriteInfoBtn button in btnList)
            if (button == evt.selectBtn)
                setBtnSelectState(button);
            else
                setBtnUnSelectState(button);
    }

    private static void setBtnSelectState(SpriteInfoBtn button) => setState(button, true, _selectedTitle, _noStroke);

    private static void setBtnUnSelectState(SpriteInfoBtn button) => setState(button, false, _title, _stroke);

    private static void setState(SpriteInfoBtn button, bool isSelected, uint title, uint stroke)
    {
        (button.selected, button.titleColor) = (isSelected, title);
        ((TextField)button.getChild("title")!).strokeColor = stroke;
    }

    // ---- what the pages wait for, as counts: the tabs themselves are lit by the badges beneath them ----

    public static int refreshUpgradeTip() => SpriteSystemUtils.isSelectedSpriteUpgrade() ? 1 : 0;

    public static int refreshNamePlateTip() => BagSystemUtils.getSelectedSpriteCanWearStone() ? 1 : 0;

    public static int refreshTalentTip() => SpriteSystemUtils.isSelectedSpriteTalentUpgrade() ? 1 : 0;

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => refreshRedPointTip();

    [BindSysEvent]
    private void onSelectedSprite(EventSpriteSelectData evt) => refreshRedPointTip();

    [BindSysEvent]
    private void onStoneUpdate(EventStoneAddData evt) => model.namePlateBtn.redPointTip.logic.refreshRed();
}
