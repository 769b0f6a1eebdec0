namespace TarloData;

/// <summary>Ids of all system events; generated from their classes.</summary>
public static partial class EnumSysEvent;
