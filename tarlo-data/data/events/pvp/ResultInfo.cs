namespace TarloData;

/// <summary>An answer of the duel service.</summary>
public struct ResultInfo
{
    /// <summary>0 is success.</summary>
    public int code;
    public string? message;
}
