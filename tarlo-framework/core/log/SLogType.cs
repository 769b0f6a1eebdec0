namespace TarloEngine;

/// <summary>Levels of a log line.</summary>
public static class SLogType
{
    public const int Normal = 1;
    public const int Warning = 2;
    public const int Error = 3;
    public const int Debug = 4;
    /// <summary>Console only, never handed to the log sink.</summary>
    public const int Local = 5;

    public static bool isErrorLog(int level) => level == Error;

    /// <summary>The level of a message that the machine logged itself (0 error, 1 assert, 2 warning, 3 log, 4 exception).</summary>
    public static int getSLogType(int engineLogType) => engineLogType switch
    {
        0 or 4 => Error,
        2 => Warning,
        _ => Normal,
    };
}
