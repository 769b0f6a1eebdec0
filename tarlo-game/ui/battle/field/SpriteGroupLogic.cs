using Battle;
using Tarlo.Host;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>
/// The field on which the cards of both sides stand: three rows each, the front ones next to the middle. It finds and places cards
/// and tells them what the battle's messages say. Messages name a unit by its id in the battle.
/// </summary>
public partial class SpriteGroupLogic
{
    public const int ROWS = 3;

    /// <summary>Refreshes what the monsters plan.</summary>
    internal Action? spriteDeadAction, spriteMoveAction;

    public override void onShow()
    {
        base.onShow();
        model.mask.sortingOrder = EnumShowUnitLayerLevel.mask * ItemUnitLogic.LAYER;
    }

    /// <summary>Follows the battle's speed.</summary>
    public void refreshShow()
    {
        GFGUIUtils.transitionAddBattleSpeedUp(model.showMask);
        foreach (ItemUnitLogic card in cards())
            card.refreshShow();
    }

    // ---- places ----

    /// <summary>A row's height; a fraction lies between two rows.</summary>
    public float getUnitTargetPosY(float row, int faction)
    {
        float fromMiddle = AreaSize.factionDis / 2 + (row - 1) * AreaSize.rowInterval;
        return model.height / 2 + (faction == EnumUnitFaction.monster ? -fromMiddle : fromMiddle);
    }

    /// <summary>The middle of a card; a card is two columns wide.</summary>
    public Vector2 getPositionByCoor(int faction, float row, float column) =>
        new(model.width / 2 + (column - BattleDriver.centerColNum) * AreaSize.itemWidth / 2, getUnitTargetPosY(row, faction));

    private Vector2 getPositionOf(ItemUnitLogic card)
    {
        Vector2 coor = card.getCoor();
        return getPositionByCoor(card.getfaction(), coor.x, coor.y);
    }

    // ---- cards ----

    /// <summary>In a list of their own: cards come and go while they are walked.</summary>
    private List<ItemUnitLogic> cards()
    {
        var found = new List<ItemUnitLogic>();
        foreach (UIObject child in model.children)
            if (child is ItemUnit card)
                found.Add(card.logic);
        return found;
    }

    public void initUnits(ItemUnit card)
    {
        model.addChild(card);
        card.logic.updateHp(0, 0, true);
    }

    /// <summary>By the unit's id in the battle.</summary>
    public ItemUnitLogic? getItemUnitBySpriteID(long serialID) => cards().Find(card => card.getBattleUnitSerialID() == serialID);

    /// <summary>By the sprite's id in its run, floor or duel.</summary>
    public ItemUnitLogic? getItemUnitBySDSerialID(long sdSerialID)
    {
        ItemUnitLogic? card = cards().Find(card => card.getSDSerialID() == sdSerialID);
        if (card == null)
            Ctrl.warnLog("[SpriteGroupLogic.getItemUnitBySDSerialID] 没有找到该精灵Item：" + sdSerialID);
        return card;
    }

    /// <summary>By the one id in a battle and by the other between battles.</summary>
    public ItemUnitLogic? getItemUnitBySerialID(long serialID)
    {
        ItemUnitLogic? card = cards().Find(card => (card.inBattleRoom() ? card.getBattleUnitSerialID() : card.getSDSerialID()) == serialID);
        if (card == null)
            Ctrl.warnLog("[SpriteGroupLogic.getItemUnitBySerialID] 没有找到该精灵Item：" + serialID);
        return card;
    }

    /// <summary>A side's row from right to left.</summary>
    public List<ItemUnitLogic> getAllUnitByRow(int row, int faction)
    {
        List<ItemUnitLogic> found = cards().FindAll(card => card.getRow() == row && card.getfaction() == faction);
        found.Sort(static (a, b) => b.model.x.CompareTo(a.model.x));
        return found;
    }

    /// <summary>Where cards wait that haven't come in yet.</summary>
    public void park(ItemUnitLogic card) => card.model.setXY(model.width, model.height + card.model.height);

    public void hidePlayerSprite()
    {
        for (int row = 1; row <= ROWS; row++)
            getAllUnitByRow(row, EnumUnitFaction.player).ForEach(park);
    }

    /// <summary>Takes away the tower's team while it is still being chosen.</summary>
    public void removeAllPlayerCardInToweInitRoom()
    {
        foreach (ItemUnitLogic card in cards())
            if (card.isTowerInitRoomAndPlayerFaction())
                remove(card);
    }

    internal static void remove(ItemUnitLogic card)
    {
        if (card.IsDisposed())
            return;
        card.model.removeFromParent();
        card.model.Dispose();
    }

