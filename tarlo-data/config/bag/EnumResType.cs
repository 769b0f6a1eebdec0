namespace TarloData;

/// <summary>Kinds of resources.</summary>
public static class EnumResType
{
    public const int none = 0;
    public const int gold = 1;
    public const int diamond = 2;
    public const int power = 3;
    public const int essence = 4;
    public const int anima = 5;
    public const int scroll = 6;
    public const int dust = 7;
    public const int eleSpriteEgg = 8;
    public const int stone = 20;
    public const int item = 21;
    public const int res = 22;
    public const int sprite = 23;

    private static IntIntMap? _sortMap;

    /// <summary>Place of each kind of currency and material in lists.</summary>
    public static IntIntMap getSortType()
    {
        if (_sortMap != null)
            return _sortMap;
        _sortMap = new IntIntMap(8);
        int place = 0;
        foreach (int type in new[] { gold, diamond, power, essence, scroll, dust, anima })
            _sortMap.put(type, ++place);
        return _sortMap;
    }
}
