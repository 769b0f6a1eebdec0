namespace TarloGame;

/// <summary>What players read when a request to the service has failed.</summary>
internal static class ServiceErrors
{
    public const string UNREACHABLE = "网络异常，请查看当前网络状态！";

    private const string _codeField = "code:", _messageField = " info:";

    /// <summary>The number that the service has answered with, as in "code:504 msg:…"; empty when it couldn't be reached.</summary>
    public static string readCode(string error) => error.StartsWith(_codeField, StringComparison.Ordinal) ? error[_codeField.Length..].Split(' ')[0] : "";

    /// <summary>Parts a failure's text, "code:-2 info:…", into what only a helper asks for and what the player reads. Other texts are all the player's.</summary>
    public static (string code, string words) split(string text)
    {
        int message = text.StartsWith(_codeField, StringComparison.Ordinal) ? text.IndexOf(_messageField, StringComparison.Ordinal) + _messageField.Length : 0;
        return message > _messageField.Length ? (text[..message], text[message..]) : ("", text);
    }

    /// <summary>The game speaks to players. What the service and the machine tell in their own words is none for them; a code helps whoever is asked for help.</summary>
    public static string toText(string? error) =>
        error == null ? UNREACHABLE
        : error.Any(static letter => letter > sbyte.MaxValue) ? error
        : readCode(error) is { Length: > 0 } code ? "服务器出错，请稍后再试（" + code + "）"
        : UNREACHABLE;
}
