using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>The four tabs above a sprite's pages. A tap only announces the page; the tab screen turns to it.</summary>
public partial class SpriteInfoNavLogic
{
    private const uint _selectedTitle = 0x383838FF, _title = 0xF1EFC4FF, _stroke = 0x000000CC, _noStroke = 0;

    private SpriteInfoBtn[] _buttons = [];

    /// <summary>The page that is shown, from 1.</summary>
    public int selectIndex { get; private set; } = EnumSpriteInfoNavType.info;

    /// <summary>The number of a button's page; 0 for anything else.</summary>
    public int getPage(UIObject? button) => Array.IndexOf(_buttons, button) + 1;

    public override void onShow()
    {
        base.onShow();
        _buttons = [model.infoBtn, model.upgradeBtn, model.namePlateBtn, model.talentBtn];
        foreach (SpriteInfoBtn button in _buttons)
        {
            button.pressEffect = true;
            button.setClick(_ => onModuleTabBtn(button));
        }
        bindBadge(model.infoBtn, 14);
        bindBadge(model.upgradeBtn, 3);
        bindBadge(model.namePlateBtn, 5);
        bindBadge(model.talentBtn, 7);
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
        foreach (SpriteInfoBtn button in _buttons)
            button.redPointTip.logic.refreshRed();
    }

    [BindSysEvent]
    private void onSpriteInfoNavChange(EventSpriteInfoNavChangeData evt)
    {
        selectIndex = getPage(evt.selectBtn);
        foreach (SpriteInfoBtn button in _buttons)
        {
            button.selected = button == evt.selectBtn;
            button.titleColor = button.selected ? _selectedTitle : _title;
            ((TextField)button.getChild("title")!).strokeColor = button.selected ? _noStroke : _stroke;
        }
    }

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => refreshRedPointTip();

    [BindSysEvent]
    private void onSelectedSprite(EventSpriteSelectData evt) => refreshRedPointTip();

    [BindSysEvent]
    private void onStoneUpdate(EventStoneAddData evt) => model.namePlateBtn.redPointTip.logic.refreshRed();
}
