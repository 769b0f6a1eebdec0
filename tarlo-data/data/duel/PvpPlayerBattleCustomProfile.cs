namespace TarloData;

/// <summary>A player's commands during the match.</summary>
[JsonRecord]
public partial class PvpPlayerBattleCustomProfile
{
    /// <summary>The last command that this player has carried out.</summary>
    public int proId;
    public SList<PvpCmdData> cmdList = new();
}
