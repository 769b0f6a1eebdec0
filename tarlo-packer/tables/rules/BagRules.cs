using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    /// <summary>Resources that code names, with their type.</summary>
    private static readonly (int id, int type)[] _resources =
    [
        (EnumResId.gold, EnumResType.gold), (EnumResId.diamond, EnumResType.diamond), (EnumResId.energy, EnumResType.power),
        (EnumResId.scroll, EnumResType.scroll), (EnumResId.spriteRecreateScroll, EnumResType.scroll), (EnumResId.adScroll, EnumResType.scroll), (EnumResId.freeAdScroll, EnumResType.scroll),
        (EnumResId.normalStonePiece, EnumResType.dust), (EnumResId.rareStonePiece, EnumResType.dust), (EnumResId.bestStonePiece, EnumResType.dust), (EnumResId.spriteHeart, EnumResType.res),
    ];

    private static void checkBag(Rules rules)
    {
        foreach (var (id, type) in _resources)
            rules.table<GResConfig>(() => GResConfig.getG(id)?.type == type, $"the game needs the resource {id} of type {type}");
        for (int element = 1; element < GElementType.size; element++)
        {
            int own = element;
            rules.table<GResConfig>(() => GResConfig.getG(40000 + own) is { type: EnumResType.essence } essence && essence.param == own, $"needs the essence {40000 + own} with the param {own}");
            rules.table<GResConfig>(() => GResConfig.getG(50000 + own) is { type: EnumResType.anima } anima && anima.param == own * 1000 + 1, $"needs the anima {50000 + own} with the param {own * 1000 + 1}");
            rules.table<GResConfig>(() => GResConfig.getG(80000 + own) is { type: EnumResType.eleSpriteEgg } egg && egg.param == own, $"needs the egg {80000 + own} with the param {own}");
        }
        int lastEgg = rules.rows<GResConfig>().Where(row => row.type == EnumResType.eleSpriteEgg).Max(row => row.order);
        rules.each<GResConfig>(row => row.type == EnumResType.eleSpriteEgg || row.order > lastEgg, "order: eggs come first in the bag, because the tutorial taps the first cell");
        rules.ids<GResQualityTypeConfig>(GGResQualityType.size);
        rules.table<GItemConfig>(() => GItemConfig.getG(1) != null, "needs the item 1");
        rules.each<GItemConfig>(row => row.type switch
        {
            1 or 2 => GElementTypeConfig.getG(row.param) != null,
            3 => GStoneShapeConfig.getG(row.param) != null,
            _ => true,
        }, "param: types 1 and 2 need an element, type 3 a shape");
        checkSources(rules);
        checkStones(rules);
    }

    /// <summary>The board of a resource sends the player to each place that has it, and to no other. A line may name several.</summary>
    private static void checkSources(Rules rules)
    {
        var sources = new (string way, IEnumerable<int> given)[]
        {
            ("宝库塔", rules.rows<GTowerConfig>().SelectMany(floor => floor.rewardArr).Where(reward => reward[0] == EnumRewardType.res).Select(reward => reward[1])),
            ("杂货店", rules.rows<GShopWaresConfig>().Where(ware => ware.type == EnumSaleItemType.res).Select(ware => ware.param)),
            ("派遣", rules.rows<GDispatchGridResConfig>().SelectMany(drop => drop.resInfoArr).Select(reward => reward[1])),
            ("签到", rules.rows<GActivitySignConfig>().SelectMany(day => day.continueReward.Length == 0 ? day.reward : [.. day.reward, day.continueReward]).Select(reward => reward[1])),
            ("决胜岛", rules.rows<GIslandGiftConfig>().SelectMany(gift => gift.giftInfoArr).Select(reward => reward[0])),
            ("成就", rules.rows<GAchievementConfig>().Select(row => row.reward).Concat(rules.rows<GAchievementTabConfig>().Select(page => page.reward)).Where(reward => reward[0] == EnumRewardType.res).Select(reward => reward[1])),
        };
        rules.each<GResConfig>(row =>
        {
            string[] named = [.. row.getWayDescribe.SelectMany(line => line.Split('、'))];
            return Array.Find(sources, source => named.Contains(source.way) != source.given.Contains(row.key)) is not { way: not null } wrong ? null
                : named.Contains(wrong.way) ? $"getWayDescribe: \"{wrong.way}\" doesn't give it" : $"getWayDescribe: \"{wrong.way}\" gives it, too";
        });
        var items = rules.rows<GTowerConfig>().SelectMany(floor => floor.rewardArr).Concat(rules.rows<GAchievementConfig>().Select(row => row.reward))
            .Where(reward => reward[0] == EnumRewardType.item).Select(reward => reward[1])
            .Concat(rules.rows<GShopWaresConfig>().Where(ware => ware.type == EnumSaleItemType.item).Select(ware => ware.param)).ToHashSet();
        rules.each<GItemConfig>(row => items.Contains(row.key), "can be had nowhere");
    }

    private static void checkStones(Rules rules)
    {
        var kinds = rules.rows<GStoneConfig>().ToList();
        rules.each<GStoneConfig>(row =>
            row.shape.Distinct().Count() < 2 ? "shape: needs two, or the set bonus can't be reached"
            : kinds.Count(kind => kind.abilityId == row.abilityId) > 1 ? "abilityId: each kind needs a set bonus of its own"
            : null);
        rules.each<GStoneShapeConfig>(shape => kinds.Exists(kind => kind.shape.Contains(shape.id)), "no kind of stone has this shape");
        rules.table<GStoneShapeConfig>(() => rules.rows<GStoneShapeConfig>().Select(row => row.type).Distinct().Count() == 2, "needs shapes for attack and shapes for life");

        rules.ids<GStoneQualityConfig>(GStoneQuality.size);
        var qualities = rules.rows<GStoneQualityConfig>().ToList();
        rules.each<GStoneQualityConfig>(row =>
            !isColor(row.color, "") ? "color: is a colour without \"#\", like FFDB7E"
            : qualities.Exists(other => other.id < row.id && other.maxEnhanceLevel >= row.maxEnhanceLevel) ? "maxEnhanceLevel: must rise"
            : null);
        int top = qualities.Max(row => row.maxEnhanceLevel);
        rules.table<GStoneLevelConfig>(() => rules.rows<GStoneLevelConfig>().Max(row => row.level) >= top, $"must reach the highest maxEnhanceLevel, {top}");
        rules.each<GStoneLevelConfig>(row => row.splitPieceNum.All(pieces => pieces.Skip(1).Sum() > 0), "splitPieceNum: every quality must yield something, or a split only takes the stones off");
    }
}
