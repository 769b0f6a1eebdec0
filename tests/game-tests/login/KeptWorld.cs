namespace Tarlo.Tests;

/// <summary>A player who has played a while, with an update that their game has fetched, and the package that it came with.</summary>
public sealed class KeptWorld : IDisposable
{
    public const int videos = 77;
    public const float volume = 0.25f;
    public const string inBundle = "effects/heal.prefab";
    public const string device = "kept";

    private readonly string _root = Directory.CreateTempSubdirectory("kept").FullName;

    public KeptWorld()
    {
        SmallUpdate.release(package);
        string first = _root + "/first";
        SmallUpdate.write(first + "/resource", package, 2, ResourceSaveStateType.Downloaded);
        Directory.CreateDirectory(first + "/devices");
        File.WriteAllText(first + "/devices/" + device, device);
        using (var game = new RunningGame(first, package).enter())
        {
            GPlayer.data.user.adData.recordData.totalCount = videos;
            MainC.audio.musicVolume = volume;
            game.host.frame();
        }
        // The second start makes the copies of a good start.
        using (new RunningGame(first, package).enter())
            Assert.Equal(2, ResourceInfoControl.getVersion()!.resourceVersion);
    }

    public string package => _root + "/package";

    /// <summary>The player's folder, as new.</summary>
    public string makeData(bool hasUpdate = true)
    {
        string data = _root + "/data";
        if (Directory.Exists(data))
            Directory.Delete(data, true);
        SmallUpdate.copy(_root + "/first", data);
        if (!hasUpdate)
            Directory.Delete(data + "/resource", true);
        return data;
    }

    public void Dispose() => Directory.Delete(_root, true);
}
