namespace TarloData;

[DynamicData(EnumDynamicType.battle, unshared = true)]
public partial class DYBattleData;
