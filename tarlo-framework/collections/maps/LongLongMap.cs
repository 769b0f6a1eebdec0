namespace TarloEngine;

/// <summary>64-bit numbers by 64-bit number; an absent key counts as 0.</summary>
public class LongLongMap : NumberMap<long, long, LongKey>
{
    public LongLongMap() { }
    public LongLongMap(int capacity) : base(capacity) { }

    public LongSet getKeySet() => copyKeysTo(_size == 0 ? new LongSet() : new LongSet(_capacity));

    protected override void reportRemoveLoop() => Ctrl.throwError("不能在遍历中删除");
}
