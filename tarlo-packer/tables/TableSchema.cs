using System.Reflection;
using TarloData;
using TarloEngine;

namespace Tarlo.Packer.Tables;

/// <summary>A table as its row class declares it.</summary>
public sealed class TableSchema
{
    /// <summary>All tables of the game by their id.</summary>
    public static IReadOnlyList<TableSchema> all { get; } =
    [
        .. typeof(GConfigReadData).Assembly.GetTypes()
            .Where(type => type.GetCustomAttribute<TableAttribute>() != null || type.GetCustomAttribute<SingleRowAttribute>() != null)
            .Select(type => new TableSchema(type)).OrderBy(table => table.id),
    ];

    public Type type { get; }
    public int id { get; }

    /// <summary>"SpriteInfo" for GSpriteInfoConfig; also the name of its file.</summary>
    public string name { get; }

    public bool isSingleRow { get; }
    public TableKind kind { get; }
    public IReadOnlyList<FieldInfo> fields { get; }
    public FieldInfo key => fields[0];

    private TableSchema(Type type)
    {
        this.type = type;
        var table = type.GetCustomAttribute<TableAttribute>();
        isSingleRow = table == null;
        id = table?.id ?? type.GetCustomAttribute<SingleRowAttribute>()!.id;
        kind = table?.kind ?? TableKind.Map;
        name = type.Name[1..^(isSingleRow ? "ReadData" : "Config").Length];
        var declared = type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).OrderBy(field => field.MetadataToken).ToList();
        // Resource ids stand beside the names that they belong to, and aren't written.
        fields = [.. declared.Where(field => !(field.Name.EndsWith('T') && declared.Exists(other => other.Name == field.Name[..^1])))];
    }

    public BaseData makeRow() => (BaseData)Activator.CreateInstance(type)!;
}
