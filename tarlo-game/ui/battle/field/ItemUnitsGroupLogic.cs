using Battle;
using Tarlo.Host;

namespace TarloGame;

/// <summary>
/// Makes the cards of both sides, keeps them as long as they are needed, and binds them to the units of each battle. The formation
/// places and moves them. A card whose unit has fallen stays in its list until the battle's end.
/// </summary>
public partial class ItemUnitsGroupLogic
{
    private const int _fadeOut = 2000, _fadeStep = 100, _fadeWay = 667;

    private readonly List<ItemUnitLogic> _playerUnits = [], _enemyUnits = [];
    private readonly List<int> _fadeTweenList = [], _timerIndexCache = [];

    private SpriteGroupLogic field => model.spriteGroup.logic;

    private List<ItemUnitLogic> sideOf(int faction) => faction == EnumUnitFaction.player ? _playerUnits : _enemyUnits;

    public override void onShow()
    {
        base.onShow();
        field.spriteDeadAction = field.spriteMoveAction = onUpdateMonsterIntention;
    }

    /// <summary>Follows the battle's speed; called when the screen opens and whenever the player changes it.</summary>
    public void refreshShow() => field.refreshShow();

    // ---- making cards ----

    private ItemUnitLogic addCard(ItemUnitMetaInfo info, (int row, int col) coor, BattleUnit? unit = null)
    {
        ItemUnit card = ItemUnit.create("none")!;
        card.logic.init(info);
        unit?.setAvatar(card.logic);
        card.logic.setUnit(coor);
        field.initUnits(card);
        field.park(card.logic);
        sideOf(info.faction).Add(card.logic);
        return card.logic;
    }

    /// <summary>The team that goes through the rooms of a run.</summary>
    public void initPlayerUnit()
    {
        if (GPlayer.data.adventure.curAreaBattleData is not { adventureSpriteDict: { } team })
        {
            Ctrl.errorLog("[ItemUnitsGroupLogic.onShow] 显示己方精灵失败！冒险数据未初始化");
            return;
        }
        // In the tutorial a defeat begins the run anew, and those who won still stand there.
        clear(_enemyUnits);
        foreach (AdventureSpriteData sprite in team)
            if (sprite.hp > 0)
                addCard(new ItemUnitMetaInfo { cfgID = sprite.spriteCfgId, saveSerialID = sprite.spriteSerialID, mode = EnumBattleModeType.normal, faction = EnumUnitFaction.player }, (sprite.row, sprite.col));
    }

    /// <summary>The monsters of a battle in the tower, which stand there already while the team is chosen.</summary>
    public void initEnemyUnit(bool isInitRoom)
    {
        if (BattleDriverHandle.getCurMode() == EnumBattleModeType.normal)
            return;
        if (GPlayer.data.adventure.towerBattleData?.curRoomMonsterSpriteDatas is not { } monsters)
        {
            Ctrl.errorLog("[ItemUnitsGroupLogic.onShow] 显示敌方精灵失败！冒险数据未初始化");
            return;
        }
        clear(_enemyUnits);
        foreach (AdventureSpriteData monster in monsters)
            addCard(new ItemUnitMetaInfo { cfgID = monster.spriteCfgId, saveSerialID = monster.spriteSerialID, mode = EnumBattleModeType.tower, faction = EnumUnitFaction.monster, inBattleRoom = !isInitRoom }, (monster.row, monster.col));
    }

    /// <summary>The tower's team while it is chosen: a free place in each row, as long as somebody is missing.</summary>
    public void refreshTowerSelectUnit()
    {
        field.removeAllPlayerCardInToweInitRoom();
        _playerUnits.Clear();
        var rows = new SMap<int, SList<TowerInitRoomCardData>>();
        for (int row = 1; row <= SpriteGroupLogic.ROWS; row++)
            rows.put(row, new SList<TowerInitRoomCardData>());
        foreach (AdventureSpriteData sprite in AdventureSystemUtilsTowerMode.getCurRoomSpriteList() ?? [])
            if (sprite.hp > 0)
                rows.get(sprite.row)!.add(new TowerInitRoomCardData { type = EnumCardState.playerDone, coor = (sprite.row, sprite.col), cfgID = sprite.spriteCfgId, saveSerialID = sprite.spriteSerialID });
        if (AdventureSystemUtilsTowerMode.isTeamComplete())
            EventSelectTowerSpritesFinishData.create().dispatch();
        else
            rows.forEach(static (row, cards) => cards.add(new TowerInitRoomCardData { type = EnumCardState.playerSelect, coor = (row, cards.size() + 1) }));
        BattleUnitHandle.unitsRefreshCoor(rows);
        foreach (SList<TowerInitRoomCardData> cards in rows)
            foreach (TowerInitRoomCardData card in cards)
            {
                var info = new ItemUnitMetaInfo { cfgID = card.cfgID, saveSerialID = card.saveSerialID, mode = EnumBattleModeType.tower, faction = EnumUnitFaction.player, isSelectable = card.saveSerialID == 0 };
                place(addCard(info, (card.coor.x, card.coor.y)));
            }
    }

