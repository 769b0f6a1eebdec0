namespace TarloSystem;

/// <summary>How each type of achievement takes what is reported: as the new progress, or on top of it.</summary>
public static class AchievementSystemTypeUtils
{
    private static readonly int[] _taken =
    [
        GAchievementType.AdventureLevel, GAchievementType.FlameLandLevel, GAchievementType.IceLandLevel, GAchievementType.NatureLandLevel,
        GAchievementType.GroundLandLevel, GAchievementType.LightningLandLevel, GAchievementType.SkyTower,
    ];

    private static readonly IntObjectMap<Action<AchievementInfo, int>> _rules = new();

    public static void onInit()
    {
        for (int type = 1; type < GAchievementType.size; type++)
            _rules.put(type, _taken.Contains(type) ? set : add);
    }

    private static void set(AchievementInfo info, int value) => info.progress = value;
    private static void add(AchievementInfo info, int value) => info.progress.grow(value);

    public static void handleTypeEvent(int type, AchievementInfo info, int[] values)
    {
        if (_rules.get(type) is { } rule)
            rule(info, values[0]);
        else
            Ctrl.errorLog("[AchievementSystemTypeUtils.handleTypeEvent] 没有实现的处理 type：" + type);
    }
}
