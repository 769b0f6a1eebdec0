namespace TarloGame;

/// <summary>A row of eleArr as icons.</summary>
public partial class SpriteEleListLogic
{
    public void render(int[] eleArr)
    {
        model.eleList.itemRenderer = (index, cell) => ((ItemSpriteEle)cell).eleLoader.url = GElementTypeConfig.getG(eleArr[index])?.iconUrl ?? "";
        model.eleList.numItems = eleArr.Length;
    }
}
