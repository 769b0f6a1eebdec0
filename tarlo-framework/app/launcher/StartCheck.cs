using Tarlo.Host;

namespace TarloEngine;

/// <summary>The first thing a player sees: a bar that follows the check of the shipped files, before anything else reads them.</summary>
public sealed class StartCheck(Action whenGood) : SceneComponent
{
    private readonly ShippedFiles _files = new(Machine.current.folders.package);

    protected override void update()
    {
        _files.step();
        if (!_files.done)
        {
            StartPanel.showProgress("正在检查文件", _files.share);
            return;
        }
        owner.remove(this);
        Action quit = Machine.current.quit;
        if (_files.damaged is { } file)
        {
            Machine.current.console.error(file + ": " + _files.reason);
            string message = "游戏文件已损坏，请重新安装游戏\n" + file;
            if (StartPanel.show(message, "退出", quit))
                return;
            // Without the panel there is nothing to tap.
            Machine.current.window.tell(message);
            quit();
            return;
        }
        StartPanel.show("内容已就绪", "退出", quit);
        whenGood();
    }
}
