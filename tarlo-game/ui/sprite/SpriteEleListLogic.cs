namespace TarloGame;

/// <summary>A row of elements as icons.</summary>
public partial class SpriteEleListLogic
{
    public void render(int[] elements)
    {
        model.eleList.itemRenderer = (index, cell) => ((ItemSpriteEle)cell).eleLoader.url = GElementTypeConfig.getG(elements[index])?.iconUrl ?? "";
        model.eleList.numItems = elements.Length;
    }
}