    private void place(ItemUnitLogic card)
    {
        Vector2 place = field.getPositionByCoor(card.getfaction(), card.getRow(), card.getCol());
        card.model.setXY(place.x, place.y);
    }

    [BindSysEvent]
    private void onAddAdventureSprite(EventAddAdventureSpriteData evt) => onTeamChanged();

    [BindSysEvent]
    private void onReplaceAdventureSprite(EventReplaceAdventureSpriteData evt) => onTeamChanged();

    [BindSysEvent]
    private void onRemoveAdventureSprite(EventRemoveAdventureSpriteData evt) => onTeamChanged();

    private void onTeamChanged()
    {
        if (BattleSystemUtils.isTowerMode())
            refreshTowerSelectUnit();
    }

    // ---- a battle ----

    /// <summary>A card for each unit: the team and the tower's monsters have theirs already.</summary>
    public void resetUnitsInfo()
    {
        _playerUnits.Clear();
        _enemyUnits.Clear();
        int mode = BattleDriverHandle.getCurMode();
        BattleDriverHandle.foreachUnits(unit =>
        {
            DYBattleUnitData data = unit.dyUnitData;
            bool isMonster = data.faction == EnumUnitFaction.monster;
            if (mode == EnumBattleModeType.pvp)
                addCard(infoOf(data), (data.rowNum, (int)data.colNum), unit);
            else if (isMonster && mode != EnumBattleModeType.tower)
                addCard(new ItemUnitMetaInfo { cfgID = data.cfgID, mode = EnumBattleModeType.normal, faction = data.faction, inBattleRoom = true }, (data.rowNum, (int)data.colNum), unit);
            else if (field.getItemUnitBySDSerialID(data.sdSerialID) is { } card)
            {
                unit.setAvatar(card);
                card.enterBattleRoom();
                card.setUnit((data.rowNum, (int)data.colNum));
                sideOf(data.faction).Add(card);
            }
        });
    }

    private static ItemUnitMetaInfo infoOf(DYBattleUnitData duellist) =>
        new() { cfgID = duellist.cfgID, saveSerialID = duellist.sdSerialID, mode = EnumBattleModeType.pvp, faction = duellist.faction, inBattleRoom = true };

    /// <summary>Cards for those who come in for the fallen of a duel; they are hidden until they jump in.</summary>
    public void initSupplyUnitInPvPMode()
    {
        foreach (List<ItemUnitLogic> side in (ReadOnlySpan<List<ItemUnitLogic>>)[_playerUnits, _enemyUnits])
            side.RemoveAll(static card => card.IsDisposed());
        BattleDriverHandle.foreachUnits(unit =>
        {
            DYBattleUnitData data = unit.dyUnitData;
            if (!unit.isAlive || field.getItemUnitBySpriteID(unit.serialID) != null)
                return;
            ItemUnitLogic card = addCard(infoOf(data), (data.rowNum, (int)data.colNum), unit);
            place(card);
            card.model.visible = false;
        });
    }

    /// <summary>The ids in the battle, the player's side first.</summary>
    public SList<long> getAllUnitSerialID()
    {
        var ids = new SList<long>();
        foreach (ItemUnitLogic card in _playerUnits.Concat(_enemyUnits))
            ids.add(card.getBattleUnitSerialID());
        return ids;
    }

    public void onUpdateMonsterIntention()
    {
        foreach (ItemUnitLogic card in _enemyUnits)
            if (!card.IsDisposed() && card.getBattleUnitData() is { hp: > 0 })
                card.updateIntention();
    }

    // ---- its end ----

