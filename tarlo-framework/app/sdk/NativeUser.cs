namespace TarloEngine;

/// <summary>The person logged in at the account service.</summary>
public class NativeUser
{
    public string? accessToken;
    /// <summary>Address of the person's picture.</summary>
    public string? avator;
    public string? name;
    public string? openID;
}
