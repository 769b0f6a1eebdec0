namespace TarloGame;

/// <summary>What the boards after a battle do alike.</summary>
internal static class ResultBoards
{
    /// <summary>Closes a board, by its button or the back key, and goes on.</summary>
    public static bool close(BaseLogic board, Action? then)
    {
        board.dispose();
        then?.Invoke();
        return false;
    }
}
