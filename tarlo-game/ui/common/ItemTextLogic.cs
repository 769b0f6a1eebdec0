namespace TarloGame;

/// <summary>A line in a list of plain texts.</summary>
public partial class ItemTextLogic
{
    public void itemRender(string text) => model.txtLb.text = text;
}
