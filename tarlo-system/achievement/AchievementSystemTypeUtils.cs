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

    /// <summary>What was reached by way of things that the player still has; 0 for types that leave nothing behind.</summary>
    public static int getOwned(int type)
    {
        SMap<long, SpriteData> sprites = GPlayer.data.sprite.spriteData;
        SMap<long, StoneData> stones = GPlayer.data.bag.stoneDict.dict;
        return type switch
        {
            GAchievementType.SpriteClassS => sprites.Count(static sprite => sprite.rare == GRareType.S),
            GAchievementType.SpriteClassSS => sprites.Count(static sprite => sprite.rare == GRareType.SS),
            GAchievementType.SpriteUpgrade => sprites.Sum(static sprite => sprite.level - 1),
            GAchievementType.SpritePromotion => sprites.Sum(static sprite => Enumerable.Range(1, sprite.level - 1).Count(static level => GSpriteLevelUpConfig.getG(level)?.isPromote == 1)),
            GAchievementType.TalentBreach => sprites.Sum(static sprite => sprite.talentData.promoteNum),
            GAchievementType.PurpleStone => stones.Count(static stone => stone.quality == GStoneQuality.璀璨),
            GAchievementType.OrangeStone => stones.Count(static stone => stone.quality == GStoneQuality.辉煌),
            GAchievementType.StrengthenStone => stones.Sum(static stone => stone.level),
            _ => 0,
        };
    }
}
