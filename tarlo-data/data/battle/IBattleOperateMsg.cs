namespace TarloData;

/// <summary>Marks the presentation messages.</summary>
public interface IBattleOperateMsg;
