using Battle;

namespace TarloData;

/// <summary>What chance and abilities add to one computation.</summary>
internal readonly struct AttributeRunTimeInfo(in SkillDPHRuntimeInfo skillRuntimeInfo)
{
    /// <summary>Drawn before for hit and critical hit; 0 draws now.</summary>
    public readonly float hitThreshold = skillRuntimeInfo.chanceThresholdArr is { Length: > 0 } drawn ? drawn[0] : 0;
    public readonly float critThreshold = skillRuntimeInfo.chanceThresholdArr is { Length: > 1 } drawn ? drawn[1] : 0;
    public readonly float skillAccurateGain = skillRuntimeInfo.accurateGain;
    public readonly float skillCritGain = skillRuntimeInfo.critGain;
}
