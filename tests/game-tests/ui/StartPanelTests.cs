using Tarlo.Host;
using Tarlo.Packer.Ui;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

public sealed class StartPanelTests : IDisposable
{
    private readonly RunningUI _ui = new();

    public void Dispose()
    {
        Font.unregistAll();
        _ui.Dispose();
    }

    [Fact]
    public void TheFirstScreenSaysThatAllIsReadyAndEndsTheProgram()
    {
        ship();
        bool isStarted = false;
        new SceneObject().add(new StartCheck(() => isStarted = true));
        _ui.run(16);
        Assert.True(isStarted);
        Assert.Equal("内容已就绪", Hand.read("StartPanel/message"));
        Assert.False(Hand.sees("StartPanel/second"));
        // Five characters of the real font.
        Assert.InRange(Hand.find<TextField>("StartPanel/message").textWidth, 160, 180);

        Hand.tap("StartPanel/first");
        _ui.run(16);
        Assert.True(_ui.host.machine.ended);
    }

    [Fact]
    public void ADamagedFileIsNamedAndNothingStarts()
    {
        ship();
        _ui.ship("config.bin", [1, 2]);
        new SceneObject().add(new StartCheck(() => Assert.Fail("started")));
        _ui.run(16);
        Assert.Contains("config.bin", Hand.read("StartPanel/question"));
        Hand.tap("StartPanel/first");
        _ui.run(16);
        Assert.True(_ui.host.machine.ended);
    }

    [Fact]
    public void AnOpenQuestionOutlivesTheLogo()
    {
        ship();
        StartPanel.showLogo(true);
        StartPanel.show("需要下载资源", "下载", null, "退出", null);
        StartPanel.showLogo(false);
        Assert.True(Hand.sees("StartPanel/second"));
        StartPanel.hide();
        Assert.Equal(0, Stage.root.children.Count(child => child.name == "StartPanel"));
    }

    [Fact]
    public void WithoutItsOwnFilesThePanelSpeaksOnTheConsole()
    {
        StartPanel.show("文件损坏", "退出", null);
        Assert.Equal(0, Stage.root.children.Count(child => child.name == "StartPanel"));
    }

    private void ship()
    {
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        var files = UiPacker.pack(Path.Combine(content, "ui"), SomePictures.of).files.ToDictionary(file => file.path, file => file.bytes);
        files.Add("fonts/vaultkin-main.otf", File.ReadAllBytes(Path.Combine(content, "fonts", "vaultkin-main.otf")));
        files.Add("config.bin", [1]);
        foreach (var (path, bytes) in files)
            _ui.ship(path, bytes);
        string folder = _ui.host.machine.folders.package;
        _ui.ship(FileDigests.LIST, FileDigests.close(FileDigests.describe(folder, files.Keys)));
    }
}
