namespace TarloEngine;

/// <summary>Dialogs for the time before the game has windows of its own, and the net under the start-up steps.</summary>
public static class LauncherDialog
{
    public static void show(string content, string title, string confirm, string cancel, Action? onConfirm, Action? onCancel) =>
        StartPanel.show(title.Length > 0 ? title + "\n\n" + content : content, confirm, close(onConfirm), cancel, close(onCancel));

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
