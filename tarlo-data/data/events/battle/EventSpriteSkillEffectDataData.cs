using Battle;

namespace TarloData;

/// <summary>A skill special moves units.</summary>
[SysEventData(10056)]
public partial class EventSpriteSkillEffectDataData
{
    public BattleBeSkillEffectMsg? evtMsg;
}
