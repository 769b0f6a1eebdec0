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

    // More than this doesn't fit beneath the picture and goes onto a board.
    private const int _lineLength = 22;

    private static Component? _panel;
    private static bool _isLogoShown;
    /// <summary>Something is said that isn't over with the logo.</summary>
    public static bool isSpeaking { get; private set; }

    /// <summary>Shows a text with one or two buttons. A tap on either hides the buttons and runs its action. False when the panel can't be shown.</summary>
    public static bool show(string text, string firstTitle = "", Action? first = null, string secondTitle = "", Action? second = null) =>
        show(text, firstTitle == "" ? "line" : secondTitle != "" ? "question" : text.Length > _lineLength ? "board" : "button", firstTitle, first, secondTitle, second);

    /// <summary>Plays the film that stands in for videos, with a text and a button beneath.</summary>
    public static bool showFilm(string text, string title, Action close) => show(text, "film", title, close, "", null);

    private static bool show(string text, string form, string firstTitle, Action? first, string secondTitle, Action? second)
    {
        if (open() is not { } panel)
        {
            Machine.current.console.line(text);
            return false;
        }
        isSpeaking = true;
        panel.toTop();
        setButton(panel, "first", firstTitle, first);
        setButton(panel, "second", secondTitle, second);
        say(panel, text, form);
        return true;
    }

    /// <summary>Shows how far something is, from 0 to 1, with a button if there is a way past it.</summary>
    public static void showProgress(string text, float share, string title = "", Action? pass = null)
    {
        if (open() is not { } panel)
            return;
        isSpeaking = true;
        if (pass != null && panel.getController("form")!.selectedPage != "passable")
            setButton(panel, "first", title, pass);
        say(panel, text, pass == null ? "progress" : "passable");
        ((ProgressBar)panel.getChild("progress")!).value = share;
    }

    /// <summary>Takes the message away; the picture stays while it is wanted.</summary>
    public static void hide()
    {
        isSpeaking = false;
        if (!_isLogoShown)
        {
            _panel?.Dispose();
            _panel = null;
        }
        else if (open() is { } panel)
        {
            say(panel, "", "line");
            sendBack();
        }
    }

    /// <summary>Shows the picture with the logo, behind all else, until it is hidden.</summary>
    public static void showLogo(bool isShown)
    {
        _isLogoShown = isShown;
        if (isShown || !isSpeaking)
            hide();
    }

    /// <summary>Lets the game's screens stand before the logo.</summary>
    public static void sendBack()
    {
        if (_panel is { isDisposed: false } && _panel.parent == Stage.root)
            _panel.index = 0;
    }

    private static void say(Component panel, string text, string form)
    {
        panel.getController("form")!.selectedPage = form;
        panel.getChild("message")!.text = text;
        panel.getChild("question")!.text = text;
    }

    private static void setButton(Component panel, string name, string title, Action? action)
    {
        var button = (Button)panel.getChild(name)!;
        button.title = title;
        button.setClick(_ =>
        {
            say(panel, "", "line");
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
            FileDigests digests = FileDigests.read(FileUtils.readFileForBytes(folder + FileDigests.LIST) ?? []) ?? FileDigests.none;
            if (Font.defaultFont.bytes.Length == 0)
                Font.regist("start", read(_font));
            UIPackage.add(read("automatic_fgui/" + _package + "_fui.bytes"), (_, extension, _, item) =>
            {
                if (extension == ".png")
                    item.setAsset(new Texture(item.file, read("automatic_fgui_texture/" + _package + "/" + _package + "_" + item.file)));
            });
            // A picture or a font that opens and is damaged further on would break the window while it draws.
            byte[] read(string name)
            {
                byte[] bytes = File.ReadAllBytes(folder + name);
                return digests.allows(name, bytes) ? bytes : throw new InvalidDataException(name + " isn't what was shipped");
            }
            Component panel = UIFactory.create(_package, "StartPanel")!;
            panel.getChild("version")!.text = Machine.current.facts.version;
            Stage.root.addChild(panel);
            return _panel = panel;
        }
        catch (Exception e)
        {
            // Damaged files fail in any way.
            Machine.current.console.error("the start panel can't be shown: " + e.Message);
            return null;
        }
    }
}
