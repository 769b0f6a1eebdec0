namespace TarloEngine;

/// <summary>Tells the type of the save section that a system works on.</summary>
public interface IConstraintSystem<T> where T : BaseSaveData;

/// <summary>A game system: the rules of one area of the game.</summary>
public interface IBSystem : ISystemEventLogic
{
    /// <summary>Binds the system to its section of the player's save.</summary>
    void init(BaseSaveData? saveData);
    /// <summary>The system's section in the player's save.</summary>
    BaseSaveData? getSaveSection(PlayerBaseSaveData? data);
    /// <summary>A new player has come; the save is empty.</summary>
    void onRegist();
    /// <summary>All systems are bound.</summary>
    void onInitSystem();
    /// <summary>The game starts.</summary>
    void onStartUpdate();
    void onUpdate(int delay);
    void addSysRegistersIndex(int eventId, int index);
    IntIntMap getSysRegisters();
    void onDispose();
}
