namespace TarloEngine;

/// <summary>Base of the records that lie in the player's save.</summary>
public class BaseSaveData : BaseSerialData;
