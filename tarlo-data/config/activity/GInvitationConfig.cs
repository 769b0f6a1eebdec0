namespace TarloData;

/// <summary>Carried in the file, used by nothing.</summary>
[Table(169)]
public partial class GInvitationConfig : BaseConfig
{
    public int key;
    [Unread] public int advLevel;
    [Unread] public float diamondNum;
}
