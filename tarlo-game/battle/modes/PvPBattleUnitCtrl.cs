namespace Battle;

/// <summary>One side of a duel: six sprites that come in in their order, three at a time. All ids are battle ids.</summary>
public sealed class PvPBattleUnitCtrl
{
    private const int _onField = 3;

    private readonly SList<long> _order;
    private readonly SList<long> _inBattleVimSerialIDs = new();
    private readonly SList<long> _deadVimSerialIDs = new();
    private readonly SList<long> _supplyVimSerialIDs = new();

    public readonly int faction;

    public PvPBattleUnitCtrl(int faction, SList<long> order)
    {
        (this.faction, _order) = (faction, order);
        while (_inBattleVimSerialIDs.size() < _onField && getNextPopUnitVimSerialID() is not 0 and var id)
            addBattleVimSerialID(id);
    }

    /// <summary>How many have come in.</summary>
    public int currIndex { get; private set; }

    /// <summary>Nobody is left to come in.</summary>
    public bool isUsedUp => currIndex >= _order.size();

    private static DYPvpData match => DYPvpData.shareData;

    private SMap<long, SpriteData> sprites => faction == EnumUnitFaction.player ? match.playerSpriteDict : match.enemySpriteDict;

    private SMap<long, AdventureSpriteData> getAdvSpriteDatas() => faction == EnumUnitFaction.player ? match.playerInBattleAdvSpriteDatas : match.enemyInBattleAdvSpriteDatas;

    public bool isSupply(long vimSerialID) => _supplyVimSerialIDs.contains(vimSerialID);

    public void clearSupply() => _supplyVimSerialIDs.clear();

    public bool hasFallen(long vimSerialID) => _deadVimSerialIDs.contains(vimSerialID);

    public SList<long> getAllDeadVimSerialIDs() => _deadVimSerialIDs.clone();

    public SpriteData? getSpriteDataByVimSerialID(long vimSerialID) => sprites.get(vimSerialID);

    /// <summary>The next of the order, or 0 when all have come in.</summary>
    public long getNextPopUnitVimSerialID() => isUsedUp ? 0 : _order[currIndex++];

    public void addBattleVimSerialID(long vimSerialID)
    {
        _inBattleVimSerialIDs.add(vimSerialID);
        _supplyVimSerialIDs.add(vimSerialID);
    }

    public void removeUnitVimSerialID(long vimSerialID)
    {
        _deadVimSerialIDs.add(vimSerialID);
        _inBattleVimSerialIDs.removeObj(vimSerialID);
    }

    /// <summary>The records of those on the field.</summary>
    public SList<AdventureSpriteData> getSpriteDatasInBattle()
    {
        var found = new SList<AdventureSpriteData>();
        foreach (long id in _inBattleVimSerialIDs)
            if (getAdvSpriteDatas().get(id) is { } record)
                found.add(record);
        return found;
    }

    /// <summary>Those on the field, in the order in which they came in.</summary>
    public SList<long> getFirstSpriteDatas() => _inBattleVimSerialIDs.clone();

    /// <summary>Makes the battle records of some of the side's sprites.</summary>
    public void generateAdventureSpriteData(SList<long> vimSerialIDs)
    {
        foreach (long id in vimSerialIDs)
        {
            SpriteData sprite = sprites.get(id)!;
            AdventureSpriteData record = AdventureSpriteDataUtils.createAdventureSpriteDataBySpriteData(sprite, new AdvSpriteDataInfo { mode = EnumBattleModeType.pvp, vimSerialID = id });
            record.element = GSpriteInfoConfig.getG(sprite.spriteCfgId)!.likeElement;
            record.row = record.initRow = match.rowMap.get(id);
            // Behind those who stand there.
            record.col = int.MaxValue;
            record.vimSaveSerialID = id;
            record.stoneAbilityIdList = match.stoneAbilityIdDict.get(id)?.clone() ?? new SList<int>();
            getAdvSpriteDatas().put(id, record);
            if (BattleDriver.openLog)
                Ctrl.log($"PVPBUG - 补充冒险精灵数据{id} 阵营{faction}");
        }
    }

    /// <summary>Closes the ranks of the records on the field.</summary>
    public SList<AdventureSpriteData> layOut()
    {
        SList<AdventureSpriteData> side = getSpriteDatasInBattle();
        BattleUnitHandle.unitsRefreshCoor(side);
        foreach (AdventureSpriteData record in side)
            record.initCol = record.col;
        return side;
    }

    /// <summary>The units of those on the field, without the given ones.</summary>
    public SList<BattleUnit> buildUnits(SList<long> without)
    {
        var units = new SList<BattleUnit>();
        foreach (AdventureSpriteData record in getSpriteDatasInBattle())
            if (record.hp > 0 && !without.contains(record.vimSaveSerialID))
                units.add(BattleUnitHandle.generatePlayerUnit(record, faction));
        return units;
    }

    /// <summary>Six different ids, each with a sprite of a known species and a row. A missing row becomes the species' own.</summary>
    public bool checkTeam(int size)
    {
        if (_order.size() != size)
            return false;
        for (int i = 0; i < size; i++)
        {
            long id = _order[i];
            if (id == 0 || _order.indexOf(id) != i || sprites.get(id) is not { } sprite || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
                return false;
            if (match.rowMap.get(id) == 0)
                match.rowMap.put(id, Math.Max(1, config.hobbyRow));
            if (match.rowMap.get(id) is < 1 or > 3)
                return false;
        }
        return true;
    }
}
