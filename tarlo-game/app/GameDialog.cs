using TarloEngine;

namespace TarloGame;

/// <summary>The dialogs of the login. They stand on the launcher's panel, which works before any window does.</summary>
public static class GameDialog
{
    public static void show(string content, string title, string confirm, string cancel, Action? onConfirm, Action? onCancel) =>
        LauncherDialog.show(content, title, confirm, cancel, onConfirm, onCancel);
}
