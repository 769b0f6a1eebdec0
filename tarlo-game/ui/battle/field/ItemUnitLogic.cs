using Battle;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A unit's card. It shows what has been played, not what the battle has computed already.</summary>
public partial class ItemUnitLogic : IUnitAvatar
{
    private const int _columnWidth = 78, _rowHeight = 184, _firstRow = 52, _moveTime = 260, _barTime = 300, _lastRow = 3;

    /// <summary>Whose turn comes after the present one.</summary>
    private static ItemUnitLogic? _next;

    private DYBattleUnitData _unit = null!;
    private float _life;
    private int _barTween;

    public long unitID { get; private set; }

    public bool isMonster => _unit.faction == EnumUnitFaction.monster;

    /// <summary>The middle of a place on the field: the player's rows below its middle, the others mirrored above.</summary>
    public static (float x, float y) getPosition(float row, float column, int faction)
    {
        float fromMiddle = row * _rowHeight - _firstRow;
        return (Stage.width / 2 + (column - BattleDriver.centerColNum) * _columnWidth, Stage.height / 2 + (faction == EnumUnitFaction.player ? fromMiddle : -fromMiddle));
    }

    public void bind(BattleUnit unit)
    {
        unitID = unit.serialID;
        show(unit.dyUnitData);
        standBefore(model.y);
        unit.setAvatar(this);
        refreshShow();
    }

    /// <summary>Follows the battle's speed.</summary>
    public void refreshShow() => GFGUIUtils.transitionAddBattleSpeedUp(
        model.target, model.nextFocus, model.hurt, model.recover, model.die, model.focus, model.jump);

    /// <summary>Shows a sprite, also outside of a battle.</summary>
    public void show(DYBattleUnitData unit)
    {
        _unit = unit;
        GSpriteInfoConfig config = GSpriteInfoConfig.getG(unit.cfgID)!;
        model.iconLoader.url = config.cardUrl;
        model.iconLoader.scaleX = isMonster ? -1 : 1;
        model.specialBoardMain.visible = isMonster && unit.enemyType > GEnemyType.Normal;
        model.specialBoardMain.url = unit.enemyType switch
        {
            GEnemyType.Elite => "ui://Common/card-elite",
            GEnemyType.Box => "ui://Common/card-box",
            _ => "ui://Common/card-leader",
        };
        (float x, float y) = getPosition(unit.rowNum, unit.colNum, unit.faction);
        model.setXY(x, y);
        model.setClick(_ => BoardSpriteDetailLogic.show(new BoardSpriteDetailData { detailData = SpriteSystemUtils.buildSpriteDetailData(_unit, BattleSystemUtils.battleMode) }, null));
        refresh();
        showBars(unit.hp, unit.vit);
    }

    /// <summary>Element, marks, knock-out and intention.</summary>
    public void refresh()
    {
        GElementTypeConfig element = GElementTypeConfig.getG(_unit.element)!;
        model.bg.url = element.cardBoardUrl;
        model.bgLightBoard.url = element.cardLightUrl;
        ItemUnitUI ui = model.itemUnitUI;
        ui.elementIconLoader.url = element.iconUrl;
        BattleUnit? unit = BattleDriverHandle.getBattleUnitBySerialID(unitID);
        bool isComa = unit?.isComa() == true;
        if (isComa && !ui.comaIcon.visible)
            ui.coma.play();
        ui.comaIcon.visible = isComa;
        ui.logic.showMarks(unit?.getUnitVisualInfoList());
        ui.logic.lowerMarks(isMonster && _unit.rowNum >= _lastRow);
        ui.logic.showIntention(isMonster && !isComa ? _unit.AIOperate : null, _unit.rowNum);
    }

    // ---- bars ----

    /// <summary>Lets the bars follow what a hit or a heal has changed.</summary>
    public void refreshBars()
    {
        Tween.normal.kill(_barTween);
        float life = _life, vitality = model.itemUnitUI.energySlider.fillAmount * getMaximum();
        _barTween = Tween.normal.create(0, 1, _barTime, part =>
            showBars(life + (_unit.hp - life) * part, vitality + (_unit.vit - vitality) * part), null, EaseType.OutCubic);
    }

    private float getMaximum() => Math.Max(1, _unit.attrPackage[GAttributeType.Hp]);

    private void showBars(float life, float vitality)
    {
        if (IsDisposed())
            return;
        _life = life;
        ItemUnitUI ui = model.itemUnitUI;
        ui.hpSlider.fillAmount = life / getMaximum();
        ui.energySlider.fillAmount = vitality / getMaximum();
        bool isVitality = vitality > 0;
        ui.counted.selectedPage = isVitality ? "vitality" : "life";
        ui.hpLb.text = MathF.Ceiling(isVitality ? vitality : life).ToString("0");
    }

    // ---- moves ----

    public void moveTo(float row, float column, bool isMover)
    {
        (float x, float y) = getPosition((int)row, column, _unit.faction);
        standBefore(y);
        if (isMover)
            model.toTop();
        Tween.vector2.create(new(model.x, model.y), new(x, y), BattleDriverHandle.getTime(_moveTime), place => model.setXY(place.x, place.y), null, EaseType.OutCubic);
    }

    /// <summary>Marks rise above a card; the row behind must not hide them.</summary>
    private void standBefore(float y) => model.sortingOrder = (int)y;

    /// <summary>Marks a target of the skill that is being explained.</summary>
    public void mark(bool isTarget)
    {
        model.bgLightBoard.visible = isTarget || _unit.isFocused;
        if (isTarget)
            model.target.play();
        else
            model.target.stop(true);
    }

    public void die()
    {
        if (!model.die.isPlaying)
            model.die.play(() => model.visible = false);
    }

    public override void onDispose()
    {
        base.onDispose();
        Tween.normal.kill(_barTween);
    }

    // ---- the battle's calls ----

    public void bindBattleUnit(IBattleUnit unit) { }

    /// <summary>The menu is opened by the message that waits for the player.</summary>
    public void showOperateBoard(bool[] operatableArray, SList<int> spellableSkillList, Action<UnitOperateData> operateFinish) { }

    public void getFocus()
    {
        model.toTop();
        model.itemUnitUI.nextMark.visible = false;
        model.bgLightBoard.visible = true;
        model.focus.play();
    }

    public void loseFocus() => model.bgLightBoard.visible = false;

    public void refreshNextUnit()
    {
        if (_next?.IsDisposed() == false)
            _next.model.itemUnitUI.nextMark.visible = false;
        _next = this;
        model.itemUnitUI.nextMark.visible = true;
        model.nextFocus.play();
    }
}
