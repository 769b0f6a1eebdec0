namespace TarloEngine;

/// <summary>How the loading of a player's save ended.</summary>
public readonly record struct LoadPlayerResult(bool success, bool isNewPlayer, bool needRegist, string? message);
