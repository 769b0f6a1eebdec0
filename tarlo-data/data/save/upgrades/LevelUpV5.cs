namespace TarloData;

/// <summary>Version 6 counts the eggs of each element.</summary>
public class LevelUpV5 : BaseSaveDataLevelUp
{
    private const int _countedRarities = 3;

    public int getVersion() => 5;

    public void onLevelUp(Player player)
    {
        var counts = GPlayer.data.sprite.spriteEggBaseCountList;
        if (!counts.isEmpty())
            return;
        for (int element = 0; element < GElementType.size; element++)
            counts.add(new int[_countedRarities]);
    }
}
