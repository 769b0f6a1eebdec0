namespace Tarlo.Host;

/// <summary>Runs the game's code from inside the machine and the toolkit: a mistake in one handler is reported, and the others still run.</summary>
internal static class Guard
{
    public static void run(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception e)
        {
            Machine.current.console.error(e);
        }
    }

    public static void run<T>(Action<T> action, T argument)
    {
        try
        {
            action(argument);
        }
        catch (Exception e)
        {
            Machine.current.console.error(e);
        }
    }

    public static void run<T1, T2>(Action<T1, T2> action, T1 first, T2 second)
    {
        try
        {
            action(first, second);
        }
        catch (Exception e)
        {
            Machine.current.console.error(e);
        }
    }
}
