using Tarlo.Host;

namespace TarloEngine;

/// <summary>The dialogs of the application itself, and the net under the start-up steps.</summary>
public static class LauncherDialog
{
    /// <summary>The game's window for them, as soon as it has one. It answers below 0 when it can't be shown.</summary>
    public static Func<string, string, string, string, Action?, Action?, bool, int>? window;

    /// <param name="isFirm">Only its buttons answer, not a tap beside it.</param>
    public static void show(string content, string title, string confirm, string cancel, Action? onConfirm, Action? onCancel, bool isFirm = false)
    {
        if (window != null && window(content, title, confirm, cancel, onConfirm, onCancel, isFirm) >= 0)
            return;
        string text = title.Length > 0 ? title + "\n\n" + content : content;
        if (StartPanel.show(text, confirm, close(onConfirm), cancel, close(onCancel)))
            return;
        // Nothing of the game's own can be shown. Of two ways the second is the careful one.
        Machine.current.window.tell(text);
        (onCancel ?? onConfirm)?.Invoke();
    }

    /// <summary>Tells what went wrong where the only way is out.</summary>
    public static void showEnd(string content) => show(content, "", "退出", "", TarloSetup.exit, null);

    /// <summary>A step that fails must not leave the player before a logo that stands for ever.</summary>
    public static Action guard(Action step) => () =>
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            e = e.InnerException ?? e;
            Ctrl.errorLog(e);
            showEnd(e.Message);
        }
    };

    private static Action close(Action? action) => () =>
    {
        StartPanel.hide();
        action?.Invoke();
    };
}
