using Tarlo.Host;
using Tarlo.Packer.Shipping;

namespace Tarlo.Tests;

/// <summary>An update with one file damaged on the way keeps nobody from playing, and comes once it is whole.</summary>
public sealed class UpdateDamageTests(KeptWorld world) : ServedGameTests, IClassFixture<KeptWorld>
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThePackagesGameIsPlayedUntilTheUpdateIsWhole(bool isMissing)
    {
        string offered = SmallUpdate.publish(_folder + "/cdn", world.package, 2, LocalSetting.channel);
        foreach (string name in (string[])["clientVersion.bin", "files.txt", "resource_2/versionInfo.bin", "resource_2/files.txt", .. SmallUpdate.files.Select(name => "resource_2/" + name)])
        {
            string data = world.makeData(hasUpdate: false), file = offered + "/" + name;
            byte[] whole = File.ReadAllBytes(file), spoilt = [.. whole];
            spoilt[spoilt.Length / 2] ^= 4;
            if (isMissing)
                File.Delete(file);
            else
                File.WriteAllBytes(file, spoilt);
            // A server needs no list to check them by, but one that is there has to be right.
            Assert.Equal((name, isMissing && name.EndsWith(FileDigests.LIST, StringComparison.Ordinal) ? 2 : 1), (name, play(data, _service.address)));
            File.WriteAllBytes(file, whole);
            Assert.Equal((name, 2), (name, play(data, _service.address)));
            // And it stays when the server is gone.
            Assert.Equal((name, 2), (name, play(data, null)));
        }
    }

    [Fact]
    public void WhatWasDamagedAfterTheUpdateIsFetchedAgain()
    {
        string offered = SmallUpdate.publish(_folder + "/cdn", world.package, 2, LocalSetting.channel);
        foreach (string name in SmallUpdate.files)
        {
            string data = world.makeData(), file = data + "/resource/" + name;
            byte[] spoilt = File.ReadAllBytes(file);
            spoilt[spoilt.Length / 2] ^= 4;
            File.WriteAllBytes(file, spoilt);
            Assert.Equal((name, 2), (name, play(data, _service.address)));
            Assert.Equal(File.ReadAllBytes(offered + "/resource_2/" + name), File.ReadAllBytes(file));
        }
    }

    /// <summary>The server has nothing newer; one wrong byte says that this game is too old all the same.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyAWholeAnswerSendsPlayersAway(bool isWhole)
    {
        string offered = SmallUpdate.publish(_folder + "/cdn", world.package, 1, LocalSetting.channel);
        byte[] refusal = ResourceLists.writeClientVersion(new Versions { leastAppVersion = 1 << 16 });
        File.WriteAllBytes(offered + "/clientVersion.bin", refusal);
        if (isWhole)
            File.WriteAllBytes(offered + "/" + FileDigests.LIST, FileDigests.close(FileDigests.describe("clientVersion.bin", refusal)));
        using var game = new RunningGame(world.makeData(), world.package, _service.address);
        game.waitFor(() => game.isRunning || game.sees("当前版本过低"));
        Assert.Equal(isWhole, !game.isRunning);
    }

    /// <summary>Starts the game, goes on without the update if that is asked, and answers the version that is played.</summary>
    private int play(string data, string? service)
    {
        using var game = new RunningGame(data, world.package, service);
        game.waitFor(() =>
        {
            if (game.sees("更新暂时无法下载"))
                RunningGame.answer();
            return game.isRunning;
        });
        Assert.Equal(KeptWorld.videos, GPlayer.data.user.adData.recordData.totalCount);
        return ResourceInfoControl.getVersion()!.resourceVersion;
    }
}
