using System.Text;

namespace TarloSystem;

// How sprites come into being. All draws go over seeds in the save, in a fixed number and order:
// a save decides what its eggs will hatch.
public static partial class SpriteSystemUtils
{
    private const int _talentSlots = 6;

    private static readonly int[] _rares = [GRareType.D, GRareType.C, GRareType.B, GRareType.A, GRareType.S, GRareType.SS, GRareType.SSS];

    public static void initElementSpriteSeed()
    {
        for (int element = 1; element < GElementType.size; element++)
            save.elementSpriteSeed[element] = (uint)(element * DateControl.getServerTimeMillis());
    }

    /// <summary>Gives a new player the first sprites.</summary>
    public static void initSpriteData()
    {
        save.spriteData ??= new SMap<long, SpriteData>();
        foreach (int id in GConstant.baseSpriteArr)
        {
            ref uint seed = ref save.elementSpriteSeed[GSpriteInfoConfig.getG(id)!.likeElement];
            uint before = seed;
            SpriteData sprite = createSpriteData(id, true, ref seed, GRareType.D);
            setSeeds(sprite, before);
            addSprite(sprite);
            sprite.newSprite = false;
        }
        if (!save.spriteSerialIdList.isEmpty())
            save.selectSpriteSerialId = getSpriteSerialIdListByEle(0)[0];
    }

    private static void setSeeds(SpriteData sprite, uint seed) => sprite.spriteSeed = sprite.spriteTalentRecreateSeed = sprite.spritePromotionSeed = seed;

    /// <param name="initSprite">Exactly one talent instead of the rarity's number.</param>
    /// <param name="rareType">0 draws the rarity.</param>
    public static SpriteData createSpriteData(int spriteId, bool initSprite, ref uint seed, int rareType)
    {
        var sprite = new SpriteData { spriteCfgId = spriteId, rare = rareType == 0 ? getRandomSpriteRare(ref seed) : rareType };
        initSpriteTalentData(sprite, initSprite ? 1 : GRareTypeConfig.getG(sprite.rare)?.talentNum ?? 1, ref seed);
        showInfo(sprite);
        return sprite;
    }

    /// <summary>A sprite as it hatches from an element's egg; null when that element has no kind left to hatch.</summary>
    /// <param name="rare">0 draws the rarity.</param>
    public static SpriteData? createSpriteData(int elementType, int rare, SList<int>? excludeSpriteIDList)
    {
        SList<int> kinds = getOpenSprites(elementType);
        foreach (int id in excludeSpriteIDList ?? [])
            kinds.removeObj(id);
        if (kinds.isEmpty())
            return null;
        ref uint seed = ref save.elementSpriteSeed[elementType];
        uint before = seed;
        int wished = AdventureSystemUtils.getAdventureAreaData(elementType)?.hopeSpriteId ?? 0;
        SList<DIntData> weights = CommonUtils.getElementWeight(kinds, wished, CommonUtils.toHundredths(GConstant.spriteWishRate));
        int kind = new GRandomWeightTool(weights.toArray()).random(ref seed);
        SpriteData sprite = createSpriteData(kind, false, ref seed, rare);
        setSeeds(sprite, before);
        return sprite;
    }

    /// <summary>A sprite of a given kind, rarity and level, with as many talents as the rarity's number.</summary>
    public static SpriteData createSpriteData(int configID, int rare, int level)
    {
        uint seed = (uint)MathUtils.randomInt();
        var sprite = new SpriteData { spriteCfgId = configID, level = level, rare = rare };
        setSeeds(sprite, seed);
        initSpriteTalentData(sprite, rare, ref seed);
        return sprite;
    }

    public static bool hasOpenSprite(int elementType) => !getOpenSprites(elementType).isEmpty();

    private static SList<int> getOpenSprites(int elementType)
    {
        var ids = new SList<int>();
        GSpriteInfoConfig.getGDic().forEachValue(row =>
        {
            if (row.likeElement == elementType && row.isOpen == EnumConfigBool.TRUE)
                ids.add(row.id);
        });
        return ids;
    }

    /// <summary>Any kind of the element (0 for all), drawn without a seed.</summary>
    public static int randomSpriteId(int eleType = 0)
    {
        var ids = new SList<int>();
        GSpriteInfoConfig.getGDic().forEachValue(row =>
        {
            if (eleType == 0 || row.likeElement == eleType)
                ids.add(row.id);
        });
        return ids.isEmpty() ? 0 : ids.getRandom();
    }

    public static int getRandomSpriteRare(ref uint seed)
    {
        var weights = new DIntData[_rares.Length];
        for (int i = 0; i < weights.Length; i++)
            weights[i] = DIntData.create(GRareTypeConfig.getG(_rares[i])?.rareWeight ?? 0, _rares[i]);
        return new GRandomWeightTool(weights).random(ref seed);
    }

    public static SList<int> getRareTypeIdList()
    {
        var list = new SList<int>();
        list.addArr(_rares);
        return list;
    }

    // ---- talents ----

    public static void initSpriteTalentData(SpriteData sprite, int num, ref uint seed)
    {
        if (getRandomSpriteTalentId(GSpriteInfoConfig.getG(sprite.spriteCfgId)?.talentArr, num, ref seed) is { } ids)
            sprite.talentData = createTalentData(ids, ref seed);
    }

    /// <summary>Draws once for every entry of the array, however many are wanted.</summary>
    public static SList<int>? getRandomSpriteTalentId(int[]? talentIdArr, int num, ref uint seed)
    {
        if (talentIdArr == null)
            return null;
        var pool = new SList<int>();
        pool.addArr(talentIdArr);
        var result = new SList<int>();
        for (int i = 0; i < talentIdArr.Length; i++)
        {
            int position = LGCRandom.random(0, pool.size(), ref seed);
            if (i < num)
                result.add(pool.remove(position));
        }
        return result;
    }

    /// <summary>Talents with drawn levels for at most six ids. Empty slots draw too, so that the seed moves on alike.</summary>
    public static TalentData createTalentData(SList<int> idList, ref uint seed)
    {
        var talents = new TalentData();
        for (int i = 0; i < _talentSlots; i++)
        {
            if (i < idList.size())
            {
                int level = getTalentBornLevel(ref seed);
                addTalent(talents, new TalentInfoData { cfgId = idList[i], level = level, bornLevel = level });
            }
            else
                LGCRandom.random(1, 4, ref seed);
        }
        return talents;
    }

    private static void addTalent(TalentData talents, TalentInfoData talent)
    {
        talents.talentDict.put(talent.serialID, talent);
        talents.talentSerialIdList.add(talent.serialID);
    }

    public static int getTalentBornLevel(ref uint seed) => CommonUtils.gRandomWeight(GConstant.spriteTaneltLevelWeight, ref seed) + 1;

    public static void showInfo(SpriteData sprite)
    {
        var text = new StringBuilder("生成精灵信息:").Append(GSpriteInfoConfig.getG(sprite.spriteCfgId)?.name).Append("（点击查看详情） \n");
        foreach (TalentInfoData talent in sprite.talentData.talentDict)
            text.Append($"<color=#ff0000>{GSpriteTalentConfig.getG(talent.cfgId)?.name}</color> : <color=#00ff00>{talent.bornLevel}</color>\t");
        Ctrl.log(text.ToString());
    }
}
