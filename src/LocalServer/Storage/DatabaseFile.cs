using System.Data;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Velmorin.LocalServer;

/// <summary>Opens the database in the data folder. A damaged one is set aside, and a new one takes over what can still be read.</summary>
public static class DatabaseFile
{
    public const string Name = "server.db";

    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    internal static (Database Database, string? SetAside) Open(GameServerOptions options, Schema schema)
    {
        if (options.DataFolder is null) return (Connect(":memory:", options, schema), null);
        var path = Path.Combine(options.DataFolder, Name);
        try
        {
            Directory.CreateDirectory(options.DataFolder);
            if (Touch(path) == 0) return (Connect(path, options, schema), null);
            if (FindDamage(path, schema) is not { } damage) return (Connect(path, options, schema), null);

            var aside = PutAside(path, options.Clock);
            LogUtil.LogWarning(nameof(DatabaseFile), $"The database is damaged ({damage}) and was set aside as {Path.GetFileName(aside)}");
            Touch(path);
            var database = Connect(path, options, schema);
            Rescue(aside, database);
            return (database, aside);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SqliteException)
        {
            throw new ServerStartException($"The game can't save in the folder {options.DataFolder}: {fault.Message}", fault);
        }
    }

    /// <summary>Makes sure that the file is there, can be written and is the user's alone; gives its length.</summary>
    static long Touch(string path)
    {
        using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, OwnerOnly);
        return file.Length;
    }

    static Database Connect(string path, GameServerOptions options, Schema schema)
    {
        var database = new Database(path);
        try
        {
            // What is in the write-ahead log outlives a killed program, without a wait for the disk at each batch.
            if (options.Durable) database.Execute($"PRAGMA synchronous = NORMAL");
            else database.Execute($"PRAGMA synchronous = OFF");
            database.Execute($"PRAGMA journal_mode = WAL");
            schema.BringUpToDate(database);
            return database;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    static string? FindDamage(string path, Schema schema)
    {
        var tables = schema.Tables();
        try
        {
            using var database = new Database(path);
            if (database.First($"PRAGMA quick_check(1)", row => row.GetString(0)) is { } finding and not "ok") return finding.ReplaceLineEndings(" ");
            return database.Rehearse(() =>
            {
                schema.BringUpToDate(database);
                return tables.Except(Schema.TablesOf(database)).Select(table => $"the table {table} is missing").FirstOrDefault();
            });
        }
        catch (SqliteException fault) when (IsDamage(fault))
        {
            return fault.Message;
        }
    }

    // Not so a full disk or a file in use.
    static bool IsDamage(SqliteException fault) =>
        fault.SqliteErrorCode is SQLitePCL.raw.SQLITE_ERROR or SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB;

    static string PutAside(string path, TimeProvider clock)
    {
        var stem = string.Create(CultureInfo.InvariantCulture, $"{path}.damaged-{clock.GetUtcNow():yyyyMMdd-HHmmss}");
        var aside = stem;
        for (var count = 2; File.Exists(aside); count++) aside = $"{stem}-{count}";
        foreach (var ending in new[] { "", "-wal", "-shm" }.Where(ending => File.Exists(path + ending))) File.Move(path + ending, aside + ending);
        return aside;
    }

    static void Rescue(string damagedPath, Database database)
    {
        using var damaged = new Database(damagedPath);
        database.Execute($"PRAGMA foreign_keys = OFF");
        foreach (var table in Schema.TablesOf(database).Where(table => table != Schema.VersionsTable))
        {
            database.Run(db =>
            {
                try
                {
                    return damaged.All(FormattableStringFactory.Create($"SELECT * FROM {Quoted(table)}"), row => Insert(db, table, row));
                }
                catch (SqliteException fault)
                {
                    LogUtil.LogWarning(nameof(DatabaseFile), $"The table {table} is lost, wholly or in part: {fault.Message}");
                    return [];
                }
            });
        }
        database.Execute($"PRAGMA foreign_keys = ON");
    }

    static int Insert(Database db, string table, IDataRecord row)
    {
        var values = new object[row.FieldCount];
        row.GetValues(values);
        var columns = string.Join(',', values.Select((_, i) => Quoted(row.GetName(i))));
        var places = string.Join(',', values.Select((_, i) => $"{{{i}}}"));
        return db.Execute(FormattableStringFactory.Create($"INSERT OR IGNORE INTO {Quoted(table)} ({columns}) VALUES ({places})", values));
    }

    static string Quoted(string name) => $"\"{string.Concat(name.Where(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_'))}\"";
}
