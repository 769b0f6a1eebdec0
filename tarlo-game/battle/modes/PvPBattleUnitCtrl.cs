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

    public SList<long> getAllDeadVimSerialIDs() => _deadVimSerialIDs.clone();

    public SpriteData? getSpriteDataByVimSerialID(long vimSerialID) => sprites.get(vimSerialID);

    /// <summary>The next of the order, or 0 when all have come in.</summary>
    private long getNextPopUnitVimSerialID() => isUsedUp ? 0 : _order[currIndex++];

    private void addBattleVimSerialID(long vimSerialID)
    {
        _inBattleVimSerialIDs.add(vimSerialID);
        _supplyVimSerialIDs.add(vimSerialID);
    }

    private void removeUnitVimSerialID(long vimSerialID)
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

    /// <summary>Takes the newly fallen off the field. With replacements, the next of the order come in for them.</summary>
    public void updateDeadUnitsList(bool replaces)
    {
        if (replaces)
            _supplyVimSerialIDs.clear();
        foreach (long fallen in BattleDriverHandle.getDeadUnitVimSerialIDsAboutFaction()[faction])
        {
            if (_deadVimSerialIDs.contains(fallen))
                continue;
            removeUnitVimSerialID(fallen);
            if (replaces && getNextPopUnitVimSerialID() is not 0 and var next)
                addBattleVimSerialID(next);
        }
    }

    /// <summary>Makes the records of those who have just come in, and lays the side out.</summary>
    public SList<AdventureSpriteData> generateAdventureSpriteData()
    {
        foreach (long id in _supplyVimSerialIDs)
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
        }
        SList<AdventureSpriteData> side = getSpriteDatasInBattle();
        BattleUnitHandle.unitsRefreshCoor(side);
        foreach (AdventureSpriteData record in side)
            record.initCol = record.col;
        return side;
    }

    /// <summary>The units of those who have just come in.</summary>
    public SList<BattleUnit> buildUnits()
    {
        var units = new SList<BattleUnit>();
        foreach (long id in _supplyVimSerialIDs)
            if (getAdvSpriteDatas().get(id) is { } record)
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
