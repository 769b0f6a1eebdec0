using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>Resources in a row: a price, or a yield.</summary>
public partial class ResListLogic
{
    private SList<ResData>? _price;
    private UIObject? _payButton;

    /// <summary>A price. It and the button that pays it follow what the player has.</summary>
    /// <param name="payButton">Null where something else holds the button back.</param>
    public void render(SList<ResData> resources, UIObject? payButton = null)
    {
        (_price, _payButton) = (resources, payButton);
        show(resources);
        markPrice();
    }

    /// <summary>What the player will get.</summary>
    public void renderYield(SList<ResData> resources)
    {
        (_price, _payButton) = (null, null);
        show(resources);
    }

    private void show(SList<ResData> resources)
    {
        model.resList.itemRenderer = (index, cell) =>
        {
            var view = (ItemRes)cell;
            view.iconLoader.url = GResConfig.getG(resources[index].resID)?.iconUrl ?? "";
            view.numLb.text = resources[index].count.ToString();
            ResData shown = resources[index];
            TipsWordLogic.explain(view, () => GResConfig.getG(shown.resID)?.name + "，" + (_price == null ? "拥有" + ResUtils.getCount(shown.resID) : Costs.describe(shown)));
        };
        model.resList.numItems = resources.size();
    }

    private void markPrice()
    {
        if (_payButton != null)
            Costs.mark(_payButton, _price!);
        for (int i = 0; i < (_price?.size() ?? 0); i++)
            if (model.resList.getChildAt(i) is ItemRes cell)
                Costs.mark(cell.numLb, _price![i]);
    }

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => markPrice();

    [BindSysEvent]
    private void onCurrencyUpdate(EventUpdateCurrencyData evt) => markPrice();
}
