namespace TarloSystem;

/// <summary>
/// Fits a save to today's tables as soon as it is open, so that whatever it names has a row. What the player owns without one is kept
/// aside and comes back with tables that know it; offers without one are dropped.
/// </summary>
public static partial class SaveFitting
{
    private static PlayerData save => GPlayer.data;

    public static void fit()
    {
        AdventureSystemUtils.addNewAreas();
        bool isRunOver = !isRunKnown(save.adventure.curAreaBattleData);
        if (isRunOver)
            EventExitAdventureData.create(false).dispatch();
        // A battle without its run would keep the player before a dark screen.
        if (!AdventureSystemUtils.checkValiableCurMode(BattleSystemUtils.battleMode))
            BattleSystemUtils.resetBattleMode();
        bringBack();
        (int sprites, int stones, int resources) = (keepSprites(), keepStones(), keepResources());
        fitSprites();
        dropOffers();
        openFunctions();
        tell(sprites, stones, resources, isRunOver);
    }

    // ---- what the player owns ----

    private static void bringBack()
    {
        save.kept.resources.forEachS((id, res) =>
        {
            if (GResConfig.getG(id) == null)
                return;
            save.kept.resources.remove(id);
            ResUtils.onAddRes(res);
        });
        save.kept.stones.forEachS((id, stone) =>
        {
            if (!isKnown(stone))
                return;
            save.kept.stones.remove(id);
            save.bag.stoneDict.add(id, stone);
        });
        save.kept.sprites.forEachS((id, sprite) =>
        {
            if (GSpriteInfoConfig.getG(sprite.spriteCfgId) == null)
                return;
            save.kept.sprites.remove(id);
            SpriteSystemUtils.addSprite(sprite);
            sprite.newSprite = true;
        });
    }

    private static int keepSprites()
    {
        SpriteData[] unknown = [.. save.sprite.spriteData.Where(sprite => GSpriteInfoConfig.getG(sprite.spriteCfgId) == null)];
        foreach (SpriteData sprite in unknown)
        {
            save.kept.sprites.put(sprite.serialID, sprite);
            SpriteSystemUtils.removeSprite(sprite.serialID);
            foreach (int mode in (int[])[EnumBattleModeType.normal, EnumBattleModeType.pvp])
                AdventureSystemUtils.removeAdventureSprite(sprite.serialID, mode);
            DispatchSystemUtils.endWork(sprite.serialID);
            // Its stones are free for others.
            foreach (long stone in sprite.stoneDict)
                BagSystemUtils.getStoneDataBySerialId(stone)?.spriteSerialIdList.removeObj(sprite.serialID);
            sprite.stoneDict.clear();
        }
        SList<long> left = save.sprite.spriteSerialIdList;
        // Nobody can go anywhere with fewer.
        if (unknown.Length > 0 && left.size() < AdventureSystemUtilsTowerMode.TEAM_SIZE)
            SpriteSystemUtils.initSpriteData();
        if (unknown.Any(sprite => sprite.serialID == save.sprite.selectSpriteSerialId))
            save.sprite.selectSpriteSerialId = SpriteSystemUtils.getSpriteSerialIdListByEle(0)[0];
        return unknown.Length;
    }

    private static bool isKnown(StoneData stone) =>
        GStoneConfig.getG(stone.stoneCfgId) != null && GStoneShapeConfig.getG(stone.shape) != null && GStoneQualityConfig.getG(stone.quality) != null;

    private static int keepStones()
    {
        StoneData[] unknown = [.. save.bag.stoneDict.dict.Where(stone => !isKnown(stone))];
        foreach (StoneData stone in unknown)
        {
            save.bag.stoneDict.remove(stone.serialID);
            stone.spriteSerialIdList.clear();
            save.kept.stones.put(stone.serialID, stone);
        }
        return unknown.Length;
    }

    private static int keepResources()
    {
        ResData[] unknown = [.. save.bag.resDict.dict.Where(res => GResConfig.getG(res.resID) == null)];
        foreach (ResData res in unknown)
        {
            save.bag.resDict.remove(res.resID);
            if (save.kept.resources.get(res.resID) is { } held)
                held.count.grow(res.count);
            else
                save.kept.resources.put(res.resID, res);
        }
        return unknown.Length;
    }

    /// <summary>What belongs to a sprite: its stones, its talents, and what it was offered.</summary>
    private static void fitSprites()
    {
        foreach (SpriteData sprite in save.sprite.spriteData)
        {
            GSpriteInfoConfig species = GSpriteInfoConfig.getG(sprite.spriteCfgId)!;
            sprite.stoneDict.forEachS((shape, id) =>
            {
                StoneData? stone = BagSystemUtils.getStoneDataBySerialId(id);
                if (stone != null && species.stoneShape.Contains(shape))
                    return;
                sprite.stoneDict.remove(shape);
                stone?.spriteSerialIdList.removeObj(sprite.serialID);
            });
            SpriteSystemUtils.replaceLostTalents(sprite.talentData, species);
            if (sprite.offeredTalents != null)
                SpriteSystemUtils.replaceLostTalents(sprite.offeredTalents, species);
        }
    }

    // ---- what the player is told ----

    private static void tell(int sprites, int stones, int resources, bool isRunOver)
    {
        string things = string.Join("、", new[] { (sprites, "只精灵"), (stones, "颗灵石"), (resources, "种材料") }.Where(kind => kind.Item1 > 0).Select(kind => kind.Item1 + kind.Item2));
        if (things.Length > 0)
            EmailSystemUtils.write("替你保管着", things + "在存档里等着", "这个版本的宝库认不出你的" + things + "。\n它们都留在存档里，什么也没有丢，等新版本认得它们，就会自己回来。");
        if (isRunOver)
            EmailSystemUtils.write("冒险提前结束了", "收获都在背包里", "路上有这个版本的宝库认不出的东西。\n精灵们平安回来，路上的收获都放进了背包。");
    }
}
