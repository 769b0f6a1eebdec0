namespace TarloGame;

/// <summary>What a card stands for. In a battle the rest comes from its unit.</summary>
public sealed class ItemUnitMetaInfo
{
    public bool inBattleRoom;
    /// <summary>The species.</summary>
    public int cfgID;
    /// <summary>The sprite's id in its run, floor or duel; 0 for a free place and for monsters of a run.</summary>
    public long saveSerialID;
    /// <summary>One of <see cref="EnumBattleModeType"/>; the tutorial's cards are those of a normal run.</summary>
    public int mode;
    /// <summary>One of <see cref="EnumUnitFaction"/>.</summary>
    public int faction;
    /// <summary>A free place of the tower, which the player may fill.</summary>
    public bool isSelectable;
}
