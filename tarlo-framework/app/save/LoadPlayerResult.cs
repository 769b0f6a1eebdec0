namespace TarloEngine;

/// <summary>How the loading of a player's save ended.</summary>
/// <param name="message">Why it failed; null when the player has been told already.</param>
public readonly record struct LoadPlayerResult(bool success, bool isNewPlayer, bool needRegist, string? message);
