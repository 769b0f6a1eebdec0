namespace TarloData;

/// <summary>The state of a unit in battle.</summary>
[DynamicData(EnumDynamicType.battleUnit)]
public partial class DYBattleUnitData
{
    public int rowNum = 1;
    public float colNum = 1;
    /// <summary>The species.</summary>
    public int cfgID = 1;
    public int level = 1;
    /// <summary>Comes first in the first round.</summary>
    [Kept] public bool isOnceFirst;
    /// <summary>The sprite's id in its owner's save.</summary>
    public long sdSerialID;
    /// <summary>The id that both sides of a duel know the unit by.</summary>
    [Kept] public long vimSaveSerialID;
    /// <summary>One of <see cref="EnumUnitFaction"/>.</summary>
    public int faction;
    [Kept] public int enemyType = 1;
    /// <summary>It has its turn.</summary>
    public bool isFocused;
    public IUnitAvatar? unitAvatar;
    public AttributePackage attrPackage = new();
    /// <summary>Some skills change it.</summary>
    [Kept] public int element;
    public float hp;
    /// <summary>Takes damage before life does; a unit without it is knocked out.</summary>
    public float vit;
    /// <summary>One of <see cref="EnumUnitOperateStage"/>.</summary>
    public int operateState;
    /// <summary>What a monster plans to do.</summary>
    public UnitOperateData? AIOperate = new();
    /// <summary>The talents that are abilities.</summary>
    [Kept] public SList<TalentInfoData> talentInfoDats = new();
    [Kept] public SMap<int, StoneData> stoneDict = new();
    [Kept] public TalentData talentData = new();
    [Kept] public int rare = 1;
}
