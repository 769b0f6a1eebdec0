using Battle;

namespace Tarlo.Arena;

/// <summary>Plays one adventure, or goes on with the one that was left.</summary>
internal static class RunCommand
{
    private static readonly TimeSpan _rest = TimeSpan.FromHours(4);

    /// <param name="leaveInRoom">The room in which the player closes the game; 0 plays to the end.</param>
    /// <param name="place">Where to go; 0 leaves it to the player.</param>
    /// <param name="talent">What each sprite gets in the place of its first talent; 0 for nothing.</param>
    /// <returns>False when there is no such place or talent.</returns>
    public static bool play(ArenaGame game, int leaveInRoom, int place, int talent, TextWriter output)
    {
        if (place != 0 && AdventureSystemUtils.getAdventureAreaData(GAdventurePlaceConfig.getG(place)?.area ?? 0) == null)
            return refuse($"AdventurePlace.csv没有地点{place}");
        if (talent != 0 && GSpriteTalentConfig.getG(talent) == null)
            return refuse($"SpriteTalent.csv没有天赋{talent}");
        bool goesOn = BattleSystemUtils.battleMode == EnumBattleModeType.normal && AdventureSystemUtils.checkValiableCurMode(EnumBattleModeType.normal);
        // A run keeps its place, and the talents that its team set out with.
        if (goesOn && (place != 0 || talent != 0))
        {
            EventExitAdventureData.create(false).dispatch();
            goesOn = false;
        }
        if (talent != 0)
            giveTalent(talent);
        while (!goesOn && !setOut(place))
            game.pass(_rest);
        AreaBattleData run = GPlayer.data.adventure.curAreaBattleData;
        output.WriteLine((goesOn ? "继续冒险：" : "开始冒险：") + GAdventurePlaceConfig.getG(run.placeID)!.name);
        output.WriteLine("队伍：" + string.Join("、", run.adventureSpriteSerialIdList.Select(SaveReport.nameOf)));
        output.WriteLine("房间：" + string.Join(" ", run.adventureRoomList.Select(SaveReport.describe)));
        var battle = new BattleDriver(EnumBattleModeType.normal);
        battle.bindHandle();
        if (!goesOn)
            battle.modeAdapter!.generatePlayerAdventureSpriteData();
        bool isWon = true;
        while (isWon && AdventureSystemUtils.getCurRoomData() is { state: EnumAdventureRoomState.notpass } room)
        {
            output.WriteLine($"{SaveReport.describe(room),-6}{string.Join("  ", run.adventureSpriteDict.Select(sprite => $"{SaveReport.nameOf(sprite.spriteSerialID)} 生命{sprite.hp:0}/{sprite.maxHp:0} 第{sprite.row}排"))}");
            if (room.ID == leaveInRoom)
            {
                output.WriteLine($"在第{room.ID}个房间离开，背包：{SaveReport.bag()}");
                return true;
            }
            isWon = Player.passRoom(() => Player.play(battle, Hand.sensible).result == EnumBattleResultState.win);
        }
        output.WriteLine((isWon ? "到达出口，背包：" : "战败，背包：") + SaveReport.bag());
        int gold = UserSystemUtils.getGold();
        EventExitAdventureData.create(isWon).dispatch();
        output.WriteLine($"金币：{gold} → {UserSystemUtils.getGold()}");
        return true;

        bool refuse(string reason)
        {
            output.WriteLine(reason);
            return false;
        }
    }

    /// <summary>False when there isn't energy enough.</summary>
    private static bool setOut(int place)
    {
        if (place != 0)
        {
            GPlayer.data.adventure.placeData.clear();
            GPlayer.data.adventure.placeData.put(place, new AdventurePlaceData { placeId = place, placeSize = AdventurePlaceSize.small, challengeId = GAdventurePlaceConfig.getG(place)!.enemyAbility[0] });
        }
        return Player.startRun([]);
    }

    private static void giveTalent(int talent)
    {
        foreach (SpriteData sprite in GPlayer.data.sprite.spriteData)
        {
            TalentData talents = sprite.talentData;
            if (!talents.talentDict.Any(own => own.cfgId == talent) && talents.talentDict.get(talents.talentSerialIdList[0]) is { } first)
                (first.cfgId, first.level) = (talent, 1);
        }
    }
}
