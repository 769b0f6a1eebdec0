namespace TarloGame;

/// <summary>A row of resources with their amounts, such as a cost.</summary>
public partial class ResListLogic
{
    public void render(SList<ResData> resources)
    {
        model.resList.itemRenderer = (index, cell) =>
        {
            var view = (ItemRes)cell;
            view.iconLoader.url = GResConfig.getG(resources[index].resID)?.iconUrl ?? "";
            view.numLb.text = resources[index].count.ToString();
        };
        model.resList.numItems = resources.size();
    }
}
