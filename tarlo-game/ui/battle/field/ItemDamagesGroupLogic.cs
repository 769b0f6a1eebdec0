using Battle;

namespace TarloGame;

/// <summary>Numbers that rise from the cards.</summary>
public partial class ItemDamagesGroupLogic
{
    private const int _above = 20;
    private const string _package = "BoardBattle", _item = "ItemFloatingText";

    private readonly EffectFGUIPoolContainer poolEffectFguiPoolContainer = new();

    public override void onShow()
    {
        base.onShow();
        poolEffectFguiPoolContainer.registEffectPool(_package, _item);
    }

    /// <param name="type">A page of the text: hurt, crit, heal or miss.</param>
    public void showDamageFloatingText(ItemUnitLogic card, string type, string text)
    {
        if (poolEffectFguiPoolContainer.playEffect<ItemFloatingTextLogic>(_package, _item) is not { } label)
            return;
        label.model.typeController.selectedPage = type;
        label.model.hpLb.text = text;
        model.addChild(label.model);
        label.model.setXY(card.model.x, card.model.y - _above);
        (type == "crit" ? label.model.crit : label.model.hurt).play(() => poolEffectFguiPoolContainer.back(label));
    }

    public override void onDispose()
    {
        poolEffectFguiPoolContainer.dispose();
        base.onDispose();
    }
}
