namespace Tarlo.Tests;

/// <summary>Somebody copies files of another computer into the folder of their own game.</summary>
public sealed class CopiedSaveTests : IDisposable
{
    private const int _own = 5, _other = 6;
    private const string _save = "player_3/offlinePlayer.bin", _devices = "devices";

    private readonly string _folder = Directory.CreateTempSubdirectory("copied").FullName;

    private string data => _folder + "/own";

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>The number of watched videos tells the saves apart.</summary>
    private void makePlayer(string folder, int videos)
    {
        using (new RunningGame(folder).enter())
            GPlayer.data.user.adData.recordData.totalCount = videos;
        // The second start keeps a backup.
        using (new RunningGame(folder).enter())
            Assert.Equal(videos, GPlayer.data.user.adData.recordData.totalCount);
    }

    private void copyIn(string[] names)
    {
        makePlayer(data, _own);
        makePlayer(_folder + "/other", _other);
        copyOver(names);
    }

    /// <summary>Files, and whole folders, whose files join those that are there.</summary>
    private void copyOver(string[] names)
    {
        string other = _folder + "/other/";
        foreach (string name in names)
            foreach (string path in Directory.Exists(other + name) ? Directory.GetFiles(other + name) : [other + name])
                File.Copy(path, data + "/" + path[other.Length..], true);
    }

    private void continues(int videos)
    {
        using RunningGame game = new RunningGame(data).enter();
        Assert.Equal(videos, GPlayer.data.user.adData.recordData.totalCount);
    }

    [Theory]
    [InlineData(_own, _save + ".start")]
    [InlineData(_own, _save + ".copy")]
    [InlineData(_own, _devices)]
    [InlineData(_own, "preferences.json")]
    [InlineData(_other, _save, _devices)]
    [InlineData(_other, _save, _save + ".copy", _save + ".start", "preferences.json", "localSave.bin")]
    public void WhoseSaveItIsDecidesWhoGoesOn(int videos, params string[] names)
    {
        copyIn(names);
        continues(videos);
        continues(videos);
        // Each of the places that name the device is enough.
        Directory.Delete(data + "/" + _devices, true);
        continues(videos);
        File.Delete(data + "/preferences.json");
        File.Delete(data + "/preferences.json.copy");
        continues(videos);
    }

    [Theory]
    [InlineData(_save)]
    [InlineData(_save, _save + ".start")]
    [InlineData(_save, _save + ".copy")]
    public void AForeignSaveIsRefusedAndTouchesNothingOfTheOwnProgress(params string[] names)
    {
        copyIn(names);
        var before = Directory.GetFiles(data + "/player_3").ToDictionary(path => path, File.ReadAllBytes);
        for (int start = 0; start < 2; start++)
            using (var game = new RunningGame(data))
            {
                game.waitFor(() => game.sees(_devices));
                game.host.run(5000);
            }
        Assert.Equal(before, Directory.GetFiles(data + "/player_3").ToDictionary(path => path, File.ReadAllBytes));

        Array.ForEach(names, name => File.Delete(data + "/" + name));
        using (var game = new RunningGame(data))
        {
            game.waitFor(() => game.isRunning || game.sees("可以恢复"));
            if (!game.isRunning)
                RunningGame.answer();
            game.waitFor(() => game.isRunning);
            Assert.Equal(_own, GPlayer.data.user.adData.recordData.totalCount);
        }
    }

    /// <summary>The open game goes on and says where the other save is now. Closed, it can be followed by either.</summary>
    [Theory]
    [InlineData(false, _own)]
    [InlineData(false, _other)]
    [InlineData(true, _own)]
    [InlineData(true, _other)]
    public void AFolderThatIsCopiedOverTheOpenGameTakesNeitherSaveAway(bool isClosing, int wanted)
    {
        makePlayer(data, _own);
        makePlayer(_folder + "/other", _other);
        string told = "";
        using (RunningGame game = new RunningGame(data).enter())
        {
            game.host.window.onTold = text => told += text;
            copyOver([_devices, _save, _save + ".copy", _save + ".start", "preferences.json", "preferences.json.copy"]);
            if (!isClosing)
            {
                game.waitFor(() => game.sees(".bad"));
                told = game.message;
            }
        }
        Assert.Contains("“offlinePlayer.bin.bad”", told);
        // Who looks first what is there now can still follow the other one.
        continues(_own);
        if (wanted == _other)
            File.Move(data + "/" + _save + ".bad", data + "/" + _save, true);
        continues(wanted);
        continues(wanted);
    }

    /// <summary>A program that keeps two computers alike takes the newer of each file. The one where the player has begun first was played last.</summary>
    [Fact]
    public void TwoComputersThatAreKeptAlikeGoOnWithWhatWasPlayedLast()
    {
        makePlayer(data, _own);
        makePlayer(_folder + "/other", _other);
        continues(_own);
        takeNewer();
        continues(_own);
    }

    [Fact]
    public void AGameThatHasJustBegunElsewhereLeavesTheLongOneInReach()
    {
        makePlayer(data, _own);
        new RunningGame(_folder + "/other").enter().Dispose();
        takeNewer();
        continues(0);
        continues(0);
        File.Move(data + "/" + _save + ".start.bad", data + "/" + _save, true);
        continues(_own);
    }

    private void takeNewer()
    {
        string other = _folder + "/other";
        foreach (string path in Directory.GetFiles(other, "*", SearchOption.AllDirectories))
        {
            // A file that isn't there has the earliest time of all.
            string own = data + path[other.Length..];
            if (File.GetLastWriteTimeUtc(path) > File.GetLastWriteTimeUtc(own))
                File.Copy(path, own, true);
        }
    }

    /// <summary>The own save is broken, and the only backup is another computer's.</summary>
    [Fact]
    public void AForeignBackupDoesNotPushTheBrokenSaveAside()
    {
        copyIn([_save + ".start"]);
        byte[] broken = File.ReadAllBytes(data + "/" + _save)[..200];
        File.WriteAllBytes(data + "/" + _save, broken);
        File.Delete(data + "/" + _save + ".copy");
        using var game = new RunningGame(data);
        game.waitFor(() => game.sees("可以恢复"));
        RunningGame.answer();
        game.waitFor(() => game.sees(_devices));
        Assert.Equal(broken, File.ReadAllBytes(data + "/" + _save));
        Assert.True(File.Exists(data + "/" + _save + ".start"));
    }
}
