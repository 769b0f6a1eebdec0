/*
 * Lays out a header and then, for each table, its id, the counts that its kind calls for and its
 * rows, in the order in which the caller passes them.
 */
using TarloData;
using TarloEngine;

namespace Tarlo.Packer.Tables;

/// <summary>Writes the configuration file: tables by id, rows by key, so that moving a line changes nothing.</summary>
public static class ConfigWriter
{
    public static byte[] write(IReadOnlyList<Table> tables)
    {
        var stream = new BytesWriteStream();
        stream.writeVersion(TarloGlobal.configVersion);
        stream.writeInt(GCodeCheckRecord.configVersion);
        stream.writeLen(tables.Count);
        foreach (var table in tables)
        {
            stream.writeShort(table.schema.id);
            if (!table.schema.isSingleRow)
                stream.writeLen(table.rows.Count);
            // The length an array needs to be indexed by key: keys 1, 2 and 5 give 6. Max would
            // throw without rows, hence the 0.
            if (table.schema.kind == TableKind.Array)
                stream.writeLen(table.rows.Count == 0 ? 0 : table.rows.Max(entry => (int)table.keyOf(entry.row)) + 1);
            foreach (var (row, _) in table.rows)
                row.writeBytesSimple(stream);
        }
        return stream.getByteArray();
    }
}
