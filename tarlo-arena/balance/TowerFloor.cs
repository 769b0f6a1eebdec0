using Battle;

namespace Tarlo.Arena;

/// <summary>An attempt at the player's next floor: a line of battles, each with a team of other species.</summary>
internal static class TowerFloor
{
    private const int _team = AdventureSystemUtilsTowerMode.TEAM_SIZE;

    /// <summary>The strongest of the squad, as many as the floor asks for; null if there aren't enough.</summary>
    public static SpriteData[]? getClimbers(GTowerConfig floor)
    {
        int kinds = AdventureSystemUtilsTowerMode.getKinds(floor);
        SpriteData[] climbers = [.. Player.getSquad().OrderByDescending(Player.powerOf).Take(kinds)];
        return climbers.Length == kinds ? climbers : null;
    }

    /// <param name="sprites">Three for each battle, the strongest first: each battle gets its share of these.</param>
    public static HandRun play(IReadOnlyList<SpriteData> sprites, Hand hand)
    {
        int battles = GTowerConfig.getG(GPlayer.data.adventure.towerLayer)!.roomNum;
        var battle = new BattleDriver(EnumBattleModeType.tower);
        battle.bindHandle();
        EventInitTowerBattleData.create().dispatch();
        bool isWon = true;
        (int fought, int rounds, float life) = (0, 0, 0);
        for (int i = 0; i < battles && isWon; i++)
        {
            EventTowerCurRoomMonsterInitData.create(battle.modeAdapter!.generateMonsterAdventureSpriteData()).dispatch();
            SpriteData[] team = [.. Enumerable.Range(0, _team).Select(column => sprites[column * battles + i])];
            int[] rows = TeamRows.share(team);
            for (int column = 0; column < _team; column++)
                EventAddAdventureSpriteData.create(team[column].serialID, EnumBattleModeType.tower, (rows[column], column)).dispatch();
            EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.tower).dispatch();
            battle.modeAdapter.generatePlayerAdventureSpriteData();
            HeadlessBattle screen = Player.play(battle, hand);
            isWon = screen.result == EnumBattleResultState.win;
            life += screen.life / battles;
            (fought, rounds) = (fought + 1, rounds + screen.rounds);
        }
        BattleSetup.end(battle);
        EventExitTowerBattleData.create().dispatch();
        return new HandRun(hand.name, isWon, fought, rounds, life);
    }
}
