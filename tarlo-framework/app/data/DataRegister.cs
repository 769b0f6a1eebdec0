namespace TarloEngine;

/// <summary>Registers a code module's records.</summary>
public class DataRegister
{
    public virtual void regist() { }

    protected static void add(DataMaker maker) => BytesControl.addDataMaker(maker);
}

/// <summary>The game's own registration; its records are read without their ids.</summary>
public class GameDataRegister : DataRegister;
