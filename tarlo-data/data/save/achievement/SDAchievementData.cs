namespace TarloData;

[JsonRecord]
public partial class SDAchievementData : BaseSaveData
{
    public SMap<int, AchievementInfo> achievementTypeDict = new();
    /// <summary>Reached achievements: false until the reward is taken.</summary>
    public SMap<int, bool> achievementGetStateDict = new();
    /// <summary>How many of a page have been reached.</summary>
    public SMap<int, int> achievementPageProgressDict = new();
    public SMap<int, bool> achievementPageGetStateDict = new();
}
