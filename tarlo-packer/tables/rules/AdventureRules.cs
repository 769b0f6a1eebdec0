using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private const int _areas = 5, _markersOfArea = 6, _easyFloors = 5;

    /// <summary>Teaching pages that every new player has, and those that battles bring.</summary>
    private static readonly int[]
        _knownPages = [GTeachPointType.Vitality, GTeachPointType.Life, GTeachPointType.Coma, GTeachPointType.SkillChange, GTeachPointType.ElementResonance, GTeachPointType.ElementResist],
        _battlePages = [.. Enumerable.Range(200, 5), 301, 302, .. Enumerable.Range(401, 4), .. Enumerable.Range(501, 10), 601, 602];

    private static void checkAdventure(Rules rules)
    {
        checkAreas(rules);
        checkLevels(rules);
        var rooms = rules.rows<GAdventureRoomConfig>().ToList();
        rules.each<GAdventureRoomConfig>(row => row.id != 1 || row.type == EnumAdventureRoomType.init, "type: room 1 is the way in (0)");
        rules.table<GAdventurePlaceSizeConfig>(() => rules.rows<GAdventurePlaceSizeConfig>().Select(row => row.key).SequenceEqual([1, 2, 3]), "needs the sizes 1 to 3");
        rules.each<GAdventurePlaceSizeConfig>(size =>
            Enumerable.Range(1, size.roomNum).Any(id => !rooms.Exists(room => room.id == id)) ? "roomNum: AdventureRoom lacks a row for one of its rooms"
            : rooms.Find(room => room.id == size.roomNum)!.type != EnumAdventureRoomType.leader ? "roomNum: the last room must be a leader's"
            : size.key > 1 && size.finishCount <= 0 ? "finishCount: must be above 0"
            : size.weight <= 0 ? "weight: must be above 0"
            : size.power > GConstant.maxPowrCount ? "power: is more energy than a player can have"
            : null);

        rules.each<GAdventureBlessingConfig>(row =>
            row.key == 1 ? row is { effectType: EnumBlessingEffectType.cure, attributeId: GAttributeType.Hp } ? null : "heals (effectType 1, attributeId 1): it is always the middle card"
            : row.effectType == EnumBlessingEffectType.attr && row.attributeId is < GAttributeType.Speed or > GAttributeType.Toughness ? "attributeId: must be 4 to 9"
            : null);
        for (int attribute = GAttributeType.Speed; attribute <= GAttributeType.Toughness; attribute++)
        {
            int wanted = attribute;
            rules.table<GAdventureBlessingConfig>(() => rules.rows<GAdventureBlessingConfig>().Any(row => row.attributeId == wanted && row.weight > 0 && row.refreshWeight > 0), $"no blessing raises attribute {wanted}");
        }
        rules.each<GAdventureChallengeConfig>(row => row.abblityArr.Distinct().Count() == row.abblityArr.Length, "abblityArr: the difficulties must differ");

        int species = rules.rows<GSpriteInfoConfig>().Count(row => row.isOpen == 1);
        int topArea = rules.rows<GAdventureAreaLevelConfig>().Max(row => row.level);
        rules.table<GTowerConfig>(() => rules.rows<GTowerConfig>().Select(row => row.key).SequenceEqual(Enumerable.Range(1, GConstant.maxTowerFloor)), "needs the floors 1 to maxTowerFloor");
        rules.each<GTowerConfig>(floor =>
            floor.roomNum * 3 > species ? $"roomNum: asks for more species than the {species} that a player can own"
            : floor.key <= _easyFloors && floor.roomNum != 1 ? "roomNum: the first five floors have one battle"
            : floor.key == 1 && floor.spriteNum != 0 ? "spriteNum: the first floors call for no trained sprites"
            : floor.maxAreaLevel > topArea ? $"maxAreaLevel: areas end at level {topArea}"
            : null);

        rules.table<GTeachConfig>(() => rules.rows<GTeachConfig>().Select(row => row.id).SequenceEqual([.. _knownPages, .. _battlePages]), $"needs exactly the pages {string.Join(", ", _knownPages.Concat(_battlePages))}");
        rules.each<GTeachConfig>(row => row.isLock == (_knownPages.Contains(row.id) ? 0 : 1), "isLock: is 0 for the pages that a new player has, and 1 for those that battles bring");
        rules.each<GTeachConfig>(row =>
            row.id is >= GTeachPointType.StateImprison and <= GTeachPointType.StateSilence && EnumStateType.names[row.id - GTeachPointType.StateImprison + EnumStateType.imprison] is var name && row.describe != name
                ? $"describe: skills call this state \"{name}\"" : null);
    }

    private static void checkAreas(Rules rules)
    {
        var places = rules.rows<GAdventurePlaceConfig>().ToList();
        foreach (int key in new[] { 1, 2, 3, 4, 5, GAdventureAreaConfig.TUTORIAL })
        {
            rules.table<GAdventureAreaConfig>(() => GAdventureAreaConfig.getG(key) != null, $"needs the area {key}");
            rules.table<GAdventurePlaceConfig>(() => places.Count(place => place.area == key) >= (key == GAdventureAreaConfig.TUTORIAL ? 1 : 2), $"area {key} needs {(key == GAdventureAreaConfig.TUTORIAL ? "its place" : "two places or more")}");
        }
        rules.each<GAdventureAreaConfig>(area =>
        {
            if (area.key > _areas)
                return null;
            var wished = rules.rows<GSpriteInfoConfig>().Where(row => row.isOpen == 1 && row.likeElement == area.key).Select(row => row.id);
            return area.attributeType != area.key ? "attributeType: areas 1 to 5 have the number of their element"
                : new[] { area.iconUrl, area.headlineUrl, area.proBgUrl, area.proUrl, area.levelBgUrl }.Contains("") ? "areas 1 to 5 need all their pictures"
                : wished.Except(places.Where(place => place.area == area.key).SelectMany(place => place.spriteId)).Any() ? "its places must hold all open species of the element, since the player's wish is chosen from them"
                : null;
        });
        rules.each<GAdventurePlaceConfig>(place =>
            place.key != GAdventurePlaceConfig.TUTORIAL && (place.key / 100 != place.area || place.key % 100 is < 1 or > _markersOfArea) ? "key: is area × 100 + 1 to 6, like the markers on the map"
            : place.blessingWeight.Select(bless => bless[0]).Distinct().Count() != 3 ? "blessingWeight: needs three different elements"
            : null);
    }

    private static void checkLevels(Rules rules)
    {
        var levels = rules.rows<GAdventureLevelConfig>().ToList();
        int topSprite = rules.rows<GSpriteLevelUpConfig>().Max(row => row.level), topStone = rules.rows<GStoneLevelConfig>().Max(row => row.level);
        var signed = rules.rows<GActivitySignConfig>().SelectMany(day => day.continueReward.Length == 0 ? day.reward : [.. day.reward, day.continueReward]).ToList();
        rules.each<GAdventureLevelConfig>(row =>
            levels.Find(other => other.level == row.level - 1) is { } below && (below.maxSpriteLevel > row.maxSpriteLevel || below.maxSpriteSpace > row.maxSpriteSpace || below.maxEnhanceLevel > row.maxEnhanceLevel) ? "the three caps never fall"
            : row.maxSpriteLevel > topSprite ? $"maxSpriteLevel: sprites end at level {topSprite}"
            : row.maxEnhanceLevel > topStone ? $"maxEnhanceLevel: stones end at level {topStone}"
            : row.level == 1 && (row.maxSpriteLevel < 2 || row.maxSpriteSpace < 30) ? "level 1 allows sprite level 2 and 30 sprites"
            : row.minDispatchLevel > row.level ? "minDispatchLevel: is above the level"
            : signed.Find(reward => !row.signResNumArr.Any(amount => amount[0] == reward[0] && amount[1] == reward[1])) is { } missing ? $"signResNumArr: has no amount for {missing[0]}/{missing[1]}, which blocks that day of the sign-in"
            : null);
    }
}
