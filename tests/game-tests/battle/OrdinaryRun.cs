using Battle;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>A run as players have it after the tutorial.</summary>
public static class OrdinaryRun
{
    private const int _groups = 30;

    public static AreaBattleData run => GPlayer.data.adventure.curAreaBattleData;

    /// <summary>Sets out with the player's first sprites, all in the front row, and passes the rooms before the wanted kind.</summary>
    /// <param name="roomType">One of <see cref="EnumAdventureRoomType"/>.</param>
    public static void begin(int roomType)
    {
        for (int group = 1; group <= _groups; group++)
            GuideSystemUtils.closeGuideByGuideKey(group);
        foreach (long sprite in GPlayer.data.sprite.spriteSerialIdList.toArray())
        {
            EventAddAdventureSpriteData.create(sprite, EnumBattleModeType.normal, default).dispatch();
            EventAdventureSpriteRowData.create(sprite, 1).dispatch();
        }
        DYAdventureData.shareData.setEndData(false, false);
        EventInitAreaBattleData.create(AdventureSystemUtils.getCurAdventurePlaceIdList()[0]).dispatch();
        // The first room places the team.
        new BattleDriver(EnumBattleModeType.normal).modeAdapter!.generatePlayerAdventureSpriteData();
        while (AdventureSystemUtils.getCurRoomData()!.type != roomType)
            EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.normal).dispatch();
    }

    public static void show() => UIBattleCenterLogic.show(new UIBattleCenterData { mode = EnumBattleModeType.normal }, null);
}
