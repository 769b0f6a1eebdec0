using Battle;

namespace TarloGame;

/// <summary>Why a card's marks are shown anew.</summary>
public static class UnitVisualChange
{
    public const int none = 0;
    public const int buffAdded = UnitBuffStateChangeMsg.ADDED;
    public const int buffRemoved = UnitBuffStateChangeMsg.REMOVED;
    /// <summary>The unit's turn is over, and each mark has a round less.</summary>
    public const int lostFocus = 3;
}
