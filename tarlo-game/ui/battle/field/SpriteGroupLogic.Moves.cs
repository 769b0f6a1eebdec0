using Battle;
using Tarlo.Host;

namespace TarloGame;

// How cards come in, change their places and fall. Times are those of the battle's speed.
public partial class SpriteGroupLogic
{
    /// <summary>Between rows and between the cards of a row; a whole entry; a card's way in.</summary>
    private const int _step = 100, _entry = 1000, _slide = 800;

    /// <summary>How far off its row a card begins.</summary>
    private const int _entryWay = 500;

    /// <summary>A side that is coming in.</summary>
    private sealed class Entry
    {
        public readonly List<int> timers = [];
        public Action? over;
    }

    private readonly Entry _playerEntry = new(), _enemyEntry = new();
    private readonly List<int> _tweenIndexCache = [];

    // ---- coming in ----

    public void enemysEnter(Action? over) => enter(EnumUnitFaction.monster, initRowPos, over);
    public void playersEnter(Action? over) => enter(EnumUnitFaction.player, initRowPos, over);

    /// <summary>Those who surprise the others stand there all at once.</summary>
    public void enemysSneakEnter(Action? over) => enter(EnumUnitFaction.monster, initSneakPos, over);

    public void playersSneakEnter(Action? over) => enter(EnumUnitFaction.player, initSneakPos, over);

    public void initAllRowPos(Action? over)
    {
        enemysEnter(null);
        playersEnter(over);
    }

    private Entry getEntry(int faction) => faction == EnumUnitFaction.player ? _playerEntry : _enemyEntry;

    /// <summary>Row by row, the last one first. An entry that is begun anew answers for the earlier one too.</summary>
    private void enter(int faction, Action<int, int> enterRow, Action? over)
    {
        Entry side = getEntry(faction);
        clear(side.timers);
        side.over += over;
        for (int i = 1; i <= ROWS; i++)
        {
            int row = ROWS + 1 - i;
            wait(side.timers, _step * i, () => enterRow(row, faction));
        }
        wait(side.timers, _entry, () =>
        {
            Action? entered = side.over;
            side.over = null;
            entered?.Invoke();
        });
    }

    /// <summary>A row slides in from behind, one card after the other.</summary>
    public void initRowPos(int row, int faction) => enterOneByOne(row, faction, card =>
    {
        Vector2 end = getPositionOf(card), start = end + new Vector2(0, faction == EnumUnitFaction.player ? _entryWay : -_entryWay);
        park(card);
        return () => playNormalMoveTween(start, end, BattleDriverHandle.getTime(_slide), place => card.model.setXY(place.x, place.y), null);
    });

    /// <summary>A row jumps up in its places.</summary>
    public void initSneakPos(int row, int faction) => enterOneByOne(row, faction, card => () =>
    {
        Vector2 place = getPositionOf(card);
        card.model.setXY(place.x, place.y);
        card.model.jump.play();
    });

    /// <param name="prepare">Gets a card ready and answers how it comes in.</param>
    private void enterOneByOne(int row, int faction, Func<ItemUnitLogic, Action> prepare)
    {
        List<ItemUnitLogic> cards = getAllUnitByRow(row, faction);
        cards.Sort(static (a, b) => a.getCol() - b.getCol());
        for (int i = 0; i < cards.Count; i++)
            wait(getEntry(faction).timers, _step * i, prepare(cards[i]));
    }

    private void wait(List<int> timers, int milliseconds, Action action)
    {
        int timer = 0;
        timer = after(BattleDriverHandle.getTime(milliseconds), () =>
        {
            timers.Remove(timer);
            action();
        });
        timers.Add(timer);
    }

    private static void clear(List<int> timers)
    {
        timers.ForEach(TimeDriver.instance.clearTimeOut);
        timers.Clear();
    }

    /// <summary>Runs something later, unless the field has gone by then.</summary>
    private int after(int milliseconds, Action action) => TimeDriver.instance.setTimeOut(() =>
    {
        if (!IsDisposed())
            action();
    }, Math.Max(1, milliseconds));

    // ---- moving ----

    public void playNormalMoveTween(Vector2 start, Vector2 end, int duration, Action<Vector2> onValue, Action? over)
    {
        int tween = 0;
        tween = Tween.vector2.create(start, end, Math.Max(1, duration), onValue, () =>
        {
            _tweenIndexCache.Remove(tween);
            over?.Invoke();
        }, EaseType.OutCubic);
        _tweenIndexCache.Add(tween);
    }

    /// <summary>
    /// Two steps for everybody: who changes the row goes there first, who stands in the way steps aside, the others wait; then all go
    /// to their new columns.
    /// </summary>
    /// <param name="overFunc">For each card that has arrived.</param>
    /// <param name="allOverFunc">Once, as soon as the first has arrived or when there is nobody to move.</param>
    public void playUnitRefreshPosAnim(SMap<long, BattleSkillSpecialMoveData> moveDatas, SList<long> floatSerialIDs, int duration, Action<ItemUnitLogic>? overFunc, Action? allOverFunc)
    {
        MainC.audio.playSound(BattleSounds.MOVE);
        bool isAnybodyMoving = false;
        foreach (BattleSkillSpecialMoveData move in moveDatas)
        {
            if (getItemUnitBySerialID(move.unitSerialID) is not { } card)
                continue;
            isAnybodyMoving = true;
            bool isFloating = floatSerialIDs.contains(move.unitSerialID);
            int faction = card.getfaction();
            Vector2 start = getPositionByCoor(faction, move.fromPos.x, move.fromPos.y), end = getPositionByCoor(faction, move.toPos.x, move.toPos.y);
            Vector2 between = isFloating ? getPositionByCoor(faction, move.fromPos.x, move.fromPos.y - 1)
                : move.causeSkillSpecial ? getPositionByCoor(faction, move.fromPos.x + move.dir, move.fromPos.y)
                : start;
            card.setLayerLevel(move.causeSkillSpecial ? EnumShowUnitLayerLevel.action : EnumShowUnitLayerLevel.move);
            playNormalMoveTween(start, between, duration, place, () => playNormalMoveTween(between, end, duration, place, () =>
            {
                arrive(card);
                overFunc?.Invoke(card);
                Action? allOver = allOverFunc;
                allOverFunc = null;
                allOver?.Invoke();
            }));

            void place(Vector2 at) => card.model.setXY(at.x, at.y);
        }
        if (!isAnybodyMoving)
            allOverFunc?.Invoke();
    }

