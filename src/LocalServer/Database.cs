using System.Data;
using Microsoft.Data.Sqlite;

namespace Velmorin.LocalServer;

/// <summary>
/// The one SQLite file in which the local server keeps everything. Each <see cref="Run{T}"/> is one transaction:
/// a crash or an error leaves nothing half done.
/// </summary>
public sealed class Database
{
    readonly string connectionString;

    public Database(string path)
    {
        connectionString = new SqliteConnectionStringBuilder { DataSource = path, ForeignKeys = true }.ToString();
        using var connection = new SqliteConnection(connectionString);
        connection.Open();
        using var command = new SqliteCommand("PRAGMA journal_mode = WAL", connection);
        command.ExecuteNonQuery();
    }

    public T Run<T>(Func<Session, T> work)
    {
        using var connection = new SqliteConnection(connectionString);
        connection.Open();
        using var transaction = connection.BeginTransaction();
        var result = work(new Session(connection, transaction));
        transaction.Commit();
        return result;
    }

    public void Run(Action<Session> work) => Run(session =>
    {
        work(session);
        return true;
    });

    /// <summary>Runs SQL whose interpolated values become parameters: no value can change what it does.</summary>
    public sealed class Session(SqliteConnection connection, SqliteTransaction transaction)
    {
        /// <summary>Returns the number of changed rows.</summary>
        public int Execute(FormattableString sql)
        {
            using var command = Command(sql);
            return command.ExecuteNonQuery();
        }

        public List<T> All<T>(FormattableString sql, Func<IDataRecord, T> read)
        {
            using var command = Command(sql);
            using var reader = command.ExecuteReader();
            var rows = new List<T>();
            while (reader.Read()) rows.Add(read(reader));
            return rows;
        }

        /// <summary>The first row, or null when there is none.</summary>
        public T? First<T>(FormattableString sql, Func<IDataRecord, T> read) where T : class =>
            All(sql, read).FirstOrDefault();

        SqliteCommand Command(FormattableString sql)
        {
            var names = Enumerable.Range(0, sql.ArgumentCount).Select(i => "$p" + i).ToArray();
            var command = new SqliteCommand(string.Format(sql.Format, names), connection, transaction);
            foreach (var (name, value) in names.Zip(sql.GetArguments()))
                command.Parameters.AddWithValue(name, value ?? DBNull.Value);
            return command;
        }
    }
}
