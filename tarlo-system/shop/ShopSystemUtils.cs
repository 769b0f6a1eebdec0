namespace TarloSystem;

/// <summary>Rules and queries of the shops.</summary>
public static class ShopSystemUtils
{
    /// <summary>Every refresh draws for so many slots, filled or not, so that the seed moves on alike.</summary>
    public const int SLOTS = 20;

    /// <summary>Wares change with every so many adventure levels.</summary>
    public const int LEVEL_STEP = 5;

    private static SDShopData save => GPlayer.data.shop;

    /// <summary>The channel that this game is made for, one of <see cref="EnumChannelType"/>.</summary>
    public static int channelType = EnumChannelType.dev;

    public static int getCurChannelType() => channelType;

    public static void initSaleMapSeed() => save.saleMapSeed = (uint)DateControl.getServerTimeMillis();

    public static long getRemainSaleShopRefreshTime() => getRemain(save.saleItemRefreshTime, GConstant.waresRefreshTime);
    public static long getRemainRechargeItemRefreshTime() => getRemain(save.rechargeItemRefreshTime, GConstant.diamondRefreshTime);

    private static long getRemain(long start, int hours) =>
        start == 0 ? 0 : start + TimeUtils.hourToMillisecond(hours) - UserSystemUtils.getCurServerTimeMillis();

    public static SaleItemData? getSaleItemData(long id)
    {
        if (id != 0 && save.saleMap.get(id) is { } ware)
            return ware;
        Ctrl.errorLog("[ShopSystemUtlis.getSaleItemData] 获取杂货店商品失败！" + id);
        return null;
    }

    /// <summary>The tables still hold the ware and what is in it.</summary>
    public static bool isKnown(SaleItemData ware) => GShopWaresConfig.getG(ware.saleID) is { } row && row.type == ware.saleType
        && (row.type == EnumSaleItemType.item ? GItemConfig.getG(row.param) != null : GResConfig.getG(row.param) != null);

    public static void delSaleItemData(long id)
    {
        if (save.saleMap.remove(id) == null)
            Ctrl.errorLog("[ShopSystemUtlis.delSaleItemData] 删除杂货店商品失败！" + id);
    }

    /// <summary>The diamonds for the whole ware.</summary>
    public static int getPrice(SaleItemData ware) => (int)MathF.Floor(ware.salePrice * ware.saleCount.v);

    public static RechargeItemData? getRechargeData(long id)
    {
        if (id != 0 && save.rechargeMap.get(id) is { } item)
            return item;
        Ctrl.errorLog("[ShopSystemUtlis.getRechargeData] 获取充值商品失败！" + id);
        return null;
    }

    public static SList<RechargeItemData> getSortRechargeItemList()
    {
        SList<RechargeItemData> items = save.rechargeMap.getValueList();
        items.sort((a, b) => a.keyId - b.keyId);
        return items;
    }

    /// <summary>The wares that are sold at a ware level.</summary>
    public static SList<GShopWaresConfig> getSaleItemList(int wareLevel)
    {
        var rows = new SList<GShopWaresConfig>();
        GShopWaresConfig.getGDic().forEachValue(row =>
        {
            if (getLevelInfo(row, wareLevel) != null)
                rows.add(row);
        });
        return rows;
    }

    /// <summary>[level, least count, most count, price] of a ware; null when it isn't sold at that level.</summary>
    private static float[]? getLevelInfo(GShopWaresConfig ware, int wareLevel) =>
        ware.levelInfoArr.FirstOrDefault(info => info.Length >= 2 && (int)info[0] == wareLevel);

    /// <summary>The next multiple of five above the player's adventure level, up to the last that has wares.</summary>
    private static int getWareLevel() =>
        Math.Min(GConstant.advMaxlevel, UserSystemUtils.getAdventureLevelData().level.v / LEVEL_STEP * LEVEL_STEP + LEVEL_STEP);

    /// <summary>Puts new wares on offer, drawn from the save's seed.</summary>
    /// <param name="type">One of <see cref="EnumRefreshShopSaleType"/>.</param>
    public static void refreshSaleMap(int type)
    {
        save.saleMap ??= new SMap<long, SaleItemData>();
        save.saleMap.clear();
        int count = LGCRandom.random(GConstant.waresMinNum, GConstant.waresMaxNum + 1, ref save.saleMapSeed);
        int wareLevel = getWareLevel();
        var wares = new GRandomWeightTool(Array.ConvertAll(getSaleItemList(wareLevel).toArray(), row => DIntData.create(row.weight, row.key)));
        for (int i = 0; i < SLOTS; i++)
        {
            int key = wares.random(ref save.saleMapSeed);
            if (i >= count)
                wares.random(ref save.saleMapSeed);
            else if (createWare(key, wareLevel) is { } ware)
                save.saleMap.put(ware.serialID, ware);
            else
                Ctrl.errorLog("[ShopSystemUnits.refreshSaleMap] 刷新杂货店商品失败！未找到对应商品信息:" + key);
        }
        setRefreshTime(type);
    }

    private static SaleItemData? createWare(int key, int wareLevel)
    {
        if (key <= 0 || GShopWaresConfig.getG(key) is not { } row || getLevelInfo(row, wareLevel) is not { Length: >= 4 } info)
            return null;
        int count = LGCRandom.random((int)info[1], (int)info[2] + 1, ref save.saleMapSeed);
        return count < 1 ? null : new SaleItemData { saleID = key, saleType = row.type, saleCount = count, salePrice = info[3] };
    }

    /// <summary>A refresh that comes late keeps the rhythm of the schedule; one for a video begins it anew.</summary>
    private static void setRefreshTime(int type)
    {
        long now = UserSystemUtils.getCurServerTimeMillis();
        switch (type)
        {
            case EnumRefreshShopSaleType.ad:
                save.saleItemRefreshTime = now;
                break;
            case EnumRefreshShopSaleType.normal:
                save.saleItemRefreshTime = now + getRemainSaleShopRefreshTime() % TimeUtils.hourToMillisecond(GConstant.waresRefreshTime);
                save.showSaleMapTip = true;
                break;
            default:
                Ctrl.errorLog("[ShopSystemUtils.refreshSaleMap] 未处理类型刷新杂货店商品！");
                break;
        }
    }
}