    private static void arrive(ItemUnitLogic card)
    {
        if (card.IsDisposed())
            return;
        card.setLayerLevel(EnumShowUnitLayerLevel.none);
        if (card.getBattleUnitData() is { } unit)
        {
            card.setRow(unit.rowNum);
            card.setCol((int)unit.colNum);
        }
        card.updateIntention();
    }

    /// <summary>A unit moves a row, and its element may go back to its own.</summary>
    private void execSpriteChangeRowCmd(UnitExecCmdMsg msg)
    {
        if (msg.moveDatas != null)
            playUnitRefreshPosAnim(msg.moveDatas, msg.floatUnitSerialIDs, msg.duration, static card => card.refreshSpriteElement(), null);
    }

    /// <summary>A skill pushes or pulls units.</summary>
    [BindSysEvent]
    private void onSpriteSkillEffectData(EventSpriteSkillEffectDataData evt)
    {
        if (evt.evtMsg is { moveDatas: not null } msg)
            playUnitRefreshPosAnim(msg.moveDatas, msg.floatUnitSerialIDs, msg.duration, null, null);
    }

    /// <summary>Between battles the team goes back to where it set out.</summary>
    [BindSysEvent]
    private void onResetBattlePos(EventResetBattlePosData evt)
    {
        var moves = new SMap<long, BattleSkillSpecialMoveData>();
        foreach (ItemUnitLogic card in cards())
            if (card.getfaction() == EnumUnitFaction.player && getStart(card) is { } sprite)
                moves.put(card.getSDSerialID(), new BattleSkillSpecialMoveData
                {
                    unitSerialID = card.getSDSerialID(),
                    fromPos = new Vector2(card.getRow(), card.getCol()),
                    toPos = new Vector2(sprite.initRow, sprite.initCol),
                    causeSkillSpecial = card.getRow() != sprite.initRow,
                    dir = sprite.initRow - card.getRow(),
                });
        playUnitRefreshPosAnim(moves, new SList<long>(), BattleUnitHandle.moveTime, card =>
        {
            // The run itself may have ended on the way.
            if (moves.get(card.getSDSerialID()) is { } move)
                card.setPlace((int)move.toPos.x, (int)move.toPos.y);
        }, evt.over);

        static AdventureSpriteData? getStart(ItemUnitLogic card) => AdventureSystemUtils.getAdventureSpriteByIDWithMode(BattleDriverHandle.getCurMode(), card.getSDSerialID());
    }

    /// <summary>Those who stand close the gaps in their rows.</summary>
    public void playUnitRefreshPosAnimInRow(SList<long> aliveSerialIDs, int duration, Action<ItemUnitLogic>? unitCallback) => forEach(aliveSerialIDs, card =>
    {
        card.setLayerLevel(EnumShowUnitLayerLevel.action);
        playNormalMoveTween(new Vector2(card.model.x, card.model.y), getPositionOf(card), duration, place => card.model.setXY(place.x, place.y), () =>
        {
            unitCallback?.Invoke(card);
            arrive(card);
        });
    });

    // ---- falling ----

    [BindSysEvent]
    private void onSpriteDead(EventSpriteDeadData evt)
    {
        // The event goes back to its pool before the cards have fallen.
        (SList<long> dead, SList<long> alive) = (evt.deadSerialIDs ?? new SList<long>(), evt.aliveSerialIDs ?? new SList<long>());
        (bool needRefreshCoor, int duration) = (evt.needRefreshCoor, evt.duration);
        int left = dead.size(), fallTime = 0;
        foreach (long id in dead)
        {
            ItemUnitLogic? card = getItemUnitBySpriteID(id);
            if (card != null)
                fallTime = BattleDriverHandle.getTime((int)(card.model.die.getLabelTime("finish") * 1000));
            if (card is { isOpponent: false } && BattleDriverHandle.getCurMode() == EnumBattleModeType.normal)
                TopTextInfoLogic.show(card.getSpriteInfoConfig()?.name + "先回家休息了，下次冒险就会回来");
            playSpriteDieAnim(card, () =>
            {
                if (card != null)
                    remove(card);
                if (--left > 0)
                    return;
                if (needRefreshCoor)
                    playUnitRefreshPosAnimInRow(alive, Math.Max(0, duration - fallTime), null);
                spriteDeadAction?.Invoke();
                BattleDriverHandle.getBattleDriver()?.turnMgr.markNextUnit();
            });
        }
        MainC.audio.playSound(BattleSounds.DIE);
    }

    /// <param name="card">One that has gone counts as fallen.</param>
    public static void playSpriteDieAnim(ItemUnitLogic? card, Action onComplete)
    {
        if (card == null)
            onComplete();
        else
            card.die(onComplete);
    }

    public override void onDispose()
    {
        base.onDispose();
        clear(_playerEntry.timers);
        clear(_enemyEntry.timers);
        _tweenIndexCache.ForEach(Tween.vector2.kill);
        _tweenIndexCache.Clear();
    }
}
