namespace TarloSystem;

// A kind of stone has an ability that two of them on one plate wake.
public static partial class SpriteSystemUtils
{
    private const int _stonesForAbility = 2;

    /// <summary>For each kind of stone on the plate, whether its ability is awake.</summary>
    /// <param name="plate">Slot shape → stone serial id.</param>
    public static SMap<int, bool> getStoneAbilityIdMap(SMap<int, long> plate)
    {
        var abilities = new SMap<int, bool>();
        foreach (long id in plate)
            if (getStoneKind(id) is { } kind)
                abilities.put(kind.abilityId, kind.shape.Count(shape => getStoneKind(plate.get(shape)) == kind) >= _stonesForAbility);
        return abilities;
    }

    private static GStoneConfig? getStoneKind(long serialId) =>
        BagSystemUtils.getStoneDataBySerialId(serialId) is { } stone ? GStoneConfig.getG(stone.stoneCfgId) : null;

    /// <summary>The abilities that are awake.</summary>
    public static SList<int> getStoneAbilityIdList(SMap<int, long> plate)
    {
        var awake = new SList<int>();
        getStoneAbilityIdMap(plate).forEach((id, isAwake) =>
        {
            if (isAwake)
                awake.add(id);
        });
        return awake;
    }

    /// <summary>The kinds on a sprite's plate, those with an awake ability first, and how many those are.</summary>
    public static (int awake, SList<int> kinds) getStoneAbilityPair(SpriteData sprite)
    {
        var awake = new SList<int>();
        var asleep = new SList<int>();
        if (GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
            return (0, awake);
        SMap<int, bool> abilities = getStoneAbilityIdMap(sprite.stoneDict);
        foreach (int shape in config.stoneShape)
            if (getStoneKind(sprite.stoneDict.get(shape)) is { } kind && (abilities.get(kind.abilityId) ? awake : asleep) is var list && !list.contains(kind.id))
                list.add(kind.id);
        int count = awake.size();
        awake.addAll(asleep);
        return (count, awake);
    }
}
