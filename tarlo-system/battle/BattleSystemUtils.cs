namespace TarloSystem;

/// <summary>The saved battle mode and what hangs on it. All modes are of <see cref="EnumBattleModeType"/>.</summary>
public static class BattleSystemUtils
{
    public static readonly NormalBattleSystemDataHandle normalBattleSystemDataHandle = new();
    public static readonly GuideBattleSystemDataHandle guideBattleSystemDataHandle = new();
    public static readonly PvpBattleSystemDataHandle pvpBattleSystemDataHandle = new();
    public static readonly TowerBattleSystemDataHandle towerBattleSystemDataHandle = new();

    public static int battleMode => GPlayer.data.adventure.battleMode;

    public static void setBattleMode(int mode) => GPlayer.data.adventure.battleMode = mode;
    public static void resetBattleMode() => setBattleMode(EnumBattleModeType.none);

    public static bool isTowerMode() => battleMode == EnumBattleModeType.tower;
    public static bool isPvPMode() => battleMode == EnumBattleModeType.pvp;
    public static bool isGuideMode() => battleMode == EnumBattleModeType.guide;

    public static bool isMonserNotIsPvPEnemy(int faction) => faction == EnumUnitFaction.monster && !isPvPMode();
    public static bool isPvPEnemyNotIsMonser(int faction) => faction == EnumUnitFaction.monster && isPvPMode();

    /// <summary>The data of the current mode's battle.</summary>
    public static IBattleSystemDataHandle? getBattleSystemDataHandle()
    {
        switch (battleMode)
        {
            case EnumBattleModeType.normal: return normalBattleSystemDataHandle;
            case EnumBattleModeType.tower: return towerBattleSystemDataHandle;
            case EnumBattleModeType.pvp: return pvpBattleSystemDataHandle;
            case EnumBattleModeType.guide: return guideBattleSystemDataHandle;
            default:
                Ctrl.errorLog("找不到对应的模式数据处理 : " + battleMode);
                return null;
        }
    }

    /// <summary>The player has asked for fast battles; the tutorial's is never fast.</summary>
    public static bool isBattleSpeedUp() => GPlayer.data.user.settingData.battleSpeedUp == 1 && !isGuideMode();

    /// <summary>How much faster than told everything in a battle goes.</summary>
    public static float getBattleSpeed() => isBattleSpeedUp() ? GConstant.battleSpeedRate : 1;

    /// <summary>Heals or strengthens the team. Sprites that are knocked out gain nothing.</summary>
    public static void claimBlessingData(AdventureBlessingData blessing)
    {
        if (GAdventureBlessingConfig.getG(blessing.blessingID) is not { } config)
            return;
        foreach (AdventureSpriteData sprite in GPlayer.data.adventure.curAreaBattleData.adventureSpriteDict)
        {
            if (sprite.hp <= 0)
                continue;
            if (config.effectType == EnumBlessingEffectType.cure)
                sprite.hp = Math.Min(sprite.hp + sprite.maxHp * config.attributeValue, sprite.maxHp);
            else if (config.effectType == EnumBlessingEffectType.attr && sprite.attrPacks.get(config.attributeId) is { } attribute)
                attribute.srcValue += config.attributeValue;
        }
    }

    public static int getRandomInList(SList<int> list) => list[MathUtils.randomRange(0, list.size())];

    /// <summary>Values from different positions, in the order drawn.</summary>
    public static SList<int> getRandomNoRepeat(int[] arr, int count)
    {
        int[] left = [.. arr];
        var result = new SList<int>();
        for (int i = 0; i < count && i < left.Length; i++)
        {
            int position = MathUtils.randomRange(i, left.Length);
            result.add(left[position]);
            (left[i], left[position]) = (left[position], left[i]);
        }
        return result;
    }

    public static SList<int> getRandomNoRepeat(SList<int> list, int count) => getRandomNoRepeat(list.toArray(), count);

    /// <summary>The values of the first list that the second has too, each once.</summary>
    public static SList<long> getSListIntersect(SList<long> array0, SList<long> array1)
    {
        var result = new SList<long>();
        foreach (long value in array0)
            if (array1.contains(value) && !result.contains(value))
                result.add(value);
        return result;
    }
}
