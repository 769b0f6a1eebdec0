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

/// <summary>
/// Saves name this table's rows by their key, or as a level. Once players have them, the packer lets none go, and none stand for
/// something else.
/// </summary>
/// <param name="meaning">The fields that tell what a key stands for; without any, only the highest key counts.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SavedAttribute(params string[] meaning) : System.Attribute
{
    public string[] meaning { get; } = meaning;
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
