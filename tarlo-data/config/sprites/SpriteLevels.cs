namespace TarloData;

/// <summary>How far sprites can grow: their table's last row leads to the highest level.</summary>
public static class SpriteLevels
{
    public static int highest
    {
        get
        {
            int level = 1;
            while (GSpriteLevelUpConfig.getG(level) != null)
                level++;
            return level;
        }
    }
}
