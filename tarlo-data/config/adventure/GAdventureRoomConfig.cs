namespace TarloData;

/// <summary>The n-th room of every place.</summary>
[Table(109), Saved(nameof(type))]
public partial class GAdventureRoomConfig : BaseConfig
{
    public int id;
    /// <summary><see cref="EnumAdventureRoomType"/>.</summary>
    [Within(0, 3)] public int type;
    /// <summary>Multiplies gold, essences and stone pieces; 0 leaves them as they are.</summary>
    public float rewardAdd;
    /// <summary>Multiplies the monsters' main attributes.</summary>
    [AboveZero] public float monsterAdd;
}
