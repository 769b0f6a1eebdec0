namespace TarloEngine;

// Whether the layouts that an update has brought fit this program.
public partial class FGUIControl
{
    /// <summary>The package and address of each screen without which there is no game.</summary>
    protected virtual (string package, string url)[] startScreens => [];

    /// <summary>Builds them without showing any, and tells whether all that their views bind is there.</summary>
    public void tryStartScreens(Action<bool> over) => tryNext(new(startScreens), over);

    private static void tryNext(Queue<(string package, string url)> left, Action<bool> over)
    {
        if (!left.TryDequeue(out var screen))
        {
            over(true);
            return;
        }
        FGUIResLoader.loadPackageRes(screen.package, isLoaded =>
        {
            bool isWhole = isLoaded && FGUIViews.canBuild(screen.url);
            if (isLoaded)
                FGUIResLoader.unLoadPackageRes(screen.package);
            if (isWhole)
                tryNext(left, over);
            else
                over(false);
        });
    }
}
