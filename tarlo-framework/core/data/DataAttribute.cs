namespace TarloEngine;

/// <summary>
/// Makes a partial class on <see cref="BaseData"/> a record: all its byte forms, copies and comparisons are generated from its fields.
/// A field type with "?" may be null.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DataAttribute(int id) : Attribute
{
    /// <summary>The id that names the class in binary data. Only a request and the response that answers it may have the same.</summary>
    public readonly int id = id;

    /// <summary>The fields in the order in which they are written, where that isn't the order of their declaration.</summary>
    public string[]? order;
}

/// <summary>A nested record that may be of a derived class: it is written with its data id.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AnyClassAttribute : Attribute;

/// <summary>A field that isn't part of the record.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>Written by the generator, so that projects above know which data ids are taken.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class TakenDataIdAttribute(int id, int kind, string className) : Attribute
{
    public readonly int id = id;
    public readonly int kind = kind;
    public readonly string className = className;
}
