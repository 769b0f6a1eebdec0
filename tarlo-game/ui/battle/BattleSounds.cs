namespace TarloGame;

/// <summary>Sounds that the battle plays by name; no table mentions them.</summary>
public static class BattleSounds
{
    internal const string ENTER = "sound/battle_movein.mp3", MOVE = "sound/battle_move.mp3", DIE = "sound/battle_die.mp3";
    internal const string WIN = "sound/battle_win.mp3", LOSE = "sound/battle_lose.mp3";

    public static readonly string[] all = [ENTER, MOVE, DIE, WIN, LOSE];
}
