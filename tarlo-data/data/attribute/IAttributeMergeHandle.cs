/*
 * Five handlers without state fold a link's computed value into another attribute, passed by ref,
 * so that either its base or its cap changes. Subtraction has no operation of its own on the data
 * and goes through addBaseValue with the sign turned.
 */
namespace TarloData;

/// <summary>How the value of one attribute acts on another.</summary>
public interface IAttributeMergeHandle
{
    /// <summary>Merges the link's present value into the attribute that it names.</summary>
    void onMerge(ref AttributeData srcData, in AttributeData linkData);
}

/// <summary>
/// The link's value is a gain, not a factor: 0.2 multiplies the base by 1.2, and 0 leaves it alone.
/// </summary>
public sealed class MulMergeHandle : IAttributeMergeHandle
{
    public void onMerge(ref AttributeData srcData, in AttributeData linkData) => srcData.mulBaseValue(linkData.value + 1);
}

public sealed class AddMergeHandle : IAttributeMergeHandle
{
    public void onMerge(ref AttributeData srcData, in AttributeData linkData) => srcData.addBaseValue(linkData.value);
}

public sealed class SubMergeHandle : IAttributeMergeHandle
{
    public void onMerge(ref AttributeData srcData, in AttributeData linkData) => srcData.addBaseValue(-linkData.value);
}

public sealed class MulMaxMergeHandle : IAttributeMergeHandle
{
    public void onMerge(ref AttributeData srcData, in AttributeData linkData) => srcData.mulMaxValue(linkData.value + 1);
}

public sealed class AddMaxMergeHandle : IAttributeMergeHandle
{
    public void onMerge(ref AttributeData srcData, in AttributeData linkData) => srcData.addMaxValue(linkData.value);
}
