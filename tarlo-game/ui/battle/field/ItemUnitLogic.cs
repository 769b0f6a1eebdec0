using Battle;
using Tarlo.Host;

namespace TarloGame;

/// <summary>
/// A card on the field: a unit in a battle, a sprite of the team between battles, or a free place in the tower. It shows what has
/// been played, not what the battle has computed already.
/// </summary>
public partial class ItemUnitLogic
{
    /// <summary>What a level of <see cref="EnumShowUnitLayerLevel"/> lifts.</summary>
    internal const int LAYER = 1000;

    private ItemUnitMetaInfo _metaInfo = new();
    private int curRow, curCol;
    private int _showLevel;
    private Action? _dead;

    /// <summary>The unit that it shows; null between battles.</summary>
    public IBattleUnit? battleUnit { get; private set; }

    /// <summary>It has a place on the field, which decides what it hides. Elsewhere it lies where it was put.</summary>
    private bool _isOnField;

    public void init(ItemUnitMetaInfo metaInfo) => (_metaInfo, _isOnField) = (metaInfo, true);

    public override void onShow()
    {
        base.onShow();
        refreshShow();
        GFGUIUtils.addTouchEffect(model);
        TipsWordLogic.explainHeld(model, getWords, _ =>
        {
            if (isTowerInitRoomAndPlayerFaction())
                onSelectedBtnClick();
            else
                onBgClickEvent();
        });
        model.itemUnitUI.intentionBtn.onTouchBegin.set(onIntentionBtnClick);
        model.itemUnitUI.intentionBtn.onTouchEnd.set(onIntentionBtnLeft);
        // Letting go there isn't a tap on the card.
        model.itemUnitUI.intentionBtn.setClick(static context => context.stopPropagation());
    }

    /// <summary>Follows the battle's speed.</summary>
    public void refreshShow()
    {
        GFGUIUtils.transitionAddBattleSpeedUp(model.target, model.nextFocus, model.hurt, model.recover, model.die, model.focus, model.towerSelect, model.jump);
        ItemUnitUI ui = model.itemUnitUI;
        GFGUIUtils.transitionAddBattleSpeedUp(ui.hurt, ui.crit, ui.coma, ui.change);
        foreach (ItemUnitAbnormal mark in ui.abnormalList.children.OfType<ItemUnitAbnormal>())
            GFGUIUtils.transitionAddBattleSpeedUp(mark.show, mark.change);
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if (!_isOnField)
            return;
        // Nearer rows hide farther ones, and marks at a card's left edge its neighbour there.
        model.sortingOrder = (int)MathF.Abs(model.y) + (int)getCoor().y + _showLevel * LAYER;
        stepBars(delay);
    }

    // ---- what it is ----

    public int getRow() => curRow;
    public int getCol() => curCol;
    public void setRow(int row)
    {
        curRow = row;
        lowerMarks();
    }

    public void setCol(int col) => curCol = col;

    public void setPlace(int row, int col) => (curRow, curCol) = (row, col);

    /// <summary>Its place as (row, column); a battle may be ahead of what is shown.</summary>
    public Vector2 getCoor() => getBattleUnitData() is { } unit ? new Vector2(unit.rowNum, unit.colNum) : new Vector2(curRow, curCol);

    public int getfaction() => _metaInfo.faction;
    public int getCfgID() => _metaInfo.cfgID;
    public long getSDSerialID() => _metaInfo.saveSerialID;
    public bool inBattleRoom() => _metaInfo.inBattleRoom;
    public bool isOpponent => _metaInfo.faction == EnumUnitFaction.monster;

    /// <summary>A place of the tower's team that can still be changed.</summary>
    public bool isTowerInitRoomAndPlayerFaction() => _metaInfo is { mode: EnumBattleModeType.tower, faction: EnumUnitFaction.player, inBattleRoom: false };

    public long getBattleUnitSerialID() => battleUnit?.getSerialID() ?? 0;
    public DYBattleUnitData? getBattleUnitData() => _metaInfo.inBattleRoom ? battleUnit?.getDyUnitData() : null;
    public int getSkillCoolingDown(int skillID) => battleUnit?.getSkillCoolingDown(skillID) ?? -1;

    /// <summary>It acts by itself; an opponent in a duel doesn't.</summary>
    private bool isMonster => isOpponent && _metaInfo.mode != EnumBattleModeType.pvp;

    public GSpriteInfoConfig? getSpriteInfoConfig() => GSpriteInfoConfig.getG(getBattleUnitData()?.cfgID ?? _metaInfo.cfgID);

    public int getElement() => getBattleUnitData()?.element ?? getSpriteInfoConfig()?.likeElement ?? 0;

    private GElementTypeConfig? elementRow => GElementTypeConfig.getG(getElement());

    /// <summary>The record that keeps the sprite between battles.</summary>
    private AdventureSpriteData? getRecord() =>
        _metaInfo.saveSerialID <= 0 ? null
        : _metaInfo.mode == EnumBattleModeType.tower && isOpponent ? TowerBattleSystemDataHandle.getCurRoomMonsterSpriteDataBySaveSerialID(_metaInfo.saveSerialID)
        : AdventureSystemUtils.getAdventureSpriteByIDWithMode(BattleDriverHandle.getCurMode(), _metaInfo.saveSerialID);

    // ---- laying out ----

    public void enterBattleRoom() => _metaInfo.inBattleRoom = true;

