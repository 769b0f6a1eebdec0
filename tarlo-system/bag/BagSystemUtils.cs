namespace TarloSystem;

/// <summary>Rules of the bag and its stones.</summary>
public static partial class BagSystemUtils
{
    private static SDBagData bag => GPlayer.data.bag;

    public static SortMap<int, ResData> getResDataDict() => bag.resDict;

    /// <summary>The ids of the resources held, in the order of the bag screen.</summary>
    public static SList<int> getSortResIdList()
    {
        SList<int> ids = bag.resDict.getKeys().clone();
        ids.sort((a, b) => GResConfig.getG(a) is { } first && GResConfig.getG(b) is { } second ? first.order - second.order : 0);
        return ids;
    }

    public static SortMap<long, StoneData> getStoneDataDict() => bag.stoneDict;

    /// <summary>Null also for an empty slot, which holds 0 or −1.</summary>
    public static StoneData? getStoneDataBySerialId(long serialId) => serialId <= 0 ? null : bag.stoneDict.get(serialId);
}
