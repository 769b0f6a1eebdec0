using Battle;

namespace Tarlo.Tests;

/// <summary>A field on which a test places units with the values it needs.</summary>
public sealed class Field : IBattleGUI, IDisposable
{
    private const int _species = 1;

    private readonly string _data = Directory.CreateTempSubdirectory("field").FullName;
    private readonly RunningGame _game;
    public readonly BattleDriver battle;

    /// <summary>All that the screen was told, in order.</summary>
    public readonly List<BattleOperateMsg> messages = [];

    public Field(int mode = EnumBattleModeType.normal)
    {
        _game = new RunningGame(_data).enter();
        battle = new BattleDriver(mode);
        battle.bindHandle();
        battle.battleUnitsInit(this);
    }

    public IEnumerable<string> errors => _game.errors;

    public void Dispose()
    {
        battle.dispose();
        battle.unbindHandle();
        _game.Dispose();
        Directory.Delete(_data, true);
    }

    public BattleUnit add(int faction, int row, float life = 100, float vitality = 100, params (int type, float value)[] attributes)
    {
        var unit = new BattleUnit();
        DYBattleUnitData data = unit.dyUnitData;
        data.cfgID = GSpriteInfoConfig.getGDic().getSortedKeyList().get(_species);
        (data.faction, data.rowNum, data.hp, data.vit, data.element) = (faction, row, life, vitality, 0);
        data.attrPackage.addAttribute(GAttributeType.Hp, 100);
        data.attrPackage.addAttribute(GAttributeType.Vit, 100);
        foreach (var (type, value) in attributes)
            data.attrPackage.addAttribute(type, value);
        data.colNum = battle.units.size() + 10;
        battle.units.add(unit);
        BattleUnitHandle.unitsRefreshCoor(BattleDriverHandle.getStillAliveUnitsSplitRow(faction));
        return unit;
    }

    /// <summary>Gives a unit a skill made for the test.</summary>
    public static SkillObj learn(BattleUnit unit, GBattleSkillConfig config)
    {
        var skill = new SkillObj(GBattleSkillConfig.getGDic().getSortedKeyList().get(0), unit);
        config.skillphase = skill.config.skillphase;
        config.key = skill.cfgID + unit.skillSMap.size();
        (skill.dySkillData.cfgID, skill.dySkillData.skillConfig) = (config.key, config);
        unit.skillSMap.add(skill);
        return skill;
    }

    /// <summary>A hit on the other side that deals the caster's attack.</summary>
    public static GBattleSkillConfig hit(string range) => new()
    {
        type = EnumSkillEffectType.hit, skilltarget = 1, skillposition = [1, 2, 3], skillrange = range, skillelement = 5, attributetype = GAttributeType.Atk, attributescale = 1,
    };

    public void switchBattleUnit(DYBattleUnitData unit) { }
    public void onRoundBegin(int tick, SList<long> order) { }
    public void onRoundEnd(int tick) { }
    public void onUnitOperateFinish(UnitOperateData operate, BattleUnitOnPlayCtrlMsg message) { }
    public void onBattleEnd(int result) { }

    public void onReceiveOperateMsg(SQueue<BattleOperateMsg> queue)
    {
        while (!queue.isEmpty())
            messages.Add(queue.poll());
    }
}
