/*
 * Holds the rows that GAchievementConfig.type refers to; id is the one field not marked Unread.
 */
namespace TarloData;

/// <summary>Something that achievements count.</summary>
[Table(161, TableKind.Array)]
public partial class GAchievementTypeConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    [Unread] public string describe = "";
    [Unread, Picture(ResourceId = true)] public string iconUrl = "";
}
