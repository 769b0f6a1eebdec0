namespace TarloEngine;

/// <summary>Numbers by text; an absent text counts as 0, and null is refused.</summary>
public class StringIntMap : NumberMap<string, int, AnyKey<string>>
{
    public StringIntMap() { }
    public StringIntMap(int capacity) : base(capacity) { }

    public new int getOrDefault(string key, int defaultValue) => refuse(key) ? 0 : base.getOrDefault(key, defaultValue);

    public new int remove(string key) => refuse(key) ? 0 : base.remove(key);
}
