namespace TarloEngine;

/// <summary>Brings a save from one data version to the next. Found by its type in the data module.</summary>
public interface BaseSaveDataLevelUp
{
    /// <summary>The data version from which this step starts.</summary>
    int getVersion();
    void onLevelUp(Player player);
}
