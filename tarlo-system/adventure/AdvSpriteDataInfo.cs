namespace TarloSystem;

/// <summary>For whom a fighting copy is made.</summary>
public class AdvSpriteDataInfo
{
    /// <summary>One of <see cref="EnumBattleModeType"/>.</summary>
    public int mode;
    /// <summary>In a duel, the id that both sides know the sprite by.</summary>
    public long vimSerialID;
}
