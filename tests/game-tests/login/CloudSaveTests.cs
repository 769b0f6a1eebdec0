using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>Two players' folders, one person, one service.</summary>
public sealed class CloudSaveTests : ServedGameTests
{
    private string? _answer;

    private RunningGame start(string player) => new RunningGame(_folder + "/" + player, service: _service.address).enter();

    private void bind(RunningGame game)
    {
        _answer = null;
        GameC.cloudSave.bindAccount<GArchiveInfo>(() => _answer = "done", error => _answer = error ?? "error");
        game.waitFor(() => game.sees("登录") || _answer != null);
        if (_answer == null)
            RunningGame.answer();
        game.waitFor(() => _answer != null);
    }

    [Fact]
    public void ASaveMovesToAnotherFolderWithItsAccount()
    {
        string account, uuid;
        using (RunningGame first = start("a"))
        {
            GPlayer.data.user.adData.recordData.totalCount = 77;
            bind(first);
            Assert.Equal("done", _answer);
            Assert.True(GameC.cloudSave.isBindAccount());
            (account, uuid) = (GPlayer.data.syncData.nativeUser!.openID!, GPlayer.data.saveUuid);
            Assert.Empty(first.errors);
        }

        using (RunningGame second = start("b"))
        {
            File.Copy(_folder + "/a/account.json", _folder + "/b/account.json");
            Assert.NotEqual(uuid, GPlayer.data.saveUuid);
            bind(second);
            Assert.Equal("绑定失败，当前账号已有存档", _answer);
            Assert.False(GameC.cloudSave.isBindAccount());

            GameC.cloudSave.restoreCloudSave<PlayerData, GArchiveInfo>(account, null, exit => exit(), error => Assert.Fail(error));
            second.waitFor(() => second.host.machine.ended);
        }

        using RunningGame third = start("b");
        Assert.Equal((uuid, 77), (GPlayer.data.saveUuid, GPlayer.data.user.adData.recordData.totalCount));
        Assert.Equal(account, GPlayer.data.syncData.nativeUser!.openID);
        Assert.Empty(third.errors);
    }

    /// <summary>The account buttons lie behind a hidden group; their handlers do the whole way.</summary>
    [Fact]
    public void TheSettingsBoardBindsUploadsAndTakesASaveOver()
    {
        string uuid;
        using (RunningGame first = start("a"))
        {
            BoardSettingLogic board = open(first);
            board.bindAccount();
            first.waitFor(() => first.sees("登录"));
            RunningGame.answer();
            first.waitFor(() => told("绑定成功"));
            Assert.Equal("上传存档", Hand.find<Button>("BoardSetting/bindBtn").title);
            board.uploadSave();
            first.waitFor(() => told("每小时"));
            GPlayer.data.syncData.lastSaveUploadTime = 0;
            GPlayer.data.user.adData.recordData.totalCount = 77;
            board.uploadSave();
            first.waitFor(() => told("上传成功"));
            uuid = GPlayer.data.saveUuid;
        }
        using (RunningGame second = start("b"))
        {
            File.Copy(_folder + "/a/account.json", _folder + "/b/account.json");
            open(second).changeAccount();
            confirm(second, "未绑定账号");
            confirm(second, "还可切换 3 次");
            confirm(second, "重新启动");
            second.waitFor(() => second.host.machine.ended);
        }
        using RunningGame third = start("b");
        Assert.Equal((uuid, 77), (GPlayer.data.saveUuid, GPlayer.data.user.adData.recordData.totalCount));
    }

    [Fact]
    public async Task WithoutAServiceTheSettingsBoardSaysWhatIsWrong()
    {
        using RunningGame game = start("a");
        BoardSettingLogic board = open(game);
        await _service.DisposeAsync();
        // The test goes on in another thread than the one that started the game.
        ThreadControl.takeMainThread();
        GPlayer.data.syncData.lastSaveUploadTime = 0;
        Hand.find<TextInput>("BoardSetting/rewardCodeInput").text = "vaultkin";
        foreach (Action work in (Action[])[() => Hand.tap("BoardSetting/getRewardBtn"), board.bindAccount, board.uploadSave, board.changeAccount])
        {
            work();
            game.waitFor(() =>
            {
                if (game.sees("登录"))
                    RunningGame.answer();
                else if (Hand.reaches("BoardMessageBox/confirmBtn"))
                    Hand.tap("BoardMessageBox/confirmBtn");
                return told("网络异常");
            });
            game.waitFor(() => !Hand.sees("TopTextInfo"));
        }
        Assert.Null(GPlayer.data.syncData.nativeUser);
    }

    private static BoardSettingLogic open(RunningGame game)
    {
        BoardSettingLogic.show(null);
        game.waitFor(() => Hand.sees("BoardSetting"));
        return Hand.find<BoardSetting>("BoardSetting").logic;
    }

    private static bool told(string text) => Hand.sees("TopTextInfo/info") && Hand.read("TopTextInfo/info").Contains(text);

    private static void confirm(RunningGame game, string question)
    {
        game.waitFor(() => game.sees("登录") || Hand.sees("BoardMessageBox") && Hand.read("BoardMessageBox/contentLb").Contains(question));
        if (game.sees("登录"))
        {
            RunningGame.answer();
            game.waitFor(() => Hand.sees("BoardMessageBox") && Hand.read("BoardMessageBox/contentLb").Contains(question));
        }
        Hand.tap("BoardMessageBox/confirmBtn");
    }

    [Fact]
    public void AnAccountThatCannotBeKeptIsBoundToNothing()
    {
        using RunningGame game = start("a");
        // A folder of that name takes the file's place, so that the write fails.
        Directory.CreateDirectory(_folder + "/a/account.json/full");
        bind(game);
        Assert.NotEqual("done", _answer);
        Assert.False(GameC.cloudSave.isBindAccount());
    }

    [Fact]
    public async Task ASilentServiceBindsNothing()
    {
        using RunningGame game = start("a");
        await _service.DisposeAsync();
        // The test goes on in another thread than the one that started the game.
        ThreadControl.takeMainThread();
        bind(game);
        Assert.NotEqual("done", _answer);
        Assert.False(GameC.cloudSave.isBindAccount());
    }
}
