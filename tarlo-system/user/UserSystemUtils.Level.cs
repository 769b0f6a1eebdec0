namespace TarloSystem;

// The adventure level and what it opens.
public static partial class UserSystemUtils
{
    public static AdventureLevelData getAdventureLevelData() => user.adventureLevelData;

    public static int getMaxAdventureLevel() => GAdventureLevelConfig.getMaxLevel();

    private static GAdventureLevelConfig? levelRow => GAdventureLevelConfig.atLevel(user.adventureLevelData.level);

    /// <summary>Adds experience; true when that gained at least one level. The last level gathers none.</summary>
    public static bool addAdvExp(SafeInt exp)
    {
        AdventureLevelData data = user.adventureLevelData;
        if (exp <= 0 || data.level >= getMaxAdventureLevel())
            return false;
        long sum = (long)data.curAdvExp.v + exp;
        int needed = data.maxAdvExp;
        if (sum < needed)
        {
            data.curAdvExp = (int)sum;
            return false;
        }
        data.level++;
        data.curAdvExp = 0;
        data.maxAdvExp = GAdventureLevelConfig.getG(data.level)?.advExp ?? 0;
        addAdvExp((int)(sum - needed));
        return true;
    }

    public static int getSpriteUpgradeLevelLimit() => levelRow?.maxSpriteLevel ?? 0;
    public static int getSpriteSpaceLimit() => levelRow?.maxSpriteSpace ?? 0;
    public static int getStoneEnhanceLevelLimit() => levelRow?.maxEnhanceLevel ?? 0;

    /// <param name="type">One of <see cref="EnumAdventureLevelLimitType"/>.</param>
    public static int getAdventureLevelLimitNum(GAdventureLevelConfig row, int type) => type switch
    {
        EnumAdventureLevelLimitType.spriteSpace => row.maxSpriteSpace,
        EnumAdventureLevelLimitType.spriteLevel => row.maxSpriteLevel,
        _ => row.maxEnhanceLevel,
    };

    /// <summary>The next level that raises a limit, −1 if none does.</summary>
    public static int getNextAdventureLevelLimit(int type)
    {
        int level = user.adventureLevelData.level;
        if (GAdventureLevelConfig.getG(level) is not { } current)
            return -1;
        while (GAdventureLevelConfig.getG(++level) is { } row)
            if (getAdventureLevelLimitNum(row, type) > getAdventureLevelLimitNum(current, type))
                return level;
        return -1;
    }

    /// <summary>Whether a function of the game (<see cref="GLockType"/>) is open.</summary>
    public static bool getFucLockState(int functionId) =>
        GLockTypeConfig.getG(functionId) is { type: EnumLockType.adventureLevel } row && user.adventureLevelData.level >= row.param;
}
