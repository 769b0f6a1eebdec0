namespace TarloGame;

/// <summary>Sounds that the battle plays by name; no table mentions them.</summary>
public static class BattleSounds
{
    internal const string ENTER = "sound/battle_movein.mp3", MOVE = "sound/battle_move.mp3", DIE = "sound/battle_die.mp3";
    internal const string WIN = "sound/battle_win.mp3", LOSE = "sound/battle_lose.mp3";

    /// <summary>The music of a run that is over.</summary>
    private const string _won = "sound/music_win.mp3", _lost = "sound/music_lose.mp3";

    public static readonly string[] all = [ENTER, MOVE, DIE, WIN, LOSE, _won, _lost];

    private const string _skill = "sound/skill_", _end = ".mp3", _fastEnd = "_fast.mp3";

    /// <summary>When a battle is fast, a skill's blows come sooner: in a second file they do so, too.</summary>
    public static string getFast(string skillSound) => skillSound.Replace(_end, _fastEnd);

    public static bool hasFast(string sound) => sound.StartsWith(_skill, StringComparison.Ordinal) && !sound.EndsWith(_fastEnd, StringComparison.Ordinal);

    internal static void playSkill(string sound) => MainC.audio.playSound(BattleSystemUtils.isBattleSpeedUp() ? getFast(sound) : sound);

    /// <summary>Plays once: the battle's own music would dance on.</summary>
    internal static void playEnd(bool isWon) => MainC.audio.playMusic(isWon ? _won : _lost, true, false);
}
