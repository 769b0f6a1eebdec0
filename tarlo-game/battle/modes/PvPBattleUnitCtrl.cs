namespace Battle;

/// <summary>One side of a duel: six sprites that come in in their order, three at a time. All ids are battle ids.</summary>
public sealed class PvPBattleUnitCtrl
{
    private const int _onField = 3;

    private readonly SList<long> _order;
    private readonly SList<long> _inBattle = new();
    private readonly SList<long> _dead = new();
    private readonly SList<long> _supply = new();

    public readonly int faction;

    public PvPBattleUnitCtrl(int faction, SList<long> order)
    {
        (this.faction, _order) = (faction, order);
        while (_inBattle.size() < _onField && sendNext()) { }
    }

    /// <summary>How many have come in.</summary>
    public int currIndex { get; private set; }

    /// <summary>Nobody is left to come in.</summary>
    public bool isUsedUp => currIndex >= _order.size();

    private static DYPvpData match => DYPvpData.shareData;

    private SMap<long, SpriteData> sprites => faction == EnumUnitFaction.player ? match.playerSpriteDict : match.enemySpriteDict;

    private SMap<long, AdventureSpriteData> records => faction == EnumUnitFaction.player ? match.playerInBattleAdvSpriteDatas : match.enemyInBattleAdvSpriteDatas;

    public bool isSupply(long vimSerialID) => _supply.contains(vimSerialID);

    public SList<long> getAllDeadVimSerialIDs() => _dead.clone();

    public SpriteData? getSpriteDataByVimSerialID(long vimSerialID) => sprites.get(vimSerialID);

    private bool sendNext()
    {
        if (isUsedUp)
            return false;
        long id = _order[currIndex++];
        _inBattle.add(id);
        _supply.add(id);
        return true;
    }

    /// <summary>The records of those on the field.</summary>
    public SList<AdventureSpriteData> getSpriteDatasInBattle()
    {
        var found = new SList<AdventureSpriteData>();
        foreach (long id in _inBattle)
            if (records.get(id) is { } record)
                found.add(record);
        return found;
    }

    /// <summary>Takes the newly fallen off the field. With replacements, the next of the order come in for them.</summary>
    public void updateDead(bool replaces)
    {
        if (replaces)
            _supply.clear();
        BattleDriverHandle.foreachUnits(unit =>
        {
            long id = unit.dyUnitData.vimSaveSerialID;
            if (unit.isAlive || unit.dyUnitData.faction != faction || _dead.contains(id))
                return;
            _dead.add(id);
            _inBattle.removeObj(id);
            if (replaces)
                sendNext();
        });
    }

    /// <summary>Makes the records of those who have just come in, and lays the side out.</summary>
    public SList<AdventureSpriteData> makeRecords()
    {
        foreach (long id in _supply)
        {
            SpriteData sprite = sprites.get(id)!;
            AdventureSpriteData record = AdventureSpriteDataUtils.createAdventureSpriteDataBySpriteData(sprite, new AdvSpriteDataInfo { mode = EnumBattleModeType.pvp, vimSerialID = id });
            record.element = GSpriteInfoConfig.getG(sprite.spriteCfgId)!.likeElement;
            record.row = record.initRow = match.rowMap.get(id);
            // Behind those who stand there.
            record.col = int.MaxValue;
            record.vimSaveSerialID = id;
            record.stoneAbilityIdList = match.stoneAbilityIdDict.get(id)?.clone() ?? new SList<int>();
            records.put(id, record);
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
        foreach (long id in _supply)
            if (records.get(id) is { } record)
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
