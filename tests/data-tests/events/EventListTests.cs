using System.Reflection;
using TarloData;

namespace Tarlo.Tests;

/// <summary>What is generated for all events alike.</summary>
public class EventListTests
{
    private const int _firstId = 10001;

    /// <summary>In the order of their ids, which must stay as they are. New events come after them.</summary>
    private const string _names = """
        addAdventureBlessing countDownSaleShopRefreshTime refreshPlace selectNewSprite buyRechargeItem pvpLeaveRoom pvpNetChange addAdventureSprite
        pvpInitBattle battleUnitBuffChange pvpPlayerOperate removeAdventureSprite pvpSprite changeModule spriteTalentSelect sendReward
        pvpPlayerSpriteCount exitTowerBattle pvpPlayerCustomProfile spriteDead spriteUpgrade addDispatchSprite battleUnitAbnormalChange updateCurrency
        battleRoundBegin battleUnitHpChange replaceAdventureSprite refreshWord pvpStartBattle pvpInitResult pvpWaitEnter settingSoundChange
        battleRoundEnd updateEnergy enterGame adventureRoomFadeOut showDispatchRewardResult towerCurRoomMonsterInit removeDispatchSprite
        battleSkillTargetAnim exitRoom changeSpriteRow spriteRelease spriteEffectChange pvpSpriteReadyOver PvpPlayerCustomStatusChange
        spriteAdventureSelect stoneFormat buySaleShopWare pvpSendMsg updateAdventureSprite adventureSpriteRow adventureRoomReward
        pvpPlayerNetworkChange stoneEnhance spriteSkillEffectData openSpriteEgg stoneSplit towerClearAllSelectedUnits pvpReady stoneInlay resUpdate
        pvpCreateRoomResult spriteTalentPromote refreshArea refreshDispatchArea showDamageFloatingText adventureLevelChange pvpInit addSprite
        selectTowerSpritesFinish stoneAdd settingSwitchChange pvpCreateRoom exitAdventure unitExecCmdData pvpJoinRoom updateItemUnitState
        showOperationMenu pvpPlayerCustomProfileChange enterRoom spellSkill pvpJoinRoomResult pvpUnInit showSkillMask pvpPlayerCustomStatus
        updateItemUnitHp spriteSelect updateDispatchTime resetBattlePos spriteRest updateDispatchCell initTowerBattle pvpLeaveRoomResult
        unitRefreshVisualInfo addAdvExp clickExitAdventureBtn refreshRoom initAreaBattle refreshShopSaleRedPointTip refreshShopSaleMap sign
        finishGuideStep triggerGuide guideSetPassed spriteTalentRecreate spritePromotion adventureAreaHope hideGuideLayerMask refreshShopRechargeItem
        spriteInfoNavChange adPlayFinish getMoreGoldByAd getMoreEnergyByAd refreshBlessingByAd refreshBlessing quickDispatchByAd superAdventureByAd
        refreshSpriteByAd hideEggOpenPage adventureHard adventureChallenge triggerTeachPoint lookNewAdventureTeach adventureAreaRefresh newday
        finishAchievement stoneSelectAll spriteSpaceNotEnough spriteEleFilter refreshDispatchLockTip adventureLevelDecrease
        refreshAdventureGameLeveling startAdventureGameLeveling getAdventureGameLevelingReward pvpPlayerOperateFinish adventureGameLevelingFinish
        pvpJoinRoomCallback pvpPlayerCustomProfileSprite pvpPlayerCustomProfileReady pvpCmd getAchievementReward getAchievementPageReward
        spriteTalentRecreateFinish spriteLock exitPvpBattle getEmailReward pvpPlayerCustomProfileReadyOver readEmail useRes pvpReward
        receivePackRequest spriteBatchRelease requestEmail bindAccount pvpSpriteRow pvpPlayerExitBattle pvpCheckVersion
        """;

