using Battle;
using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What a step points at. The path is empty where it is searched in another way.</summary>
/// <param name="isLit">False for a step that only waits for the thing: lit, it would ask for a tap that does nothing yet.</param>
internal readonly record struct GuideTarget(string path, Func<UIObject?> find, bool isLit = true);

/// <summary>What each step of the tutorial points at. A step is offered as soon as it is due and its thing can be reached.</summary>
internal static class GuideSteps
{
    private const int _manySprites = 15, _mediumPlace = 2, _restRoom = 4;

    private const int _firstStep = 101, _firstInTown = 801, _levelUpStep = 905;

    /// <summary>Comes between a fight and what it has brought, with the statue's room ahead.</summary>
    public const int REST = 2101;

    private static readonly (int step, GuideTarget target)[] _steps =
    [
        (102, at("UIBattleCenter/commonGroup/goBtn")),
        (203, at("operationGroup/skill1")),
        (205, at("operationGroup/skill3")),
        (301, at("BoardBattleVictory/rewardList")),
        (302, at("BoardBattleVictory/getBtn")),
        (303, at("UIBattleCenter/commonGroup/goBtn")),
        (403, at("operationGroup/skill1")),
        (405, at("operationGroup/skill1")),
        (501, at("UISelectedBlessing/blessingContent")),
        (502, at("UISelectedBlessing/rightBlessing")),
        (503, at("UISelectedBlessing/selectBtn")),
        (504, at("UIBattleCenter/commonGroup/goBtn")),
        (604, at("operationGroup/skill1") with { isLit = false }),
        (605, at("operationGroup/up")),
        (606, at("operationGroup/skill2")),
        (701, at("BoardAdventureFinish/rewardList")),
        (702, at("BoardAdventureFinish/getBtn")),

        (_firstInTown, at("UINavigation/packBtn")),
        (802, at("UIBag/bagResList", 0)),
        (803, at("BoardResDetail/openBtn")),
        (901, after(EnumGuideGroup.hatching, at("UINavigation/spriteBtn"))),
        (902, at("UISprite/spriteList/spriteList", 0)),
        (903, at("UISprite/guideArea")),
        (904, at("UISprite/spriteInfoNav/upgradeBtn")),
        (_levelUpStep, at("UISprite/upgrade/upgradeBtn")),
        (906, at("UINavigation/adventureBtn")),
        (1001, after(EnumGuideGroup.levelUp, searched(findPlace))),
        (1002, at("BoardAdventurePlaceDetail/spriteList", 0)),
        (1003, at("BoardAdventureSpriteSelect/spriteList", 0)),
        (1004, at("BoardAdventurePlaceDetail/spriteList", 1)),
        (1005, when(() => GPlayer.data.adventure.curAreaBattleData.adventureSpriteSerialIdList.size() >= ConstantUtils.minSpriteNum, at("BoardAdventurePlaceDetail/goBtn"))),

        (1101, after(EnumGuideGroup.firstAdventure, when(() => !UserSystemUtils.getFucLockState(GLockType.Shop), at("UIPlayerInfo/advExp")))),
        (1301, at("UISprite/namePlate")),
        (1401, at("UISprite/talent")),
        (1501, at("UIShop/viewList", 0)),
        (1701, searched(findFreeCell)),
        (1801, when(() => GPlayer.data.sprite.spriteSerialIdList.size() >= _manySprites, at("UISprite/baseInfo/releaseBtn"))),
        (1901, when(() => UserSystemUtils.getFucLockState(GLockType.Tower), at("UIAdventure/towerPlace"))),
        (2001, searched(findGrownArea)),
        (2201, when(() => Stage.find("BoardAdventurePlaceDetail") is BoardAdventurePlaceDetail { logic.shownSize: _mediumPlace }, at("BoardAdventurePlaceDetail/guideHighLightArea"))),
        (2301, when(() => Stage.find("BoardResSpriteEggOpen") is BoardResSpriteEggOpen { logic.shownRare: GRareType.C }, at("BoardResSpriteEggOpen/guideHighLightArea"))),
        (2401, when(() => UserSystemUtils.getFucLockState(GLockType.Island), at("UIAdventure/pvpPlace"))),
    ];