    /// <summary>The beaten side falls, also those who were only knocked out.</summary>
    /// <param name="resType">One of <see cref="EnumBattleResultState"/>.</param>
    public void loserFactionDie(int resType, Action playFinish)
    {
        List<ItemUnitLogic> losers = resType == EnumBattleResultState.win ? _enemyUnits : _playerUnits;
        int left = losers.Count;
        if (left == 0)
            playFinish();
        bool isAnybodyStanding = false;
        foreach (ItemUnitLogic card in losers.ToArray())
        {
            isAnybodyStanding |= !card.IsDisposed() && card.getBattleUnitData() is { hp: > 0 };
            SpriteGroupLogic.playSpriteDieAnim(card, () =>
            {
                SpriteGroupLogic.remove(card);
                if (--left == 0)
                    playFinish();
            });
        }
        if (isAnybodyStanding)
            MainC.audio.playSound(BattleSounds.DIE);
    }

    /// <summary>The winners stay, as far as they stand.</summary>
    public void onEndBattle(int battleResult)
    {
        if (battleResult == EnumBattleResultState.lose)
        {
            clear(_playerUnits);
            return;
        }
        clear(_enemyUnits);
        _playerUnits.RemoveAll(static card =>
        {
            bool isFallen = card.IsDisposed() || card.getBattleUnitData() is not { hp: > 0 };
            if (isFallen)
                SpriteGroupLogic.remove(card);
            return isFallen;
        });
        // Nothing comes after a duel.
        if (BattleDriverHandle.getCurMode() == EnumBattleModeType.pvp)
            return;
        foreach (ItemUnitLogic card in _playerUnits)
        {
            card.endBattle();
            // In the tower it would be taken for one of the next fight's team.
            card.model.touchable = !card.isTowerInitRoomAndPlayerFaction();
        }
    }

    private static void clear(List<ItemUnitLogic> side)
    {
        side.ForEach(SpriteGroupLogic.remove);
        side.Clear();
    }

    public void onExitAdventure()
    {
        clear(_enemyUnits);
        clear(_playerUnits);
    }

    // ---- between rooms ----

    /// <summary>All cards come in from behind.</summary>
    public void refreshUnitsPos(Action? over)
    {
        field.hidePlayerSprite();
        field.initAllRowPos(over);
    }

    public void enemysEnter(Action? over) => field.enemysEnter(over);
    public void playersEnter(Action? over) => field.playersEnter(over);
    public void enemysSneakEnter(Action? over) => field.enemysSneakEnter(over);
    public void playersSneakEnter(Action? over) => field.playersSneakEnter(over);

    public void resetPlayerInfo() => field.resetPlayerInfo();

    public void addBlessingData(AdventureBlessingData blessingData) => field.beCureHpInBlessingRoom(blessingData);

    /// <summary>The team walks on, the front row first.</summary>
    [BindSysEvent]
    private void onAdventureRoomFadeOut(EventAdventureRoomFadeOutData evt)
    {
        killAdventureRoomFadeOut();
        _playerUnits.RemoveAll(static card => card.IsDisposed());
        _playerUnits.Sort(static (a, b) => a.getRow() == b.getRow() ? a.getCol() - b.getCol() : a.getRow() - b.getRow());
        for (int i = 0; i < _playerUnits.Count; i++)
        {
            ItemUnitLogic card = _playerUnits[i];
            _timerIndexCache.Add(TimeDriver.instance.setTimeOut(() => walkOut(card), BattleDriverHandle.getTime(_fadeStep * (i + 1))));
        }
    }

    private void walkOut(ItemUnitLogic card)
    {
        Vector2 coor = card.getCoor(), start = field.getPositionByCoor(EnumUnitFaction.player, coor.x, coor.y);
        int tween = 0;
        tween = Tween.vector2.create(start, start - new Vector2(0, _fadeWay), BattleDriverHandle.getTime(_fadeOut),
            place => card.model.setXY(place.x, place.y), () => _fadeTweenList.Remove(tween), EaseType.OutCubic);
        _fadeTweenList.Add(tween);
    }

    /// <summary>Stops the team's way out and puts it where it waits for the next room.</summary>
    public void killAdventureRoomFadeOut()
    {
        clearTimerIndexCache();
        if (_fadeTweenList.Count == 0)
            return;
        _fadeTweenList.ForEach(Tween.vector2.kill);
        _fadeTweenList.Clear();
        field.hidePlayerSprite();
    }

    private void clearTimerIndexCache()
    {
        _timerIndexCache.ForEach(TimeDriver.instance.clearTimeOut);
        _timerIndexCache.Clear();
    }

    public override void onDispose()
    {
        base.onDispose();
        killAdventureRoomFadeOut();
        onExitAdventure();
    }
}
