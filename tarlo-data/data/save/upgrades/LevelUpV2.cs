namespace TarloData;

/// <summary>Version 3 changed nothing in the save.</summary>
public class LevelUpV2 : BaseSaveDataLevelUp
{
    public int getVersion() => 2;

    public void onLevelUp(Player player) => Ctrl.log("数据升级 2++");
}
