using TarloData;
using TarloEngine;

namespace Tarlo.Packer.Tables;

/// <summary>All game tables in one file, refused while anything in them would break the game.</summary>
public sealed class TableStep : IPackStep
{
    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems)
    {
        string folder = Path.Combine(content.content, "tables");
        if (!Directory.Exists(folder))
            return [];
        var tables = new List<Table>();
        var unknown = content.files("tables", "*.csv").ToDictionary(path => Path.GetFileNameWithoutExtension(path)!);
        foreach (var schema in TableSchema.all)
        {
            if (!unknown.Remove(schema.name, out string? path))
            {
                problems.Add(new Problem(content.nameOf(folder), 1, $"{schema.name}.csv is missing"));
                continue;
            }
            string name = content.nameOf(path);
            tables.Add(new Table(schema, new CsvFile(name, File.ReadAllText(path), problems), problems));
        }
        foreach (string path in unknown.Values)
            problems.Add(new Problem(content.nameOf(path), 1, "no table has this name"));
        if (problems.Exists(problem => !problem.isWarning))
            return [];

        byte[] bytes = ConfigWriter.write(tables);
        publish(bytes);
        new FieldChecks(content, tables, problems).run();
        TableRules.run(tables);
        return [PackOutput.of("config.bin", "tables", BytesUtils.compressByteArr(bytes, 0, bytes.Length))];
    }

    /// <summary>Reads the tables back as the game does, so that checks can use them like the game's own code.</summary>
    private static void publish(byte[] bytes)
    {
        var reader = new GConfigReadData();
        var stream = new BytesReadStream(bytes);
        stream.readRawInt();
        stream.readInt();
        reader.readBytes(stream);
        reader.setToConfig();
    }
}
