using Microsoft.Data.Sqlite;

namespace Tarlo.Service.Storage;

/// <summary>What a real-name check found.</summary>
internal sealed record Identity(string token, bool adult);

/// <summary>All that the service keeps of its players, in one file.</summary>
internal sealed class ServiceDatabase(string path) : IDisposable
{
    private const long _day = 24 * 3600 * 1000;
    private const int _full = 13;

    private const string _schema = """
        PRAGMA journal_mode = WAL;
        CREATE TABLE IF NOT EXISTS users (number INTEGER PRIMARY KEY, uid TEXT NOT NULL UNIQUE, record TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS archives (id TEXT PRIMARY KEY, image TEXT NOT NULL, time INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS named_archives (uid TEXT NOT NULL, archive TEXT NOT NULL, PRIMARY KEY (uid, archive));
        CREATE TABLE IF NOT EXISTS own_archives (uid TEXT NOT NULL, archive TEXT NOT NULL, PRIMARY KEY (uid, archive));
        CREATE TABLE IF NOT EXISTS identities (uid TEXT PRIMARY KEY, token TEXT NOT NULL, adult INTEGER NOT NULL);
        """;

    private readonly SqliteConnection _connection = DatabaseFile.open(path, _schema);
    // One connection serves all requests: they are short, and SQLite writes one at a time anyway.
    private readonly Lock _lock = new();

    /// <summary>A player's earlier uploads give way to this one, unless a record names them.</summary>
    public void saveArchive(string uid, string id, string image, long time)
    {
        lock (_lock)
        {
            using var transaction = _connection.BeginTransaction();
            execute("DELETE FROM archives WHERE id IN (SELECT archive FROM own_archives WHERE uid = $1) AND id NOT IN (SELECT archive FROM named_archives)", uid);
            execute("DELETE FROM own_archives WHERE uid = $1 AND archive NOT IN (SELECT id FROM archives)", uid);
            execute("INSERT INTO archives VALUES ($1, $2, $3)", id, image, time);
            execute("INSERT INTO own_archives VALUES ($1, $2)", uid, id);
            transaction.Commit();
        }
    }

    public string? findArchive(string id) => (string?)scalar("SELECT image FROM archives WHERE id = $1", id);

    /// <summary>Deletes the images of uploads that no player's record names a day later.</summary>
    public void removeForgottenArchives(long now) =>
        execute("DELETE FROM archives WHERE time < $1 AND id NOT IN (SELECT archive FROM named_archives)", now - _day);

    /// <summary>False, and nothing has changed, when one of the images that it names isn't there.</summary>
    public bool saveUser(string uid, string record, List<string> archives)
    {
        lock (_lock)
        {
            if (archives.Exists(archive => findArchive(archive) == null))
                return false;
            using var transaction = _connection.BeginTransaction();
            execute("INSERT INTO users (uid, record) VALUES ($1, $2) ON CONFLICT (uid) DO UPDATE SET record = $2", uid, record);
            execute("DELETE FROM named_archives WHERE uid = $1", uid);
            foreach (string archive in archives)
                execute("INSERT OR IGNORE INTO named_archives VALUES ($1, $2)", uid, archive);
            transaction.Commit();
            return true;
        }
    }

    public (long number, string record)? findUser(string uid)
    {
        lock (_lock)
        {
            using var command = make("SELECT number, record FROM users WHERE uid = $1", uid);
            using var row = command.ExecuteReader();
            return row.Read() ? (row.GetInt64(0), row.GetString(1)) : null;
        }
    }

    /// <summary>The game keeps the answer too: a full disk here must keep nobody out.</summary>
    public void saveIdentity(string uid, Identity identity)
    {
        try
        {
            execute("INSERT OR REPLACE INTO identities VALUES ($1, $2, $3)", uid, identity.token, identity.adult);
        }
        catch (SqliteException e) when (e.SqliteErrorCode == _full)
        {
        }
    }

    public Identity? findIdentity(string uid)
    {
        lock (_lock)
        {
            using var command = make("SELECT token, adult FROM identities WHERE uid = $1", uid);
            using var row = command.ExecuteReader();
            return row.Read() ? new Identity(row.GetString(0), row.GetBoolean(1)) : null;
        }
    }

    public void Dispose()
    {
        lock (_lock)
            _connection.Dispose();
        DatabaseFile.keepCopy(path);
    }

    private int execute(string sql, params object[] values)
    {
        lock (_lock)
        {
            using var command = make(sql, values);
            return command.ExecuteNonQuery();
        }
    }

    private object? scalar(string sql, params object[] values)
    {
        lock (_lock)
        {
            using var command = make(sql, values);
            return command.ExecuteScalar();
        }
    }

    private SqliteCommand make(string sql, params object[] values)
    {
        var command = _connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue("$" + (i + 1), values[i]);
        return command;
    }
}
