using Tarlo.Packer.Ui;
using Tarlo.Tests;
using Tarlo.Toolkit;
using TarloEngine;

namespace Tarlo.GameTests.Ui;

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
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        foreach (var (path, bytes) in UiPacker.pack(Path.Combine(content, "ui"), SomePictures.of).files)
            _ui.ship(path, bytes);
        _ui.ship("fonts/vaultkin-main.otf", File.ReadAllBytes(Path.Combine(content, "fonts", "vaultkin-main.otf")));

        StartPanel.showProgress("正在检查", 0.5f);
        Assert.True(Hand.sees("StartPanel/progress"));
        StartPanel.show("内容已就绪", "退出", _ui.host.machine.quit);
        Assert.Equal("内容已就绪", Hand.read("StartPanel/message"));
        Assert.False(Hand.sees("StartPanel/second"));
        // Five characters of the real font.
        Assert.InRange(Hand.find<TextField>("StartPanel/message").textWidth, 140, 160);

        Hand.tap("StartPanel/first");
        _ui.run(16);
        Assert.True(_ui.host.machine.ended);
    }

    [Fact]
    public void WithoutItsOwnFilesThePanelSpeaksOnTheConsole()
    {
        StartPanel.show("文件损坏", "退出", null);
        Assert.Equal(0, Stage.root.children.Count(child => child.name == "StartPanel"));
    }
}