    /// <summary>Shows the team as it is between battles.</summary>
    public void resetPlayerInfo()
    {
        foreach (ItemUnitLogic card in cards())
        {
            card.updateVitOutBattleRoom();
            card.clearStateAndBuff();
            card.refreshSpriteElement();
            card.resetComaAnim();
        }
    }

    /// <summary>A blessing heals the team.</summary>
    public void beCureHpInBlessingRoom(AdventureBlessingData blessing)
    {
        if (GAdventureBlessingConfig.getG(blessing.blessingID) is not { effectType: EnumBlessingEffectType.cure } config)
            return;
        foreach (ItemUnitLogic card in cards())
        {
            if (AdventureSystemUtils.getAdventureSpriteByIDWithMode(BattleDriverHandle.getCurMode(), card.getSDSerialID()) is not { } sprite)
                continue;
            card.updateVitOutBattleRoom();
            card.getCure(new DPHResultData { isHitSucess = true, damageValue = config.attributeValue * sprite.maxHp, skillElementType = card.getElement() }, 1);
        }
    }

    /// <summary>The surviving monsters leave the field, the surviving team stays on it.</summary>
    public void onEndBattle()
    {
        foreach (int faction in (ReadOnlySpan<int>)[EnumUnitFaction.monster, EnumUnitFaction.player])
            foreach (BattleUnit unit in BattleDriverHandle.getStillAliveUnitsWithFaction(faction))
            {
                if (getItemUnitBySpriteID(unit.serialID) is not { } card)
                    continue;
                card.endBattle();
                if (faction == EnumUnitFaction.monster)
                    card.model.removeFromParent();
            }
    }

    /// <summary>A turn begins, and all that came before it has been played.</summary>
    public void refreshOnSwitchBattleUnit() => cards().ForEach(static card => card.refreshOnSwitchBattleUnit());

    // ---- what the battle tells ----

    private void forEach(IEnumerable<long>? serialIDs, Action<ItemUnitLogic> action)
    {
        foreach (long id in serialIDs ?? [])
            if (getItemUnitBySpriteID(id) is { } card)
                action(card);
    }

    [BindSysEvent]
    private void onUpdateItemUnitHp(EventUpdateItemUnitHpData evt) => getItemUnitBySpriteID(evt.spriteId)?.updateHp(0, 0, true);

    [BindSysEvent]
    private void onBattleUnitAbnormalChangeEvent(EventBattleUnitAbnormalChangeData evt) =>
        forEach(evt.evtMsg?.unitSerialIDs, static card => card.refreshUnitVisualInfo(UnitVisualChange.none));

    [BindSysEvent]
    private void onBattleUnitBuffChangeEvent(EventBattleUnitBuffChangeData evt)
    {
        int change = evt.evtMsg?.changeType ?? UnitVisualChange.none;
        forEach(evt.evtMsg?.unitSerialIDs, card => card.refreshUnitVisualInfo(change));
    }

    [BindSysEvent]
    private void onUnitRefreshVisualInfoEvent(EventUnitRefreshVisualInfoData evt)
    {
        forEach(evt.evtMsg?.unitSerialIDs, static card =>
        {
            card.refreshComaState();
            card.refreshSpriteElement();
        });
        BattleDriverHandle.getBattleDriver()?.turnMgr.markNextUnit();
    }

    [BindSysEvent]
    private void onBattleRoundBeginEvent(EventBattleRoundBeginData evt) => forEach(evt.shotSequence, static card => card.updateIntention());

    /// <summary>The cards stay as they are until the next round has begun.</summary>
    [BindSysEvent]
    private void onBattleRoundEndEvent(EventBattleRoundEndData evt) { }

    /// <summary>A unit does what was chosen for it.</summary>
    [BindSysEvent]
    private void onUnitExecCmdDataEvent(EventUnitExecCmdDataData evt)
    {
        switch (evt.evtMsg)
        {
            case { execCmdType: EnumUnitOperate.move } move:
                execSpriteChangeRowCmd(move);
                break;
            case { execCmdType: EnumUnitOperate.rest, restCmdData: { } rest } pause:
                execSpriteRestCmd(pause.unitSerialID, rest.reverseVit, pause.duration);
                break;
            case { execCmdType: EnumUnitOperate.spellSkill, skillCmdData: { } skill } cast:
                execSpellSkillCmd(skill, cast.unitSerialID);
                break;
        }
    }

    private void execSpriteRestCmd(long serialID, float value, int duration) => getItemUnitBySpriteID(serialID)?.toRest(duration, value);
}
