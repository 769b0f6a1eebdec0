namespace TarloEngine;

/// <summary>Makes a partial class a passing record of a type; its pool and its shared and kept ones are generated.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DynamicDataAttribute(int type) : Attribute
{
    public readonly int type = type;

    /// <summary>Can't be asked for by its type.</summary>
    public bool unregistered;

    /// <summary>Made and disposed only.</summary>
    public bool unshared;
}

/// <summary>Makes a partial class an analytics record under a log key.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class BIDataAttribute(string key) : Attribute
{
    public readonly string key = key;
}

/// <summary>A field that a handler fills in for whoever sent the event.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AnswerAttribute : Attribute;

/// <summary>A field that keeps the value of the record's last use.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeptAttribute : Attribute;
