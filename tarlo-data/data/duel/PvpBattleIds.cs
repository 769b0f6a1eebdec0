namespace TarloData;

/// <summary>The ids by which both sides of a duel know each unit.</summary>
public static class PvpBattleIds
{
    /// <summary>The owner's ids are below, the guest's above.</summary>
    public const int ownerIds = 10000;

    /// <summary>
    /// For a whole team in its order. The room owner's sprites have ids below 10000, so that they can't meet those of the
    /// guest; where two of his would be the same, the later takes the next free one. Both sides count alike.
    /// </summary>
    public static long[] of(IReadOnlyList<long> saveSerialIDs, bool isRoomOwners)
    {
        if (!isRoomOwners)
            return [.. saveSerialIDs];
        long[] ids = new long[saveSerialIDs.Count];
        for (int i = 0; i < ids.Length; i++)
        {
            long id = saveSerialIDs[i] % ownerIds;
            while (id == 0 || Array.IndexOf(ids, id, 0, i) >= 0)
                id = (id + 1) % ownerIds;
            ids[i] = id;
        }
        return ids;
    }
}
