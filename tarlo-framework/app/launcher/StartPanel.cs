using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloEngine;

/// <summary>
/// The launcher's panel: a message, up to two buttons, a progress bar. It needs nothing but the package "Start" and the
/// font that ship with the program, so it can say what is wrong with everything else.
/// </summary>
public static class StartPanel
{
    private const string _package = "Start";
    private const string _font = "fonts/vaultkin-main.otf";

    private static Component? _panel;
    private static bool _isLogoShown;

    /// <summary>Shows a text with one or two buttons. A tap on either hides the buttons and runs its action.</summary>
    public static void show(string text, string firstTitle = "", Action? first = null, string secondTitle = "", Action? second = null)
    {
        if (open() is not { } panel)
        {
            Machine.current.console.line(text);
            return;
        }
        Stage.root.setChildIndex(panel, Stage.root.numChildren - 1);
        panel.getChild("message")!.text = text;
        setButton(panel, "first", firstTitle, first);
        setButton(panel, "second", secondTitle, second);
        panel.getController("buttons")!.selectedIndex = secondTitle != "" ? 2 : firstTitle != "" ? 1 : 0;
        panel.getController("bar")!.selectedIndex = 0;
    }

    /// <summary>Shows how far something is, from 0 to 1.</summary>
    public static void showProgress(string text, float share)
    {
        if (open() is not { } panel)
            return;
        panel.getChild("message")!.text = text;
        panel.getController("buttons")!.selectedIndex = 0;
        panel.getController("bar")!.selectedIndex = 1;
        ((ProgressBar)panel.getChild("progress")!).value = share;
    }

    /// <summary>Takes the message away; the logo stays while it is wanted.</summary>
    public static void hide()
    {
        if (_isLogoShown)
        {
            show("");
            sendBack();
            return;
        }
        _panel?.Dispose();
        _panel = null;
    }

    /// <summary>Shows the logo alone, behind all else, until it is hidden.</summary>
    public static void showLogo(bool isShown)
    {
        _isLogoShown = isShown;
        hide();
    }

    /// <summary>Lets the game's screens stand before the logo.</summary>
    public static void sendBack()
    {
        if (_panel is { isDisposed: false } && _panel.parent == Stage.root)
            Stage.root.setChildIndex(_panel, 0);
    }

    private static void setButton(Component panel, string name, string title, Action? action)
    {
        var button = (Button)panel.getChild(name)!;
        button.title = title;
        button.setClick(_ =>
        {
            panel.getController("buttons")!.selectedIndex = 0;
            action?.Invoke();
        });
    }

    /// <summary>The panel on top of the stage; null when its own files are the broken ones.</summary>
    private static Component? open()
    {
        if (_panel is { isDisposed: false } && _panel.parent == Stage.root)
            return _panel;
        string folder = Machine.current.folders.package + "/";
        try
        {
            if (Font.defaultFont.bytes.Length == 0)
                Font.regist("start", File.ReadAllBytes(folder + _font));
            UIPackage.add(File.ReadAllBytes(folder + "automatic_fgui/" + _package + "_fui.bytes"), (_, extension, _, item) =>
            {
                if (extension == ".png")
                    item.setAsset(new Texture(item.file, File.ReadAllBytes(folder + "automatic_fgui_texture/" + _package + "/" + _package + "_" + item.file)));
            });
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Machine.current.console.error("the start panel can't be shown: " + e.Message);
            return null;
        }
        _panel = UIFactory.create(_package, "StartPanel")!;
        _panel.getChild("version")!.text = Machine.current.facts.version;
        Stage.root.addChild(_panel);
        return _panel;
    }
}
