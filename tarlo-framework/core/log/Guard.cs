namespace TarloEngine;

/// <summary>Runs what others hand in. A mistake in it is logged, and whoever called goes on.</summary>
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
            Ctrl.errorLog(e);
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
            Ctrl.errorLog(e);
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
            Ctrl.errorLog(e);
        }
    }
}
