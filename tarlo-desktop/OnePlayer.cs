namespace Tarlo.Desktop;

/// <summary>Keeps a second program off the same player's folder: it would overwrite the save.</summary>
internal static class OnePlayer
{
    /// <summary>The open mark, to be held while the program runs; null when another program holds it.</summary>
    public static FileStream? enter(string folder)
    {
        try
        {
            return new FileStream(Path.Combine(folder, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose);
        }
        catch (IOException)
        {
            return null;
        }
    }
}