    private static readonly Type[] _events = [.. typeof(EnumSysEvent).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BaseSystemEvt)))];

    private static readonly string[] _kept =
    [
        "EventSpriteDeadData.needRefreshCoor", "EventPvpSendMsgData.result", "EventSpellSkillData.skillEffectType",
        "EventPvpSpriteRowData.spriteSerialId", "EventPvpSpriteRowData.row", "EventPvpCheckVersionData.success", "EventPvpCheckVersionData.roomVersion",
    ];

    private static BaseSystemEvt create(Type type) => (BaseSystemEvt)type.GetMethod("create", [])!.Invoke(null, null)!;

    [Fact]
    public void every_event_has_its_id_its_name_and_its_class()
    {
        string[] names = _names.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        var ids = typeof(EnumSysEvent).GetFields().ToDictionary(field => field.Name, field => (int)field.GetRawConstantValue()!);
        Assert.Equal(names.Select((name, i) => (name, _firstId + i)), ids.OrderBy(pair => pair.Value).Take(names.Length).Select(pair => (pair.Key, pair.Value)));
        Assert.Equal(names.Select((name, i) => ($"Event{char.ToUpperInvariant(name[0])}{name[1..]}Data", _firstId + i)),
            _events.Select(type => (type.Name, create(type).dataType)).OrderBy(pair => pair.dataType).Take(names.Length));
    }

    [Fact]
    public void a_reused_event_is_as_new_but_for_the_fields_that_stay()
    {
        var stayed = new List<string>();
        foreach (Type type in _events)
        {
            BaseSystemEvt evt = create(type), other = create(type);
            Assert.NotSame(evt, other);
            FieldInfo[] fields = type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly);
            foreach (FieldInfo field in fields)
                field.SetValue(evt, makeOther(field.FieldType, field.GetValue(evt)));
            evt.dispose();
            Assert.Same(evt, create(type));
            stayed.AddRange(fields.Where(field => !isAlike(field.GetValue(evt), field.GetValue(other))).Select(field => type.Name + "." + field.Name));
        }
        Assert.Equal(_kept.Order(), stayed.Order());
    }

    [Fact]
    public void some_fields_begin_with_something_else_than_nothing()
    {
        Assert.True(EventPvpNetChangeData.create().isOnline && EventSpriteAdventureSelectData.create().select && EventSpriteInfoNavChangeData.create().playAni);
        Assert.Equal((1, 1, 4), (EventPvpInitBattleData.create().type, EventPvpSendMsgData.create().recvType, EventShowDamageFloatingTextData.create().elementEffectType));
        Assert.All(new BaseList?[] { EventBattleRoundBeginData.create().shotSequence, EventBattleSkillTargetAnimData.create().targetSerialIDs, EventPvpSendMsgData.create().recvPlayerIdList, EventSpellSkillData.create().specialEffectList },
            list => Assert.Equal(0, list!.size()));
    }

    /// <summary>Any value but the one that is there.</summary>
    private static object? makeOther(Type type, object? value) => value switch
    {
        bool flag => !flag,
        string text => text + "?",
        ResultInfo => new ResultInfo { code = 5 },
        Tarlo.Host.Vector2 => new Tarlo.Host.Vector2(5, 6),
        Tarlo.Host.Rect => new Tarlo.Host.Rect(5, 6, 7, 8),
        ValueTuple<int, int> => (5, 6),
        ValueType => Convert.ChangeType(77, type, null),
        _ when type.IsArray => Array.CreateInstance(type.GetElementType()!, 1),
        _ when type.IsSubclassOf(typeof(Delegate)) => makeAction(type),
        _ => Activator.CreateInstance(type),
    };

    private static Delegate makeAction(Type type) => type == typeof(Action) ? () => { } : (UnitOperateData _) => { };

    private static bool isAlike(object? a, object? b) => Equals(a, b) || a is BaseList { } left && b is BaseList right && left.size() == 0 && right.size() == 0 && !ReferenceEquals(a, b);
}
