using Tarlo.Host;

namespace Battle;

/// <summary>One unit's part in a move. Places are (row, column).</summary>
public class BattleSkillSpecialMoveData
{
    public long unitSerialID;
    public Vector2 fromPos;
    /// <summary>It changed its row itself; the others only made room.</summary>
    public bool causeSkillSpecial;
    public Vector2 toPos;
    public int dir;
}
