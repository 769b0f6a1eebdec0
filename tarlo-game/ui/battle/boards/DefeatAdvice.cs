using Battle;

namespace TarloGame;

/// <summary>What a lost fight itself teaches.</summary>
internal static class DefeatAdvice
{
    /// <summary>Names the skill that did the team most damage; null if none did any.</summary>
    internal static string? getWorstBlow() =>
        BattleDriverHandle.getBattleDriver()?.lifeTaken.getWorst() is var (monster, skill) ? $"{monster.name}的“{skill.name}”伤你最重" : null;
}
