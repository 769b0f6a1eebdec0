using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private static void checkBag(Rules rules)
    {
        var resources = rules.rows<GResConfig>().ToList();
        int lastEgg = resources.Where(row => row.type == EnumResType.eleSpriteEgg).Max(row => row.order);
        rules.table<GResConfig>(resources.Where(row => row.type != EnumResType.eleSpriteEgg).All(row => row.order > lastEgg), "eggs must come first in the bag: the tutorial taps the first cell");
        rules.each<GResConfig>(row => row.getWayDescribe.Length > 0, "needs a line that tells where to get it");

        var kinds = rules.rows<GStoneConfig>().ToList();
        rules.each<GStoneConfig>(row => row.shape.Distinct().Count() >= 2, "needs two shapes, or its set bonus can't be reached");
        rules.each<GStoneShapeConfig>(shape => kinds.Exists(kind => kind.shape.Contains(shape.id)), "no kind of stone has this shape");
        rules.table<GStoneShapeConfig>(rules.rows<GStoneShapeConfig>().Select(row => row.type).Distinct().Count() == 2, "needs shapes for attack and shapes for life");
        rules.table<GStoneConfig>(kinds.Select(kind => kind.abilityId).Distinct().Count() == kinds.Count, "each kind needs a set bonus of its own");

        var qualities = rules.rows<GStoneQualityConfig>().ToList();
        rules.table<GStoneQualityConfig>(qualities.Zip(qualities.Skip(1)).All(pair => pair.First.maxEnhanceLevel < pair.Second.maxEnhanceLevel), "maxEnhanceLevel must rise");
        rules.table<GStoneLevelConfig>(rules.rows<GStoneLevelConfig>().Max(row => row.level) >= qualities.Max(row => row.maxEnhanceLevel), "must reach the highest maxEnhanceLevel");
        rules.each<GStoneLevelConfig>(row => row.splitPieceNum.All(pieces => pieces.Skip(1).Sum() > 0), "every quality must yield something when it is split");
    }
}
