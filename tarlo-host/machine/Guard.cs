using Tarlo.Host;

namespace Tarlo;

/// <summary>Runs what others hand in. A mistake in it is reported, and whoever called goes on.</summary>
public static class Guard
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

    /// <summary>For callers in each frame: with a static lambda it makes no garbage.</summary>
    public static void run<T>(Action<T>? action, T argument)
    {
        try
        {
            action?.Invoke(argument);
        }
        catch (Exception e)
        {
            Machine.current.console.error(e);
        }
    }

    public static void run<T1, T2>(Action<T1, T2>? action, T1 first, T2 second)
    {
        try
        {
            action?.Invoke(first, second);
        }
        catch (Exception e)
        {
            Machine.current.console.error(e);
        }
    }
}