    /// <summary>Instead of a row: where the unit stands whose turn it is.</summary>
    private const int _actingRow = -1;

    /// <summary>Steps that hold a unit's turn, with the place on the field.</summary>
    private static readonly (int step, int row, int faction)[] _turnSteps =
    [
        (201, 2, EnumUnitFaction.monster), (202, _actingRow, EnumUnitFaction.player), (204, 2, EnumUnitFaction.monster),
        (401, 2, EnumUnitFaction.monster), (402, _actingRow, EnumUnitFaction.player), (404, 2, EnumUnitFaction.monster),
        (407, 2, EnumUnitFaction.monster), (601, 2, EnumUnitFaction.monster), (602, 2, EnumUnitFaction.player), (603, 3, EnumUnitFaction.player),
    ];

    private const int _middleColumn = 3;

    /// <summary>All steps that are ever offered.</summary>
    public static IEnumerable<int> all => [_firstStep, REST, .. _steps.Select(step => step.step), .. _turnSteps.Select(step => step.step)];

    /// <summary>The names that lead to what steps point at.</summary>
    public static IEnumerable<(int step, string path)> paths => _steps.Where(step => step.target.path != "").Select(step => (step.step, step.target.path));

    /// <summary>Milliseconds between two looks at what is due.</summary>
    public const int interval = 100;

    /// <summary>The first level's sparkle is seen before the next step darkens the screen.</summary>
    public static int getPauseAfter(int step) => step == _levelUpStep ? 1200 : interval;

    /// <summary>So long the town lies in the light before the tutorial darkens it for the first time.</summary>
    private const int _firstSight = 2000;

    private static int _seenFor;

    private static bool isFree => GuideSystemUtils.currGuideID <= 0;

    /// <summary>Offers what is due and can be seen.</summary>
    public static void offer()
    {
        if (!isFree || !BattleGuideHandle.canGuide)
            return;
        if (GuideSystemUtils.isGuidable(_firstStep) && Stage.find("UIBattleCenter", "commonGroup", "goBtn") is { } go && isReachable(go, true))
        {
            GuideSystemUtils.tryEnterGuide(_firstStep, getPoint(2, EnumUnitFaction.player), null);
            return;
        }
        foreach ((int step, GuideTarget target) in _steps)
            if (findReachable(step, target) is { } thing)
            {
                if (step != _firstInTown || (_seenFor += interval) >= _firstSight)
                    enter(step, target, thing);
                return;
            }
    }

    /// <summary>Offers one step at once, on the same conditions: for screens that have just come to it.</summary>
    public static void offer(int wanted)
    {
        if (!isFree || !BattleGuideHandle.canGuide)
            return;
        foreach ((int step, GuideTarget target) in _steps)
            if (step == wanted && findReachable(step, target) is { } thing)
                enter(step, target, thing);
    }

    /// <summary>What the step points at, if it is due and the player can use it now.</summary>
    private static UIObject? findReachable(int step, GuideTarget target) =>
        GuideSystemUtils.isGuidable(step) && GuideMoments.isNow(step) && target.find() is { } thing && isReachable(thing, isTapped(step)) ? thing : null;

    private static bool isTapped(int step) => GGuideConfig.getG(step)!.isTouch == 0;

    private static void enter(int step, GuideTarget target, UIObject thing)
    {
        // The tap that ended the last step may have called for a board.
        if (!GameC.fgui.isOpening)
            GuideSystemUtils.tryEnterGuide(step, isTapped(step) ? thing : null, isTapped(step) || !target.isLit ? null : thing);
    }

