/*
 * Builds tables from a byte stream and works on them once they are loaded. Each table begins with
 * its row count, and every row then reads its own fields, so tables must be read in the order in
 * which the stream holds them. The merge methods lay the rows of one table over another of the
 * same kind, and refresh passes the call on to each row.
 */
namespace TarloData;

/// <summary>Tables of the three kinds, from the configuration file and into each other.</summary>
public static class TableReader
{
    public static T readRow<T>(BytesReadStream stream) where T : BaseData, new()
    {
        var row = new T();
        row.readBytesSimple(stream);
        return row;
    }

    public static IntObjectMap<T> readMap<T>(BytesReadStream stream, Func<T, int> keyOf) where T : BaseConfig, new()
    {
        int count = stream.readCount();
        var map = new IntObjectMap<T>(count);
        for (; count > 0; count--)
        {
            var row = readRow<T>(stream);
            // The key comes out of the row itself, so the row has to be read first.
            map.put(keyOf(row), row);
        }
        return map;
    }

    public static SMap<string, T> readMap<T>(BytesReadStream stream, Func<T, string> keyOf) where T : BaseConfig, new()
    {
        int count = stream.readCount();
        var map = new SMap<string, T>(count);
        for (; count > 0; count--)
        {
            var row = readRow<T>(stream);
            map.put(keyOf(row), row);
        }
        return map;
    }

    public static T?[] readArray<T>(BytesReadStream stream, Func<T, int> idOf) where T : BaseConfig, new()
    {
        int count = stream.readCount();
        int size = stream.readLen();
        // The stream gives the length apart from the row count, as ids may leave gaps. It is
        // capped at 32767; a length of 9 takes ids 0 to 8.
        var array = new T?[Math.Min(size, short.MaxValue)];
        for (; count > 0; count--)
        {
            var row = readRow<T>(stream);
            int id = idOf(row);
            // Compares with the capped length, so that a bad id stops the load with the name of
            // its table.
            if (id < 0 || id >= array.Length)
                throw new InvalidDataException($"{row.getDataClassName()}: id {id} lies outside a table of {array.Length}");
            array[id] = row;
        }
        return array;
    }

    public static void refresh<T>(IntObjectMap<T>? rows) where T : BaseConfig => rows?.forEachValue(row => row.refresh());

    public static void refresh<T>(SMap<string, T>? rows) where T : BaseConfig => rows?.forEachValue(row => row.refresh());

    public static void refresh<T>(T?[]? rows) where T : BaseConfig
    {
        // A table that is null counts as empty, and slots without a row, such as slot 0 when ids
        // begin at 1, are passed over.
        foreach (T? row in rows ?? [])
            row?.refresh();
    }

    /// <summary>The last level of a table without gaps that begins at level 0 or 1.</summary>
    public static int getMaxLevel<T>(IntObjectMap<T>? levels) => levels == null ? 0 : levels.contains(0) ? levels.size() - 1 : levels.size();

    public static void merge<T>(IntObjectMap<T> into, IntObjectMap<T> rows) => into.putAll(rows);

    public static void merge<T>(SMap<string, T> into, SMap<string, T> rows) => into.putAll(rows);

    public static void merge<T>(T?[] into, T?[] rows) where T : class
    {
        // An empty slot in rows keeps what is there: [null, a, null] over [null, x, y] gives
        // [null, a, y].
        for (int i = 0; i < Math.Min(into.Length, rows.Length); i++)
            into[i] = rows[i] ?? into[i];
    }
}
