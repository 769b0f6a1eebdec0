namespace Tarlo.Desktop;

/// <summary>
/// A game in one file unpacks the window's and the sound's libraries into a folder of the system. The graphics library looks for
/// them below the program's own folder only.
/// </summary>
internal static class NativeLibraries
{
    /// <summary>Shows it the other folder. From here on nothing else may ask for the program's.</summary>
    public static void show()
    {
        string searched = AppContext.GetData("NATIVE_DLL_SEARCH_DIRECTORIES") as string ?? "";
        foreach (string folder in searched.Split(Path.PathSeparator, StringSplitOptions.RemoveEmptyEntries))
            if (!folder.StartsWith(AppContext.BaseDirectory, StringComparison.Ordinal) && Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*SDL2*").Any())
                AppContext.SetData("APP_CONTEXT_BASE_DIRECTORY", Path.TrimEndingDirectorySeparator(folder) + Path.DirectorySeparatorChar);
    }
}
