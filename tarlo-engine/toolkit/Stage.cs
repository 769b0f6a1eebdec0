namespace Tarlo.Toolkit;

/// <summary>The one place that everything visible stands on, and its clock.</summary>
public static class Stage
{
    internal static readonly List<Transition> running = [];

    /// <summary>The engine's time scale, for transitions that follow it.</summary>
    public static float engineTimeScale = 1;

    /// <summary>750 × 1334 design units, whatever the window.</summary>
    public static Component root { get; private set; } = createRoot();

    /// <summary>One frame: transitions first, then the components' own updates.</summary>
    public static void step(float milliseconds)
    {
        foreach (Transition transition in running.ToArray())
            if (transition.isPlaying)
                transition.step(milliseconds);
        root.update();
    }

    /// <summary>Drops everything, as at the program's end or before a test; nothing is disposed.</summary>
    public static void reset()
    {
        running.Clear();
        engineTimeScale = 1;
        root = createRoot();
    }

    static Component createRoot()
    {
        var root = new Component { name = "root", opaque = false };
        root.setSize(750, 1334);
        return root;
    }
}
