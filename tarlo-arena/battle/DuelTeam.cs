namespace Tarlo.Arena;

/// <summary>A duelling team as both players get it: from the texts in which it travels, so that both have the same numbers.</summary>
public static class DuelTeam
{
    private const int _lastRow = 3, _sameEnd = 10_000;

    /// <summary>Draws a team at the highest level, as all duel, and writes it down. Two of its ids end alike, and one in zeros: the players must tell them apart all the same.</summary>
    /// <param name="firstID">Where to count the sprites' ids from, so that a duel repeats itself; 0 keeps their own.</param>
    public static PvpSpriteData make(Func<int, SpriteData> createSprite, int size, int firstID = 0)
    {
        long[] ids = new long[size];
        var team = new PvpSpriteData();
        for (int i = 0; i < size; i++)
        {
            SpriteData sprite = createSprite(SpriteSystemUtils.getMaxSpriteLevel());
            ids[i] = i switch { 1 => ids[0] + _sameEnd, 2 => _sameEnd * 30, _ => firstID > 0 ? firstID + i : sprite.serialID };
            team.info.add(PvpSpriteText.write(new PvpSpriteInfo
            {
                saveSerialID = ids[i],
                spriteCfgId = sprite.spriteCfgId,
                level = sprite.level,
                rare = sprite.rare,
                row = MathUtils.randomRange2(1, _lastRow),
                talents = [.. sprite.talentData.talentSerialIdList.toArray().Select(id => sprite.talentData.talentDict.get(id)!).Select(talent => new PvpTalentInfo(talent.cfgId, talent.level, talent.bornLevel))],
            }));
        }
        team.id = string.Join(',', ids);
        return team;
    }

    /// <summary>Puts a team into the match. Throws if a text is wrong.</summary>
    public static void enter(IEnumerable<string> texts, bool isOwn, bool isRoomOwners)
    {
        if (PvpDataUtils.enterTeam(texts, isOwn, isRoomOwners) is { } reason)
            throw new InvalidDataException(reason);
    }
}
