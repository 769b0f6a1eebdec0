namespace TarloEngine;

/// <summary>The game's own online service inside the game's process. The program's entry hands it in.</summary>
public interface ILocalService
{
    /// <summary>Begins to start off the main thread and returns at once.</summary>
    void start();

    /// <summary>"http://127.0.0.1:port" once it answers; null before that.</summary>
    string? address { get; }

    /// <summary>Why it could not start, or null.</summary>
    string? error { get; }

    /// <summary>Ends it, waiting for requests under way for a moment at most.</summary>
    void stop();
}
