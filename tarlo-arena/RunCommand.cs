using Battle;

namespace Tarlo.Arena;

/// <summary>Plays one adventure, or goes on with the one that was left.</summary>
internal static class RunCommand
{
    /// <param name="leaveInRoom">The room in which the player closes the game; 0 plays to the end.</param>
    public static void play(int leaveInRoom, TextWriter output)
    {
        bool goesOn = BattleSystemUtils.battleMode == EnumBattleModeType.normal && AdventureSystemUtils.checkValiableCurMode(EnumBattleModeType.normal);
        if (!goesOn && !Player.startRun([]))
        {
            output.WriteLine("体力不足，无法冒险");
            return;
        }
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
                return;
            }
            isWon = Player.passRoom(() => Player.play(battle, Hand.sensible).result == EnumBattleResultState.win);
        }
        output.WriteLine((isWon ? "到达出口，背包：" : "战败，背包：") + SaveReport.bag());
        int gold = UserSystemUtils.getGold();
        EventExitAdventureData.create(isWon).dispatch();
        output.WriteLine($"金币：{gold} → {UserSystemUtils.getGold()}");
    }
}