    /// <summary>Offers what a unit's turn waits for; false when the turn can go on.</summary>
    public static bool offerForTurn()
    {
        if (!TopGuideCompLogic.isOpen)
            return false;
        if (!isFree)
            return true;
        foreach ((int step, int row, int faction) in _turnSteps)
        {
            int shownRow = row == _actingRow ? getActingRow() : row;
            if (shownRow > 0 && GuideMoments.isNow(step) && GuideSystemUtils.tryEnterGuide(step, getPoint(shownRow, faction), null))
                return true;
        }
        return false;
    }

    /// <summary>False when the fight's end can go on at once.</summary>
    public static bool offerRest() => TopGuideCompLogic.getViewCount() > 0 && BattleSystemUtils.isGuideMode()
        && AdventureSystemUtils.getCurRoomData()?.ID == _restRoom && GuideSystemUtils.tryEnterGuide(REST, null, null);

    /// <summary>0 while an enemy has its turn: the step waits for one of the player's.</summary>
    private static int getActingRow() =>
        BattleDriverHandle.getBattleDriver()?.turnMgr.getCurrUnit()?.dyUnitData is { faction: EnumUnitFaction.player } unit ? unit.rowNum : 0;

    private static Vector2 getPoint(int row, int faction) =>
        Stage.find("UIBattleCenter", "spriteGroup") is SpriteGroup field ? field.localToRoot(field.logic.getPositionByCoor(faction, row, _middleColumn)) : Vector2.zero;

    /// <summary>Whether a thing is in sight, with nothing over it.</summary>
    /// <param name="isTapped">The player has to tap the thing itself.</param>
    public static bool isReachable(UIObject thing, bool isTapped)
    {
        if (thing.isDisposed || !thing.isOnStage || isTapped && (thing.greyed || !thing.touchable || isLeaving(thing)))
            return false;
        var middle = thing.localToRoot(new(thing.width / 2, thing.height / 2));
        UIObject? hit = Stage.objectAt(middle.x, middle.y);
        return isTapped ? hit != null && isWithin(hit, thing) : hit == null || screenOf(hit) == screenOf(thing);
    }

    /// <summary>It still lies there, and takes no taps any more.</summary>
    private static bool isLeaving(UIObject thing)
    {
        for (UIObject? o = thing; o != null; o = o.parent)
            if (o is Component { inert: true })
                return true;
        return false;
    }

    public static bool isWithin(UIObject inner, UIObject outer)
    {
        for (UIObject? o = inner; o != null; o = o.parent)
            if (o == outer)
                return true;
        return false;
    }

    private static UIObject screenOf(UIObject thing)
    {
        UIObject screen = thing;
        while (screen.parent is { parent: { } layer } && layer != Stage.root)
            screen = screen.parent;
        return screen;
    }

    // ---- how things are found ----

    private static GuideTarget at(string path, int child = -1)
    {
        string[] names = path.Split('/');
        return new GuideTarget(path, () => Stage.find(names) is { } found ? child < 0 ? found : (found as Component)?.getChildAt(child) : null);
    }

    private static GuideTarget searched(Func<UIObject?> find) => new("", find);

    private static GuideTarget when(Func<bool> condition, GuideTarget target) => target with { find = () => condition() ? target.find() : null };

    private static GuideTarget after(int group, GuideTarget target) => when(() => GuideSystemUtils.isFinishedByGroupID(group), target);

    private static UIObject? findPlace() => (Stage.find("UIAdventure") as Component)?.children.LastOrDefault(child => child is ItemAdventurePlace { visible: true });

    /// <summary>The one that lies lowest, where the way begins.</summary>
    private static UIObject? findFreeCell() => (Stage.find("UIDispatch", "dispatchCellMap") as Component)?.children
        .OfType<ItemDispatchCell>().LastOrDefault(cell => cell.stateController.selectedIndex == EnumDispatchCellState.freeState);

    private static UIObject? findGrownArea() => (Stage.find("UIAdventure") as Component)?.children
        .OfType<ItemAdventureArea>().LastOrDefault(area => GPlayer.data.adventure.areaData?.get(int.Parse(area.data)) is { } saved && (int)saved.level > 1)?.itemName;
}
