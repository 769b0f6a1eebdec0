namespace TarloData;

/// <summary>Version 2 changed nothing in the save.</summary>
public class LevelUpV1 : BaseSaveDataLevelUp
{
    public int getVersion() => 1;

    public void onLevelUp(Player player) => Ctrl.log("");
}
