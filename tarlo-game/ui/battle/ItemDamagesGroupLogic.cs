namespace TarloGame;

/// <summary>Numbers that rise from the cards.</summary>
public partial class ItemDamagesGroupLogic
{
    private const int _above = 20;

    /// <param name="type">A page of the text: hurt, crit, heal or miss.</param>
    public void showDamageFloatingText(ItemUnitLogic card, string type, string text)
    {
        if (ItemFloatingText.create("none") is not { } label)
            return;
        label.typeController.selectedPage = type;
        label.hpLb.text = text;
        model.addChild(label);
        label.setXY(card.model.x, card.model.y - _above);
        (type == "crit" ? label.crit : label.hurt).play(label.Dispose);
    }
}
