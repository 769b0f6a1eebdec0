namespace TarloEngine;

/// <summary>The person logged in at the account service.</summary>
[JsonRecord]
public partial class NativeUser
{
    /// <summary>Stays in memory: nothing that is stored or sent may hold it.</summary>
    [NotStored] public string? accessToken;
    /// <summary>Address of the person's picture.</summary>
    public string? avator;
    public string? name;
    public string? openID;
}
