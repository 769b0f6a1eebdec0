namespace TarloSystem;

// Monsters are sprites that grow by rules of their own.
public static partial class SpriteSystemUtils
{
    private const int _rowLevels = 10;

    /// <summary>The values of a monster; also rolls its rarity and talents into the battle record.</summary>
    public static AttributePackage createMonsterAttributePackageData(DYBattleUnitData unit, int level, AdventureSpriteData record)
    {
        GSpriteInfoConfig config = GSpriteInfoConfig.getG(unit.cfgID)!;
        int[] scope = GEnemyTypeConfig.getG(unit.enemyType)!.rareScope;
        // The drawn rarity only says how many talents there are; that number is then the monster's rarity.
        int talentNum = GRareTypeConfig.getG(MathUtils.randomRange2(scope[0], scope[1]))!.talentNum;
        GRareTypeConfig rare = GRareTypeConfig.getG(talentNum)!;
        record.spriteRare = rare.id;

        var package = new AttributePackage();
        (float hp, float atk) = sumGrowth(config, level);
        hp = config.hp + rare.spriteGrowRate * hp;
        package.addAttribute(GAttributeType.Hp, hp);
        package.addAttribute(GAttributeType.Vit, hp);
        package.addAttribute(GAttributeType.Atk, config.atk + rare.spriteGrowRate * atk);
        add(package, getMonsterSecondAttr(config, level));

        record.talentData = createTalentData(BattleSystemUtils.getRandomNoRepeat(config.talentArr, talentNum));
        foreach (TalentInfoData talent in record.talentData.talentDict)
            if (isSpecialTalent(talent))
                record.specialTalentDict.put(talent.serialID, talent);
            else if (getTalentAttribute(talent) is { } row)
                package.addAttribute((int)row[0], row[1]);
        return package;
    }

    private static (float hp, float atk) sumGrowth(GSpriteInfoConfig config, int level)
    {
        float hp = 0, atk = 0, bound = 0;
        for (int i = 0; i < config.attributeUp.Length && level > 1; i++)
        {
            float[] row = config.attributeUp[i];
            bool isLast = row[0] >= level;
            // Nobody grows into level 1, so the first row counts one level less.
            float levels = isLast ? level - (i == 0 ? 1 : bound) : i == 0 ? _rowLevels - 1 : _rowLevels;
            hp += levels * row[1];
            atk += levels * row[2];
            bound = row[0];
            if (isLast)
                break;
        }
        return (hp, atk);
    }

    private static SMap<int, AttributeItemData> getMonsterSecondAttr(GSpriteInfoConfig config, int level)
    {
        SMap<int, AttributeItemData> attributes = getSecondAttr(config);
        int promotions = 0;
        for (int l = 1; l <= level && promotions < config.secondaryAttributeUp.Length; l++)
            if (GSpriteLevelUpConfig.getG(l)?.isPromote == _promotionLevel)
            {
                float[] row = config.secondaryAttributeUp[promotions++];
                if (attributes.get((int)row[0]) is { } attribute)
                    attribute.srcValue += row[1];
            }
        return attributes;
    }

    /// <summary>A monster's talents: any level but the highest.</summary>
    public static TalentData createTalentData(SList<int> talentIds)
    {
        var talents = new TalentData();
        foreach (int id in talentIds)
        {
            int level = Math.Max(1, MathUtils.randomRange2(1, getMaxTalentLevel(id) - 1));
            addTalent(talents, new TalentInfoData { cfgId = id, level = level, bornLevel = level });
        }
        return talents;
    }
}