    public void leaveBattleRoom(long saveSerialID) => (_metaInfo.inBattleRoom, _metaInfo.saveSerialID) = (false, saveSerialID);

    public void setVisualIndex() => model.visualType.selectedPage =
        _metaInfo.inBattleRoom ? "battle" : _metaInfo is { mode: EnumBattleModeType.tower, isSelectable: true } ? "slot" : "team";

    /// <summary>Shows the sprite at a place (row, column).</summary>
    public void setUnit((int row, int column) coor)
    {
        setVisualIndex();
        (curRow, curCol) = coor;
        hideIntention();
        model.specialBoardMain.url = model.specialBoardBottom.url = "";
        if (_metaInfo.isSelectable)
        {
            model.name = "TowerSlot";
            model.towerSelect.play(null, -1);
            return;
        }
        DYBattleUnitData? unit = getBattleUnitData();
        int enemyType = !isMonster ? 0 : unit?.enemyType ?? (_metaInfo.mode == EnumBattleModeType.tower ? GEnemyType.Leader : 0);
        if (enemyType > GEnemyType.Normal && GEnemyTypeConfig.getG(enemyType) is { } kind)
            (model.specialBoardMain.url, model.specialBoardBottom.url) = (kind.specialBoardMain, kind.specialBoardBottom);
        GSpriteInfoConfig? sprite = getSpriteInfoConfig();
        model.iconLoader.url = sprite?.cardUrl ?? "";
        // The close-up has to be there when it casts.
        model.keepReady(sprite?.bodyUrl ?? "");
        // Both sides look at each other.
        model.iconLoader.scaleX = isOpponent ? -1 : 1;
        lowerMarks();
        refreshSpriteElement();
        resetComaAnim();
        resetBars();
    }

    private void lowerMarks() => model.itemUnitUI.logic.lowerMarks(isOpponent && curRow == SpriteGroupLogic.ROWS);

    /// <summary>The element may change with a skill or a move: icon and frame turn halfway through the animation.</summary>
    public void refreshSpriteElement()
    {
        if (elementRow is not { } element)
            return;
        ItemUnitUI ui = model.itemUnitUI;
        if (ui.elementIconLoader.url == element.iconUrl)
            return;
        if (ui.elementIconLoader.url == "")
        {
            show();
            return;
        }
        ui.change.setHook("mid", show);
        ui.change.play();

        void show() => (ui.elementIconLoader.url, model.bg.url) = (element.iconUrl, element.cardBoardUrl);
    }

    public void setLayerLevel(int level) => _showLevel = level;

    // ---- taps ----

    private string getWords() =>
        _metaInfo.inBattleRoom && BattleDriverHandle.getBattleUnitBySerialID(getBattleUnitSerialID()) is { } unit ? UnitWords.of(unit)
        : _metaInfo.isSelectable ? "选一只精灵上场"
        : getSpriteInfoConfig()?.name + (getRecord() is { } record ? "　" + UnitWords.life(record.hp, Math.Max(record.hp, record.maxHp)) : "");

    /// <summary>Explains the sprite.</summary>
    private void onBgClickEvent()
    {
        if (BattleSystemUtils.isGuideMode())
        {
            TopTextInfoLogic.refuse("教学进行中暂不可用");
            return;
        }
        SpriteDetailData? detail = getBattleUnitData() is { } unit ? SpriteSystemUtils.buildSpriteDetailData(unit, _metaInfo.mode)
            : getRecord() is { } record ? SpriteSystemUtils.buildSpriteDetailData(record)
            : null;
        if (detail != null)
            BoardSpriteDetailLogic.show(new BoardSpriteDetailData { detailData = detail }, null);
    }

    /// <summary>Fills a place of the tower's team. No sprite and no kind fights twice on a floor.</summary>
    private void onSelectedBtnClick()
    {
        var data = new BoardAdventureSpriteSelectData { battleMode = EnumBattleModeType.tower, spriteSerialId = _metaInfo.saveSerialID, towerCardCoor = (curRow, curCol) };
        foreach (AdventureSpriteData chosen in AdventureSystemUtilsTowerMode.getAllSelectedSpriteList())
        {
            if (chosen.spriteSerialID != _metaInfo.saveSerialID)
                data.excludeSpriteSerialIdList.add(chosen.spriteSerialID);
            if (chosen.spriteCfgId != _metaInfo.cfgID)
                data.excludeSpriteCfgIdList.add(chosen.spriteCfgId);
        }
        BoardAdventureSpriteSelectLogic.show(data, null);
    }

    // ---- its end ----

    /// <summary>Falls, once. Everybody who asks hears of it, also when the card has gone already.</summary>
    public void die(Action over)
    {
        if (IsDisposed())
        {
            over();
            return;
        }
        _dead += over;
        if (model.die.isPlaying)
            return;
        hideIntention();
        model.die.play(() =>
        {
            Action? dead = _dead;
            _dead = null;
            dead?.Invoke();
        });
    }

    /// <summary>Back to a card between battles.</summary>
    public void endBattle()
    {
        model.bgLightBoard.alpha = 0;
        model.itemUnitUI.nextMark.visible = false;
        leaveBattleRoom(_metaInfo.saveSerialID);
        setVisualIndex();
        model.nextFocus.stop();
        clearStateAndBuff();
        resetComaAnim();
        refreshSpriteElement();
        updateVitOutBattleRoom();
    }

    public override void onDispose()
    {
        base.onDispose();
        curRow = -1;
    }
}
