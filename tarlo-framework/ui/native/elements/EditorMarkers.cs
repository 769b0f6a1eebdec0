/*
 * Declares field attributes, some of which carry the name of a data field, and SContainer, a
 * component that adds nothing to its base.
 */
using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>Marks for whoever lays out elements; they do nothing at run time.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class SAttributeBase : Attribute
{
    /// <summary>
    /// SStringAttribute sets it by its constructor; SElementAttribute takes it as a named argument.
    /// </summary>
    public string dataField = "";
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class SStringAttribute : SAttributeBase
{
    public SStringAttribute(string dataField) => this.dataField = dataField;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class SElementAttribute : SAttributeBase;

[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute : Attribute;

public sealed class SContainer : SceneComponent;
