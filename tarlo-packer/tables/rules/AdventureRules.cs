using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private const int _tutorial = 999, _areas = 5, _markersOfArea = 6;

    private static void checkAdventure(Rules rules)
    {
        var places = rules.rows<GAdventurePlaceConfig>().ToList();
        rules.each<GAdventureAreaConfig>(area =>
            area.key <= _areas && area.attributeType != area.key ? "areas 1 to 5 have the number of their element"
            : area.key <= _areas && places.Count(place => place.area == area.key) < 2 ? "needs two places or more"
            : area.key <= _areas && openSpecies(rules, area.key).Except(places.Where(place => place.area == area.key).SelectMany(place => place.spriteId)).Any() ? "its places must hold all open species of the element, since the player's wish is chosen from them"
            : null);
        rules.each<GAdventurePlaceConfig>(place =>
            place.key != _tutorial && (place.key / 100 != place.area || place.key % 100 is < 1 or > _markersOfArea) ? "the id is area × 100 + 1 to 6, like the markers on the map"
            : place.blessingWeight.Select(bless => bless[0]).Distinct().Count() != 3 ? "needs three different elements"
            : null);

        var rooms = rules.rows<GAdventureRoomConfig>().ToList();
        rules.table<GAdventureRoomConfig>(rooms[0].type == EnumAdventureRoomType.init, "room 1 is the way in (type 0)");
        rules.table<GAdventurePlaceSizeConfig>(rules.rows<GAdventurePlaceSizeConfig>().Select(row => row.key).SequenceEqual([AdventurePlaceSize.small, AdventurePlaceSize.mid, AdventurePlaceSize.big]), "needs the sizes 1 to 3");
        rules.each<GAdventurePlaceSizeConfig>(size =>
            rooms.Find(room => room.id == size.roomNum)?.type != EnumAdventureRoomType.leader ? "must end with a leader's room"
            : size.key > AdventurePlaceSize.small && size.finishCount <= 0 ? "needs a finishCount"
            : size.power > GConstant.maxPowrCount ? "costs more energy than a player can have"
            : null);

        var levels = rules.rows<GAdventureLevelConfig>().ToList();
        rules.table<GAdventureLevelConfig>(levels.Zip(levels.Skip(1)).All(pair => pair.First.maxSpriteLevel <= pair.Second.maxSpriteLevel && pair.First.maxSpriteSpace <= pair.Second.maxSpriteSpace && pair.First.maxEnhanceLevel <= pair.Second.maxEnhanceLevel), "the three caps never fall");
        rules.table<GAdventureLevelConfig>(levels[0].maxSpriteLevel >= 2 && levels[0].maxSpriteSpace >= 30, "level 1 allows sprite level 2 and 30 sprites");
        var signed = rules.rows<GActivitySignConfig>().SelectMany(day => day.continueReward.Length == 0 ? day.reward : [.. day.reward, day.continueReward]).ToList();
        rules.each<GAdventureLevelConfig>(row =>
            row.minDispatchLevel > row.level ? "minDispatchLevel is above the level"
            : signed.Find(reward => !row.signResNumArr.Any(amount => amount[0] == reward[0] && amount[1] == reward[1])) is { } missing ? $"signResNumArr has no amount for [{missing[0]}, {missing[1]}], which blocks that day"
            : null);

        var blessings = rules.rows<GAdventureBlessingConfig>().ToList();
        rules.table<GAdventureBlessingConfig>(blessings[0] is { key: 1, effectType: EnumBlessingEffectType.cure, attributeId: GAttributeType.Hp }, "blessing 1 heals: it is always the middle card");
        for (int attribute = GAttributeType.Speed; attribute <= GAttributeType.Toughness; attribute++)
            rules.table<GAdventureBlessingConfig>(blessings.Exists(row => row.attributeId == attribute && row.weight > 0 && row.refreshWeight > 0), $"no blessing raises attribute {attribute}");

        int species = rules.rows<GSpriteInfoConfig>().Count(row => row.isOpen == 1);
        rules.table<GTowerConfig>(rules.rows<GTowerConfig>().Count() == GConstant.maxTowerFloor, "needs a row for each floor up to maxTowerFloor");
        rules.each<GTowerConfig>(floor => floor.roomNum * 3 <= species, $"asks for more species than the {species} that a player can own");
    }

    private static IEnumerable<int> openSpecies(Rules rules, int element) =>
        rules.rows<GSpriteInfoConfig>().Where(row => row.isOpen == 1 && row.likeElement == element).Select(row => row.id);
}
