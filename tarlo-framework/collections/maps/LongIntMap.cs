namespace TarloEngine;

/// <summary>Numbers by 64-bit number; an absent key counts as 0.</summary>
public class LongIntMap : NumberMap<long, int, LongKey>
{
    public LongIntMap() { }
    public LongIntMap(int capacity) : base(capacity) { }

    public LongSet getKeySet() => copyKeysTo(new LongSet());

    protected override void reportRemoveLoop() => Ctrl.throwError("不能在遍历中删除");
}
