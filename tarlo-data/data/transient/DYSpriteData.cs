namespace TarloData;

/// <summary>A sprite's computed attributes, kept under its serial id until something changes them.</summary>
[DynamicData(EnumDynamicType.sprite)]
public partial class DYSpriteData
{
    public SpriteAttrData attrData = new();

    public override void onRecycle()
    {
        base.onRecycle();
        // A sprite that is gone leaves nothing in the pool.
        attrData = null!;
    }
}
