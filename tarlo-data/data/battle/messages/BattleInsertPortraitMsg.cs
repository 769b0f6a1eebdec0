using TarloData;

namespace Battle;

/// <summary>A close-up of the caster with the skill's name.</summary>
public class BattleInsertPortraitMsg : BattleOperateMsg
{
    public long unitSerialID;
    public int skillConfigID;
}
