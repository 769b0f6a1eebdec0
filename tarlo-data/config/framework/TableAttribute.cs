namespace TarloData;

/// <summary>
/// Makes a partial class on <see cref="BaseConfig"/> the row of a game table. Its public fields, in file order, are
/// the whole declaration: reading, writing, the static accessors and the table's place in <see cref="GConfigReadData"/>
/// are generated from them, and the packer takes its columns and checks from them. The first field is the key.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(int id, TableKind kind = TableKind.Map) : System.Attribute
{
    public int id { get; } = id;
    public TableKind kind { get; } = kind;
}

/// <summary>How the rows of a table are kept and, for levels, how they are authored.</summary>
public enum TableKind
{
    /// <summary>A map by the first field, an int or a string.</summary>
    Map,

    /// <summary>An array whose index is the row's id: small type ids, from 1.</summary>
    Array,

    /// <summary>A map by level without a gap. Its CSV file is a curve: the packer fills the levels between the rows given.</summary>
    Levels,
}

/// <summary>
/// Marks the one row of named values that is copied into static fields: <c>GConstantReadData</c> gives <c>GConstant</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SingleRowAttribute(int id) : System.Attribute
{
    public int id { get; } = id;
}
