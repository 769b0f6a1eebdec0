namespace TarloEngine;

/// <summary>Holder of the player's save. The game supplies the record.</summary>
public class Player : SEventRegister
{
    /// <summary>The root of the save, or null before one is loaded.</summary>
    public virtual PlayerBaseSaveData? getData()
    {
        Ctrl.errorLog("需要G层实现数据定义");
        return null;
    }

    public virtual void setData(PlayerBaseSaveData? data) { }
}
