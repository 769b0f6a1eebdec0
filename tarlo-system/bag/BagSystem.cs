namespace TarloSystem;

/// <summary>The bag: resources, stones and eggs.</summary>
public partial class BagSystem : BaseSystem<SDBagData>
{
    /// <summary>Spends one record, or a list of them, each on its own: whoever pays asks first whether all can be paid.</summary>
    [BindSysEvent]
    private void onUseRes(EventUseResData evt)
    {
        if (evt.resData != null)
            ResUtils.onUseRes(evt.resData);
        else
            foreach (ResData res in evt.resListData ?? [])
                ResUtils.onUseRes(res);
    }

    [BindSysEvent]
    private void onStoneAdd(EventStoneAddData evt)
    {
        if (evt.stoneData != null)
            BagSystemUtils.onStoneAdd(evt.stoneData);
    }

    [BindSysEvent]
    private void onStoneEnhance(EventStoneEnhanceData evt)
    {
        if (evt.stoneData != null)
            BagSystemUtils.onStoneEnhance(evt.stoneData);
    }

    [BindSysEvent]
    private void onStoneFormat(EventStoneFormatData evt)
    {
        saveData.stoneSortType = evt.type;
        BagSystemUtils.onStoneFormat(evt.type);
    }

    /// <summary>The stones' half of setting and removing; the sprite system does the sprite's.</summary>
    [BindSysEvent]
    private void onStoneInlay(EventStoneInlayData evt)
    {
        if (evt.oldStoneSerialId > 0)
            BagSystemUtils.getStoneDataBySerialId(evt.oldStoneSerialId)?.spriteSerialIdList.removeObj(evt.spriteSerialId);
        if (BagSystemUtils.getStoneDataBySerialId(evt.stoneSerialId) is not { } stone)
            return;
        if (!evt.inlay)
            stone.spriteSerialIdList.removeObj(evt.spriteSerialId);
        else if (!stone.spriteSerialIdList.contains(evt.spriteSerialId))
            stone.spriteSerialIdList.add(evt.spriteSerialId);
    }

    /// <summary>Turns stones into pieces. Stones that would give none stay, also in their sprites.</summary>
    [BindSysEvent]
    private void onStoneSplit(EventStoneSplitData evt)
    {
        // The screen's own list may change while the events below run.
        SList<long> ids = evt.stoneSerialIdList?.clone() ?? [];
        SList<RewardData> pieces = BagSystemUtils.getSplitRewards(ids);
        if (pieces.isEmpty())
            return;
        foreach (long id in ids)
            if (BagSystemUtils.getStoneDataBySerialId(id) is { } stone)
                for (int i = stone.spriteSerialIdList.size() - 1; i >= 0; i--)
                    takeOut(stone, stone.spriteSerialIdList[i]);
        UserSystemUtils.sendReward(pieces);
        BagSystemUtils.onStoneSplit(ids);
    }

    private static void takeOut(StoneData stone, long spriteId)
    {
        var inlay = EventStoneInlayData.create();
        (inlay.shape, inlay.stoneSerialId, inlay.spriteSerialId) = (stone.shape, stone.serialID, spriteId);
        inlay.dispatch();
    }

    /// <summary>Opens an egg. One that isn't there, or whose element has no sprite to hatch, changes nothing.</summary>
    [BindSysEvent]
    private void onOpenSpriteEgg(EventOpenSpriteEggData evt)
    {
        if (GResConfig.getG(evt.spriteEggID) is not { } egg || !ResUtils.isResDataEnough(evt.spriteEggID, 1))
        {
            Ctrl.errorLog("[BagSystem.onOpenSpriteEgg] 精灵蛋数量不足：" + evt.spriteEggID);
            return;
        }
        int element = egg.param;
        bool isFirst = saveData.openEggCount == 0;
        if (!isFirst && !SpriteSystemUtils.hasOpenSprite(element))
        {
            Ctrl.errorLog("[BagSystem.onOpenSpriteEgg] 没有可以孵化的精灵，元素：" + element);
            return;
        }
        saveData.openEggCount++;
        SpriteSystemUtils.addSpriteEggBaseCount(element);
        SpriteData sprite = isFirst
            ? SpriteSystemUtils.createSpriteData(GConstant.firstOpenEggSpriteId, GConstant.firstOpenEggRare, 1)
            : ItemUtils.randomElementSprite(element, SpriteSystemUtils.isGetSpriteEggBaseCount(element))!;
        if (sprite.rare > GRareType.A)
        {
            SpriteSystemUtils.resetSpriteEggBaseCount(element, sprite.rare);
            evt.randomSpriteData = createAlternative(sprite);
        }
        EventAddSpriteData.create(sprite).dispatch();
        evt.resultSpriteData = sprite;
        EventUseResData.create(new ResData(evt.spriteEggID, 1, EnumResType.eleSpriteEgg)).dispatch();
        if (sprite.rare is GRareType.A or GRareType.S or GRareType.SS)
            AchievementSystemUtils.updateAchievement(GAchievementType.SpriteClassA + sprite.rare - GRareType.A, [1]);
    }

    /// <summary>Another kind of the same element and rarity, which a video exchanges for the one hatched.</summary>
    private static SpriteData? createAlternative(SpriteData sprite)
    {
        var exclude = new SList<int>();
        exclude.add(sprite.spriteCfgId);
        return SpriteSystemUtils.createSpriteData(GSpriteInfoConfig.getG(sprite.spriteCfgId)!.likeElement, sprite.rare, exclude);
    }
}
