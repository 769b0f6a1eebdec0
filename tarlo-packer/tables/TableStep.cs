using TarloData;
using TarloEngine;

namespace Tarlo.Packer.Tables;

/// <summary>
/// All game tables in one file, refused while anything in them would break the game. It comes before the pictures, because
/// those that tables name and nobody has drawn get placeholders.
/// </summary>
public sealed class TableStep : IPackStep
{
    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems)
    {
        if (!Directory.Exists(Path.Combine(content.content, "tables")))
            return [];
        var found = new List<Problem>();
        var tables = read(content, found);
        var assets = new AssetNames(content);
        new FieldChecks(tables, assets).run();
        found.AddRange(assets.missingSoundsOfCode);
        new SkillTalents(tables).fill();
        WareLevels.fill(tables.Find(table => table.schema.type == typeof(GShopWaresConfig))!);
        byte[] bytes = ConfigWriter.write(tables);
        if (tryPublish(bytes))
            TableRules.run(tables, found);
        problems.AddRange(found.Distinct().OrderBy(problem => problem.file, StringComparer.Ordinal).ThenBy(problem => problem.line));
        if (found.Exists(problem => !problem.isWarning))
            return [];
        // Two duellists need the same tables: the sum tells whether they have them.
        string name = $"tables, checksum {BytesUtils.getHashCheck(bytes, 0, bytes.Length):X8}";
        return [PackOutput.of(TarloGlobal.configPath, name, BytesUtils.compressByteArr(bytes, 0, bytes.Length))];
    }

    public static List<Table> read(ContentTree content, List<Problem> problems)
    {
        string folder = Path.Combine(content.content, "tables");
        var files = content.files("tables", "*.csv").ToDictionary(path => Path.GetFileNameWithoutExtension(path)!);
        var tables = new List<Table>();
        foreach (var schema in TableSchema.all)
        {
            string name = content.nameOf(Path.Combine(folder, schema.name + ".csv"));
            if (files.Remove(schema.name, out string? path))
                tables.Add(new Table(schema, new CsvFile(name, File.ReadAllText(path), problems), problems));
            else
            {
                problems.Add(new Problem(name, 1, "the file is missing"));
                tables.Add(new Table(schema, new CsvFile(name, schema.isSingleRow ? "name,value" : schema.key.Name, problems), problems));
            }
        }
        foreach (string path in files.Values)
            problems.Add(new Problem(content.nameOf(path), 1, "no table has this name"));
        return tables;
    }

    /// <summary>Reads the tables back as the game does, so that rules can use them like the game's own code. False for ids out of place.</summary>
    private static bool tryPublish(byte[] bytes)
    {
        var reader = new GConfigReadData();
        var stream = new BytesReadStream(bytes);
        stream.readRawInt();
        stream.readInt();
        try
        {
            reader.readBytes(stream);
        }
        catch (InvalidDataException)
        {
            return false;
        }
        reader.setToConfig();
        return true;
    }
}
