using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Battle;

namespace Tarlo.Arena;

/// <summary>One player of duels, in a process of its own that <see cref="DuelCommand"/> talks with line by line.</summary>
internal static class DuelPeer
{
    public const string own = "own", other = "other", ended = "ended", refused = "refused", stop = "stop";

    private const int _team = 6, _foreignSerials = 700_000;

    public static void run(bool isOwner, TextReader input, TextWriter output)
    {
        // The guest counts its objects from elsewhere: nothing may hang on those numbers.
        if (!isOwner)
            new BaseSerialData().serialID = _foreignSerials;
        HeadlessBattle? screen = null;
        GameC.fgui.addListener(EnumSysEvent.pvpPlayerExitBattle, () => screen!.isStopped = true);
        while (input.ReadLine() is { } seed)
        {
            BattleDriver battle = enter(int.Parse(seed, CultureInfo.InvariantCulture), isOwner, input, output);
            screen = new HeadlessBattle(battle);
            screen.chooser = unit => choose(battle, unit, screen, input, output);
            screen.play();
            output.WriteLine(screen.isStopped ? refused : $"{ended} {describe(battle)}");
            BattleSetup.end(battle);
        }
    }

    /// <summary>Draws a team, tells it, and gets the other one. The room owner's team brings the seed of the match.</summary>
    private static BattleDriver enter(int seed, bool isOwner, TextReader input, TextWriter output)
    {
        MathUtils.setSeed(seed);
        DYPvpData.clearShareData();
        DYPvpData match = DYPvpData.shareData;
        match.isRoomOwner = isOwner;
        PvpSpriteData own = DuelTeam.make(BattleSetup.createSprite, _team);
        own.seed = isOwner ? (uint)MathUtils.randomRange(1000, 9999) : 0;
        output.WriteLine(Json.toText(own));
        PvpSpriteData other = Json.readForeign<PvpSpriteData>(input.ReadLine()!)!;
        match.roomSeed = isOwner ? own.seed : other.seed;
        DuelTeam.enter(own.info, true, isOwner);
        DuelTeam.enter(other.info, false, !isOwner);
        var battle = new BattleDriver(EnumBattleModeType.pvp);
        battle.bindHandle();
        battle.modeAdapter!.generatePlayerAdventureSpriteData();
        battle.modeAdapter.generateMonsterAdventureSpriteData();
        return battle;
    }

    /// <summary>Tells how the battle stands and whose turn it is; then tells its own operation, or waits for the other's.</summary>
    private static UnitOperateData choose(BattleDriver battle, BattleUnit unit, HeadlessBattle screen, TextReader input, TextWriter output)
    {
        bool isOwn = unit.dyUnitData.faction == EnumUnitFaction.player;
        output.WriteLine($"{(isOwn ? own : other)} {describe(battle)}");
        if (isOwn)
        {
            UnitOperateData operation = HeadlessBattle.choose(unit);
            output.WriteLine(Json.toText(operation));
            return operation;
        }
        string line = input.ReadLine()!;
        screen.isStopped = line == stop;
        return screen.isStopped ? new UnitOperateData { operateType = EnumUnitOperate.rest } : Json.readForeign<UnitOperateData>(line)!;
    }

    /// <summary>All that both players must have alike, as a short text.</summary>
    private static string describe(BattleDriver battle)
    {
        var text = new StringBuilder().Append(DYPvpData.shareData.roomSeed);
        foreach (BattleUnit unit in battle.units)
        {
            DYBattleUnitData data = unit.dyUnitData;
            text.Append(CultureInfo.InvariantCulture, $"|{data.vimSaveSerialID} {data.hp:R} {data.vit:R} {data.rowNum} {data.colNum:R} {data.element}");
            foreach (UnitVisualInfo mark in unit.getUnitVisualInfoList())
                text.Append(CultureInfo.InvariantCulture, $" {mark.type}-{mark.subType}-{mark.count}");
            foreach (SkillObj skill in unit.skillSMap)
                text.Append(' ').Append(skill.dySkillData.execCD);
        }
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..8];
    }
}
