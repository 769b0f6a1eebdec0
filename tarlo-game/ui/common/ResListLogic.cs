namespace TarloGame;

/// <summary>Resources in a row: a price, or a yield.</summary>
public partial class ResListLogic
{
    private SList<ResData>? _price;

    /// <summary>A price. Parts that are short are marked, and follow what the player has.</summary>
    public void render(SList<ResData> resources)
    {
        show(resources);
        _price = resources;
        markPrice();
    }

    /// <summary>What the player will get.</summary>
    public void renderYield(SList<ResData> resources)
    {
        _price = null;
        show(resources);
    }

    private void show(SList<ResData> resources)
    {
        model.resList.itemRenderer = (index, cell) =>
        {
            var view = (ItemRes)cell;
            view.iconLoader.url = GResConfig.getG(resources[index].resID)?.iconUrl ?? "";
            view.numLb.text = resources[index].count.ToString();
            int id = resources[index].resID;
            TipsWordLogic.explain(view, () => GResConfig.getG(id)?.name + "，拥有" + ResUtils.getCount(id));
        };
        model.resList.numItems = resources.size();
    }

    private void markPrice()
    {
        for (int i = 0; i < (_price?.size() ?? 0); i++)
            if (model.resList.getChildAt(i) is ItemRes cell)
                Costs.mark(cell.numLb, _price![i]);
    }

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => markPrice();

    [BindSysEvent]
    private void onCurrencyUpdate(EventUpdateCurrencyData evt) => markPrice();
}
