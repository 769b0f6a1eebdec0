namespace TarloSystem;

/// <summary>A card of the choice in a lucky room.</summary>
/// <param name="isLocked">No sprite of its element stands.</param>
public readonly record struct BlessingCard(AdventureBlessingData blessing, bool isLocked);

// The choice in a lucky room.
public static partial class AdventureSystemUtilsNormalMode
{
    private const int _drawnCards = 2, _healing = 1;

    /// <summary>What the run has been given, in order.</summary>
    public static SList<AdventureBlessingData> getAdventureAllBlessing() => run?.adventureBlessingList?.clone() ?? [];

    /// <summary>
    /// A drawn card, the healing, which anyone can take, and another drawn card. What was drawn stays with the room; if nothing
    /// could be drawn, the healing comes alone.
    /// </summary>
    public static SList<BlessingCard> getBlessingCards()
    {
        AdventureRoomData? room = AdventureSystemUtils.getCurRoomData();
        if (room?.blessingList is not { } drawn || drawn.isEmpty())
        {
            EventRefreshBlessingData.create(_drawnCards).dispatch();
            drawn = room?.blessingList ?? new SList<AdventureBlessingData>();
            if (BattleSystemUtils.isGuideMode())
                lendTutorialBlessings(drawn);
        }
        var cards = new SList<BlessingCard>();
        foreach (AdventureBlessingData blessing in drawn)
            cards.add(new BlessingCard(blessing, !hasStanding(blessing.elementType)));
        cards.insert(Math.Min(1, cards.size()), new BlessingCard(new AdventureBlessingData { blessingID = _healing }, false));
        return cards;
    }

    /// <summary>Draws the side cards anew, once a video was watched.</summary>
    public static SList<BlessingCard> redrawBlessingCards()
    {
        EventRefreshBlessingByAdData.create(_drawnCards).dispatch();
        return getBlessingCards();
    }

    /// <summary>Only who has a sprite that likes one of the place's elements may draw anew.</summary>
    public static bool canRedrawBlessings() => GAdventurePlaceConfigEx.placeBlessSMap.get(run.placeID) is { } elements
        && run.adventureSpriteDict.Any(sprite => elements.contains(GSpriteInfoConfig.getG(sprite.spriteCfgId)?.likeElement ?? 0));

    /// <summary>Whoever still stands could use healing.</summary>
    public static bool isAnybodyHurt => run.adventureSpriteDict.Any(static sprite => sprite.hp > 0 && sprite.hp < sprite.maxHp);

    private static bool hasStanding(int element) => run.adventureSpriteDict.Any(sprite => sprite.hp > 0 && sprite.element == element);

    /// <summary>The tutorial points at a card, so each must be one that the team can take.</summary>
    private static void lendTutorialBlessings(SList<AdventureBlessingData> blessings)
    {
        int[] elements = [.. run.adventureSpriteDict.Where(sprite => sprite.hp > 0).Select(sprite => sprite.element)];
        for (int i = 0; i < blessings.size(); i++)
        {
            blessings[i].blessingID = GConstant.guideBlessAttributeArr[i];
            if (elements.Length > 0 && !elements.Contains(blessings[i].elementType))
                blessings[i].elementType = elements[i % elements.Length];
        }
    }
}
