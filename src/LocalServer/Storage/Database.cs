using System.Data;
using Microsoft.Data.Sqlite;

namespace Velmorin.LocalServer;

/// <summary>
/// The one SQLite database in which the server keeps everything. The interpolated values of its SQL become parameters,
/// so none can change what it does. A GUID is stored as its text, a time as the rules write it.
/// </summary>
public sealed class Database : IDisposable
{
    readonly Lock gate = new();
    readonly SqliteConnection connection;
    SqliteTransaction? transaction;

    internal Database(string path) : this(new SqliteConnectionStringBuilder { DataSource = path })
    {
        // So the index of the log lies in memory. In a mapped file, a full disk can end the program when it writes there.
        Execute($"PRAGMA locking_mode = EXCLUSIVE");
    }

    Database(SqliteConnectionStringBuilder file)
    {
        file.Pooling = false;
        connection = new SqliteConnection(file.ToString());
        connection.Open();
    }

    /// <summary>For a file to which nobody writes. Nothing is made beside it.</summary>
    internal static Database OnlyRead(string path) =>
        new(new SqliteConnectionStringBuilder { DataSource = $"file:{Uri.EscapeDataString(Path.GetFullPath(path))}?immutable=1", Mode = SqliteOpenMode.ReadOnly });

    /// <summary>For whoever keeps in memory what was written.</summary>
    public event Action? RolledBack;

    /// <summary>One transaction, one at a time: a crash or an error leaves nothing half done. Inside another, it is a part of that.</summary>
    public T Run<T>(Func<Database, T> work)
    {
        lock (gate)
        {
            if (transaction is not null) return work(this);
            using var begun = transaction = connection.BeginTransaction(deferred: true);
            try
            {
                var result = work(this);
                begun.Commit();
                return result;
            }
            catch
            {
                RolledBack?.Invoke();
                throw;
            }
            finally
            {
                transaction = null;
            }
        }
    }

    /// <summary>The same, but all that it writes is taken back.</summary>
    public T Rehearse<T>(Func<T> work) => Run(db =>
    {
        db.Execute($"SAVEPOINT rehearsal");
        try
        {
            return work();
        }
        finally
        {
            // On a full disk SQLite has already taken back the whole transaction.
            if (SQLitePCL.raw.sqlite3_get_autocommit(db.connection.Handle) == 0) db.Execute($"ROLLBACK TO rehearsal; RELEASE rehearsal");
        }
    });

    /// <summary>Returns the number of changed rows.</summary>
    public int Execute(FormattableString sql) => With(sql, command => command.ExecuteNonQuery());

    public List<T> All<T>(FormattableString sql, Func<IDataRecord, T> read) => With(sql, command =>
    {
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    });

    /// <summary>The first row, or null when there is none.</summary>
    public T? First<T>(FormattableString sql, Func<IDataRecord, T> read) where T : class => All(sql, read).FirstOrDefault();

    /// <summary>The first value of the first row; 0 when there is none.</summary>
    public long Number(FormattableString sql) => All(sql, row => row.IsDBNull(0) ? 0 : row.GetInt64(0)).FirstOrDefault();

    /// <summary>Whether what is committed must have reached the disk, so that it outlives the machine too.</summary>
    internal Database WaitForDisk(bool waits)
    {
        if (waits) Execute($"PRAGMA synchronous = FULL; PRAGMA fullfsync = ON");
        else Execute($"PRAGMA synchronous = OFF");
        return this;
    }

    internal void CopyTo(Database other)
    {
        lock (gate) connection.BackupDatabase(other.connection);
    }

    public void Dispose()
    {
        lock (gate) connection.Dispose();
    }

    T With<T>(FormattableString sql, Func<SqliteCommand, T> run)
    {
        var names = Enumerable.Range(0, sql.ArgumentCount).Select(i => "$p" + i).ToArray();
        var text = names.Length == 0 ? sql.Format : string.Format(CultureInfo.InvariantCulture, sql.Format, names);
        lock (gate)
        {
            using var command = new SqliteCommand(text, connection, transaction);
            foreach (var (name, value) in names.Zip(sql.GetArguments())) command.Parameters.AddWithValue(name, Stored(value));
            return run(command);
        }
    }

    static object Stored(object? value) => value switch
    {
        null => DBNull.Value,
        Guid id => id.ToString(),
        DateTime time => time.ToISOFormat(),
        _ => value,
    };
}
