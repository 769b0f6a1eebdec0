namespace TarloSystem;

/// <summary>Makes the records that fight: copies of sprites, and monsters.</summary>
public static class AdventureSpriteDataUtils
{
    /// <summary>The fighting copy of a sprite. Its place, element and stone abilities come with the battle.</summary>
    public static AdventureSpriteData createAdventureSpriteDataBySpriteData(SpriteData spriteData, AdvSpriteDataInfo? info)
    {
        var record = new AdventureSpriteData
        {
            spriteCfgId = spriteData.spriteCfgId,
            spriteLevel = spriteData.level,
            spriteRare = spriteData.rare,
            spriteSerialID = spriteData.serialID,
            talentData = spriteData.talentData,
            skillCfgIDList = GSpriteInfoConfig.getG(spriteData.spriteCfgId)?.skillArr,
        };
        foreach (long id in spriteData.talentData.talentSerialIdList)
            if (spriteData.talentData.talentDict.get(id) is { } talent && SpriteSystemUtils.isSpecialTalent(talent))
            {
                TalentInfoData copy = talent.deepCopy();
                record.specialTalentDict.put(copy.serialID, copy);
            }
        AttributePackage package = SpriteSystemUtils.createPlayerAttriutePackageData(spriteData);
        if (info?.mode == EnumBattleModeType.pvp)
            addReceivedStones(record, package, info.vimSerialID);
        else
            record.stoneDict = SpriteSystemUtils.getStoneDataDict(spriteData);
        copyAttributes(package, record);
        record.hp = record.maxHp = package[GAttributeType.Hp];
        return record;
    }

    /// <summary>In a duel both players' stones come with the sprites' profile.</summary>
    private static void addReceivedStones(AdventureSpriteData record, AttributePackage package, long vimSerialID)
    {
        foreach (PvpStoneData stone in DYPvpData.shareData.stoneDataDict.get(vimSerialID) ?? [])
        {
            if (stone.mainAttribute != null)
                package.addAttribute(stone.mainAttribute.tag, stone.mainAttribute.srcValue);
            foreach (AttributeItemData attribute in stone.secondAttrPackage)
                package.addAttribute(attribute.tag, attribute.srcValue);
            record.stoneDict.put(stone.shape, new StoneData
            {
                stoneCfgId = stone.stoneId,
                level = stone.level,
                shape = stone.shape,
                quality = stone.quality,
                mainAttribute = stone.mainAttribute,
                secondAttrPackage = stone.secondAttrPackage,
                secondAttrList = stone.secondAttrList,
            });
        }
    }

    /// <summary>
    /// Writes a package's values into a record. Attributes that raise others stay out: their effect is in those values
    /// already, and the next package made from the record would add it again.
    /// </summary>
    public static void copyAttributes(AttributePackage package, AdventureSpriteData record) => package.forEach((type, value) =>
    {
        if (!AttributePackage.raisesOthers(type))
            record.attrPacks.put(type, new AttributeItemData { tag = type, srcValue = value });
    });

    /// <param name="attrGainArr">Factors for the main and for the secondary attributes.</param>
    public static AdventureSpriteData createMonsterAdventureSpriteData(int cfgID, int enemyType, int level, float[] attrGainArr)
    {
        var record = new AdventureSpriteData { spriteCfgId = cfgID, spriteLevel = level, enemyType = enemyType, element = GSpriteInfoConfig.getG(cfgID)!.likeElement };
        record.spriteSerialID = record.serialID;
        var unit = DYBattleUnitData.create();
        (unit.cfgID, unit.enemyType) = (cfgID, enemyType);
        AttributePackage package = SpriteSystemUtils.createMonsterAttributePackageData(unit, level, record);
        unit.dispose();

        GSpriteLevelUpConfig? row = GSpriteLevelUpConfig.atLevel(level);
        foreach (int type in GAttributeConfigEx.baseAttributeArr)
            package.addAction(type, AttributePackage.EnumAttributesAction.MUL, (row?.mainAttributeRate ?? 1) * attrGainArr[0]);
        foreach (int type in GAttributeConfigEx.secondAttributeArr)
            package.addAction(type, AttributePackage.EnumAttributesAction.MUL, attrGainArr[1]);
        addRandomExtras(package, row?.secondAttributeRandCount ?? 0);
        foreach (float[] ratio in GEnemyTypeConfig.getG(enemyType)?.attributeRatioArr ?? [])
            package.addAction((int)ratio[0], AttributePackage.EnumAttributesAction.MUL, ratio[1]);

        copyAttributes(package, record);
        record.hp = package[GAttributeType.Hp];
        record.attrPacks.get(GAttributeType.Vit)!.srcValue = record.hp;
        return record;
    }

    private static void addRandomExtras(AttributePackage package, float count)
    {
        SList<int> types = BattleSystemUtils.getRandomNoRepeat(GAttributeConfigEx.secondAttributeArr, GConstant.enemyAttrAddNum);
        for (int i = 0; i < (int)MathF.Ceiling(count) && !types.isEmpty(); i++)
            package.addAction(BattleSystemUtils.getRandomInList(types), AttributePackage.EnumAttributesAction.ADD, GConstant.enemyAttrAddRange[MathUtils.randomInt(GConstant.enemyAttrAddRange.Length)]);
    }
}
