namespace TarloSystem;

/// <summary>The player's sprites: everything that adds, changes or releases them.</summary>
public partial class SpriteSystem : BaseSystem<SDSpriteData>
{
    public override void onRegist()
    {
        base.onRegist();
        SpriteSystemUtils.initElementSpriteSeed();
        SpriteSystemUtils.initSpriteData();
        SpriteSystemUtils.initSpriteEggBaseCount();
    }

    [BindSysEvent]
    private void onSpriteSelect(EventSpriteSelectData evt) => SpriteSystemUtils.onSpriteSelect(evt.spriteSerialId);

    [BindSysEvent]
    private void onSelectNewSprite(EventSelectNewSpriteData evt)
    {
        if (SpriteSystemUtils.getSpriteDataBySerialId(evt.spriteSerialID) is { newSprite: true } sprite)
            sprite.newSprite = false;
    }

    [BindSysEvent]
    private void onAddSprite(EventAddSpriteData evt)
    {
        if (evt.spriteData != null)
            SpriteSystemUtils.addSprite(evt.spriteData);
    }

    [BindSysEvent]
    private void onSpriteLock(EventSpriteLockData evt)
    {
        if (SpriteSystemUtils.getSelectedSprite() is { } sprite)
            sprite.isLock = evt.isLock;
    }

    /// <summary>A video exchanges a sprite that has just hatched.</summary>
    [BindSysEvent]
    private void onRefreshSpriteByAd(EventRefreshSpriteByAdData evt)
    {
        // Whoever has gone meanwhile brings nobody else.
        if (evt.spriteData == null || SpriteSystemUtils.getSpriteDataBySerialId(evt.spriteData.serialID) == null)
            Ctrl.errorLog("[SpriteSystem.onRefreshSpriteByAd] 观看广告重新随机精灵失败！精灵不存在!");
        else if (evt.newSpriteData == null)
            Ctrl.errorLog("[SpriteSystem.onRefreshSpriteByAd] 观看广告重新随机精灵失败！新的精灵不存在!");
        else
        {
            SpriteSystemUtils.removeSprite(evt.spriteData.serialID);
            EventAddSpriteData.create(evt.newSpriteData).dispatch();
        }
    }

    // ---- growth ----

    [BindSysEvent]
    private void onSpriteUpgrade(EventSpriteUpgradeData evt)
    {
        if (SpriteSystemUtils.getSpriteDataBySerialId(evt.spriteSerialId) is not { } sprite || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config
            || GSpriteLevelUpConfig.getG(sprite.level) is not { } row)
            return;
        SList<ResData> costs = SpriteSystemUtils.getSpriteUpgradeRes(config, row);
        foreach (ResData cost in costs)
            if (!ResUtils.isResDataEnough(cost))
            {
                Ctrl.errorLog("[SpriteSystem.onSpriteUpgrade] 精灵升级失败！资源不足：resID:" + cost.resID + " resCount:" + cost.count);
                return;
            }
        EventUseResData.create(costs).dispatch();
        SpriteSystemUtils.onSpriteUpgrade(evt.spriteSerialId, evt.promote);
    }

    [BindSysEvent]
    private void onSpriteTalentPromote(EventSpriteTalentPromoteData evt)
    {
        if (evt.spriteData != null && evt.infoData != null)
            SpriteSystemUtils.onSpriteTalentPromote(evt.spriteData, evt.infoData);
    }

    /// <summary>Choosing a talent concerns the screens only.</summary>
    [BindSysEvent]
    private void onSpriteTalentSelect(EventSpriteTalentSelectData evt) { }

    [BindSysEvent]
    private void onSpriteTalentRecreate(EventSpriteTalentRecreateData evt) => SpriteSystemUtils.spriteTalentRecreate(evt);

    /// <summary>The player has chosen between the old talents and the re-rolled ones.</summary>
    [BindSysEvent]
    private void onSpriteTalentRecreateFinish(EventSpriteTalentRecreateFinishData evt)
    {
        if (evt.newTalentData != null && SpriteSystemUtils.getSpriteDataBySerialId(evt.spriteSerialId) is { } sprite)
            (sprite.talentData, sprite.offeredTalents) = (evt.newTalentData, null);
    }

    [BindSysEvent]
    private void onSpritePromotion(EventSpritePromotionData evt) => SpriteSystemUtils.spritePromotion(evt.spriteSerialId);

    /// <summary>The sprite's half of setting and removing a stone; the bag does the stone's.</summary>
    [BindSysEvent]
    private void onStoneInlay(EventStoneInlayData evt)
    {
        if (evt.shape == 0 || SpriteSystemUtils.getSpriteDataBySerialId(evt.spriteSerialId) is not { } sprite)
            return;
        if (!evt.inlay)
            sprite.stoneDict.remove(evt.shape);
        else if (BagSystemUtils.getStoneDataBySerialId(evt.stoneSerialId) != null)
            sprite.stoneDict.put(evt.shape, evt.stoneSerialId);
    }

    // ---- release ----

    [BindSysEvent]
    private void onSpriteRelease(EventSpriteReleaseData evt)
    {
        var sprites = new SList<long>();
        sprites.add(evt.spriteSerialId);
        spriteRelease(sprites, evt.eleType, false);
    }

    /// <summary>Releases all unlocked, idle sprites of some rarities, the lowest-ranked first.</summary>
    [BindSysEvent]
    private void onSpriteBatchRelease(EventSpriteBatchReleaseData evt)
    {
        SList<long> chosen = SpriteSystemUtils.getBatchRelease(evt.eleType, evt.qualityList);
        if (!chosen.isEmpty())
            PvpSystemUtils.batchRemoveSpriteSerialId(spriteRelease(chosen, evt.eleType, true));
    }

    /// <summary>Answers the sprites that really went: the rule may keep some.</summary>
    private static SList<long> spriteRelease(SList<long> serialIds, int eleType, bool showReward)
    {
        var rewards = new SList<RewardData>();
        var released = new SList<long>();
        foreach (long id in serialIds)
        {
            if (!SpriteSystemUtils.canRelease(id) || SpriteSystemUtils.getSpriteDataBySerialId(id) is not { } sprite
                || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
                continue;
            takeOutStones(sprite, config);
            SpriteSystemUtils.onSpriteRelease(id, eleType);
            released.add(id);
            BISpriteReleaseData.create(config.name, sprite.rare).sendAndDispose();
            rewards.addAll(SpriteSystemUtils.getSpriteReleaseRes(sprite));
        }
        rewards = UserSystemUtils.formatRewardList(rewards);
        UserSystemUtils.sendReward(rewards, showReward && !rewards.isEmpty() ? EnumSendRewardType.spriteBatchRelease : EnumSendRewardType.normal);
        if (SpriteSystemUtils.getSelectedSprite() is { newSprite: true } selected)
        {
            selected.newSprite = false;
            EventSelectNewSpriteData.create(selected.serialID).dispatch();
        }
        return released;
    }

    private static void takeOutStones(SpriteData sprite, GSpriteInfoConfig config)
    {
        foreach (int shape in config.stoneShape)
        {
            if (!sprite.stoneDict.contains(shape))
                continue;
            var inlay = EventStoneInlayData.create();
            (inlay.shape, inlay.stoneSerialId, inlay.spriteSerialId) = (shape, sprite.stoneDict.get(shape), sprite.serialID);
            inlay.dispatch();
        }
    }
}
