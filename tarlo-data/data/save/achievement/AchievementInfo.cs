/*
 * Progress for one achievement type, stored in SDAchievementData.achievementTypeDict.
 */
namespace TarloData;

[JsonRecord]
public partial class AchievementInfo
{
    public int type;
    public SafeInt progress;
}
