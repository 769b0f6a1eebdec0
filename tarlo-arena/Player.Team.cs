namespace Tarlo.Arena;

// Who is raised, and who goes where.
internal static partial class Player
{
    private const int _teamSize = 3, _raisedOfElement = 2;
    private const float _sameElement = 0.2f, _blessed = 0.1f, _tired = 0.22f, _healerWorth = 0.75f;

    /// <summary>
    /// The sprites worth raising. Each element's essence helps its own sprites only, so there are some of each: the rarest,
    /// of different species, and as many as the next floor of the tower asks for.
    /// </summary>
    public static SpriteData[] getSquad()
    {
        int elements = GElementType.size - 1;
        int kinds = GTowerConfig.getG(GPlayer.data.adventure.towerLayer) is { } floor ? AdventureSystemUtilsTowerMode.getKinds(floor) : 0;
        int each = Math.Max(_raisedOfElement, (kinds + elements - 1) / elements);
        return [.. GPlayer.data.sprite.spriteData.GroupBy(sprite => GSpriteInfoConfig.getG(sprite.spriteCfgId)!.likeElement)
            .SelectMany(element => element.OrderByDescending(sprite => (int)sprite.rare).ThenByDescending(sprite => (int)sprite.level).DistinctBy(sprite => sprite.spriteCfgId).Take(each))];
    }

    /// <summary>How well a sprite strikes and stands, with its talents and stones.</summary>
    public static float powerOf(SpriteData sprite)
    {
        AttributePackage package = SpriteSystemUtils.createPlayerAttriutePackageData(sprite);
        return MathF.Sqrt(package[GAttributeType.Atk] * package[GAttributeType.Vit] * package[GAttributeType.Speed]);
    }

    /// <summary>
    /// The strongest for a place, one of whom heals. Its monsters shrug off their own element, and it favours others. Whoever
    /// went often today stays at home when somebody else is nearly as good.
    /// </summary>
    private static void chooseTeam(GAdventurePlaceConfig place, IReadOnlyCollection<RunResult> today)
    {
        SList<long> old = GPlayer.data.adventure.curAreaBattleData.adventureSpriteSerialIdList;
        while (!old.isEmpty())
            EventRemoveAdventureSpriteData.create(old[0], EnumBattleModeType.normal).dispatch();
        (SpriteData sprite, float worth)[] best = [.. GPlayer.data.sprite.spriteData.Select(sprite => (sprite, powerOf(sprite) * fit(sprite, place) / (1 + _tired * today.Count(run => run.species.Contains(sprite.spriteCfgId)))))
            .OrderByDescending(entry => entry.Item2).DistinctBy(entry => entry.sprite.spriteCfgId)];
        SpriteData[] team = [.. best.Take(_teamSize).Select(entry => entry.sprite)];
        if (!team.Any(heals) && Array.Find(best, entry => heals(entry.sprite)) is { sprite: not null } healer && healer.worth > _healerWorth * best[team.Length - 1].worth)
            team[^1] = healer.sprite;
        int[] rows = TeamRows.share(team);
        for (int i = 0; i < team.Length; i++)
        {
            EventAddAdventureSpriteData.create(team[i].serialID, EnumBattleModeType.normal, default).dispatch();
            EventAdventureSpriteRowData.create(team[i].serialID, rows[i]).dispatch();
        }
    }

    private static bool heals(SpriteData sprite) =>
        GSpriteInfoConfig.getG(sprite.spriteCfgId)!.skillArr.Any(skill => GBattleSkillConfig.getG(skill)!.type == EnumSkillEffectType.cure);

    private static float fit(SpriteData sprite, GAdventurePlaceConfig place)
    {
        int element = GSpriteInfoConfig.getG(sprite.spriteCfgId)!.likeElement;
        float same = (float)place.spriteId.Count(id => GSpriteInfoConfig.getG(id)!.likeElement == element) / place.spriteId.Length;
        return 1 - _sameElement * same + (place.blessingWeight.Any(row => (int)row[0] == element) ? GConstant.advEnhanceRate + _blessed : 0);
    }

    /// <summary>Every difficulty that the area's level opens has its turn.</summary>
    private static int chooseDifficulty(int place) =>
        MathUtils.randomInt(AdventureSystemUtils.getHardLevel(AdventureSystemUtils.getAdventureAreaData(GAdventurePlaceConfig.getG(place)!.area)!.level) + 1);
}
