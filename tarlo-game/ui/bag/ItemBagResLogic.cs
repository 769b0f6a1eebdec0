namespace TarloGame;

/// <summary>A resource in the bag, or a ware with its price.</summary>
public partial class ItemBagResLogic
{
    /// <param name="type">One of <see cref="EnumItemBagResType"/>; only wares show the price.</param>
    public void setInfo(int resID, long count, int type, int price = 0)
    {
        model.stateController.selectedIndex = type switch
        {
            EnumItemBagResType.res => EnumItemBagResStateType.res,
            EnumItemBagResType.shop => EnumItemBagResStateType.shop,
            _ => EnumItemBagResStateType.none,
        };
        model.iconLoader.url = GResConfig.getG(resID)?.iconUrl ?? "";
        (model.numLb.text, model.priceLb.text) = (count.ToString(), price.ToString());
    }
}
