namespace TarloData;

/// <summary>Battles keep nothing of their own: a running one lies in the adventure.</summary>
[JsonRecord]
public partial class SDBattleData : BaseSaveData;
