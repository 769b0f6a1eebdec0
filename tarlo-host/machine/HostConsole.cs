namespace Tarlo.Host;

/// <summary>Kinds of lines that the log hook is told.</summary>
public static class LogKind
{
    public const int Error = 0;
    public const int Assert = 1;
    public const int Warning = 2;
    public const int Log = 3;
    public const int Exception = 4;
}

/// <summary>The program's console, and the hook through which a log hears what the machine itself reports.</summary>
public sealed class HostConsole
{
    private readonly TextWriter _out, _error;

    [ThreadStatic] private static bool _inHook;

    /// <summary>Gets text, stack trace and kind of each line. A line written inside it doesn't come back to it.</summary>
    public Action<string, string, int>? hook { get; set; }

    public HostConsole() : this(Console.Out, Console.Error) { }

    public HostConsole(TextWriter output, TextWriter errors) => (_out, _error) = (output, errors);

    public void line(string text)
    {
        write(_out, text);
        tell(text, "", LogKind.Log);
    }

    public void error(string text)
    {
        write(_error, text);
        tell(text, "", LogKind.Error);
    }

    public void error(Exception exception)
    {
        write(_error, exception.ToString());
        tell(exception.Message, exception.StackTrace ?? "", LogKind.Exception);
    }

    /// <summary>The terminal may be gone, or the disk behind it full: the game goes on without its lines.</summary>
    private static void write(TextWriter writer, string text)
    {
        try
        {
            writer.WriteLine(text);
        }
        catch (IOException)
        {
        }
    }

    private void tell(string text, string stack, int kind)
    {
        if (hook == null || _inHook)
            return;
        _inHook = true;
        try
        {
            hook(text, stack, kind);
        }
        finally
        {
            _inHook = false;
        }
    }
}
