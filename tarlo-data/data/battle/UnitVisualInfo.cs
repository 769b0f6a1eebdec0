namespace TarloData;

/// <summary>A mark on a unit's card.</summary>
public class UnitVisualInfo
{
    /// <summary>One of <see cref="EnumUnitVisualInfoType"/>.</summary>
    public int type;
    /// <summary>A buff's <see cref="EnumBuffType"/>, or the state's id.</summary>
    public int subType;
    /// <summary>Rounds left.</summary>
    public int count;
}
