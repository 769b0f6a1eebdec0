using Microsoft.Data.Sqlite;
using Tarlo.Host;

namespace Tarlo.Service.Storage;

/// <summary>
/// Opens the service's database, with a copy from the last start or end for the day on which it is lost. Only damage puts a
/// database aside; whatever else keeps it from opening is told, and it waits as it is.
/// </summary>
internal static class DatabaseFile
{
    private const int _corrupt = 11, _notADatabase = 26;
    // A larger one belongs to a server, whose keeper has better ways.
    private const long _largestCopy = 64 << 20;

    // Seconds for somebody else who has it open.
    private const int _patience = 2;

    private static readonly string[] _ends = ["", "-wal", "-shm"];

    /// <exception cref="IOException">It can't be opened now; the message names the file.</exception>
    public static SqliteConnection open(string path, string schema)
    {
        var copy = new SealedCopy(path);
        if (isLost(path) || !isWhole(path, schema))
        {
            restore(path, copy);
            if (!isWhole(path, schema))
            {
                // Neither is: the service goes on with an empty one.
                putAside(path);
                isWhole(path, schema);
            }
        }
        keepCopy(path);
        return connect(path);
    }

    /// <summary>Copies a whole database while nobody has it open: closing the file would take SQLite's own locks away.</summary>
    public static void keepCopy(string path)
    {
        if (new FileInfo(path) is { Exists: true, Length: > 0 and <= _largestCopy } && WholeFile.read(path, out byte[] bytes, out _) == FileState.Done)
            new SealedCopy(path).write(bytes, [], true, out _);
    }

    /// <summary>An empty file would be taken for a new database.</summary>
    private static bool isLost(string path) => Directory.Exists(path) || !File.Exists(path) || new FileInfo(path).Length == 0;

    private static void restore(string path, SealedCopy copy)
    {
        KeptState state = copy.read(out byte[] bytes, out string error);
        if (state == KeptState.Locked)
            throw new IOException(copy.path + ": " + error);
        putAside(path);
        if (state == KeptState.Whole && WholeFile.write(path, bytes, out error) != FileState.Done)
            throw new IOException(path + ": " + error);
    }

    private static void putAside(string path)
    {
        foreach (string end in _ends)
            WholeFile.putAside(path + end);
    }

    /// <summary>False for a damaged one. A new one gets its tables.</summary>
    private static bool isWhole(string path, string schema)
    {
        try
        {
            using SqliteConnection connection = connect(path);
            using SqliteCommand command = connection.CreateCommand();
            command.CommandText = "PRAGMA quick_check(1)";
            if (command.ExecuteScalar() is not "ok")
                return false;
            command.CommandText = schema;
            command.ExecuteNonQuery();
            return true;
        }
        catch (SqliteException e) when (e.SqliteErrorCode is _corrupt or _notADatabase)
        {
            return false;
        }
        catch (SqliteException e)
        {
            throw new IOException(path + ": " + e.Message, e);
        }
    }

    private static SqliteConnection connect(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = _patience }.ToString());
        try
        {
            connection.Open();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}
