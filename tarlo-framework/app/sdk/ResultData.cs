namespace TarloEngine;

/// <summary>The answer of an outside service.</summary>
public struct ResultData(int code, string? message = null)
{
    /// <summary>The code that means "go on".</summary>
    public const int OK = 0;

    public int code = code;
    public string? message = message;

    public readonly bool isOk => code == OK;
}
