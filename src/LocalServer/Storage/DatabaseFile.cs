using System.Data;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Velmorin.LocalServer;

/// <summary>
/// Opens the database in the data folder. What can still be read of a damaged one goes into a new file, and only when that is whole
/// does it take the old one's place. So a start that was broken off, by a kill or a full disk, has lost nothing: the next one goes on.
/// </summary>
public static class DatabaseFile
{
    public const string Name = "server.db";

    const string InTheMaking = ".rescue", Rescued = ".rescued";

    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    internal static (Database Database, string? SetAside) Open(GameServerOptions options, Schema schema)
    {
        if (options.DataFolder is null) return (Connect(":memory:", options, schema), null);
        var path = Path.Combine(options.DataFolder, Name);
        try
        {
            Directory.CreateDirectory(options.DataFolder);
            var aside = FinishRescue(path);
            if (Touch(path) > 0 && FindDamage(path, schema) is { } damage)
            {
                Rescue(path, FreeName(string.Create(CultureInfo.InvariantCulture, $"{path}.damaged-{options.Clock.GetUtcNow():yyyyMMdd-HHmmss}")), schema);
                aside = FinishRescue(path);
                LogUtil.LogWarning(nameof(DatabaseFile), $"The database is damaged ({damage}) and was set aside as {Path.GetFileName(aside)}");
            }
            return (Connect(path, options, schema), aside);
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

    /// <summary>Puts a new database beside the damaged one, under a name that says where that is to go.</summary>
    static void Rescue(string damagedPath, string aside, Schema schema)
    {
        var making = damagedPath + InTheMaking;
        DeleteHalfMade();
        try
        {
            Touch(making);
            using (var damaged = new Database(damagedPath))
            using (var database = new Database(making))
            {
                schema.BringUpToDate(database);
                database.Execute($"PRAGMA foreign_keys = OFF");
                database.Run(db =>
                {
                    foreach (var table in Schema.TablesOf(db).Where(table => table != Schema.VersionsTable)) TakeOver(table, damaged, db);
                    return true;
                });
            }
            File.Move(making, aside + Rescued);
        }
        finally
        {
            // It takes the room that a full disk lacks.
            DeleteHalfMade();
        }

        void DeleteHalfMade() => Array.ForEach([making + "-journal", making], File.Delete);
    }

    static string FreeName(string stem)
    {
        var name = stem;
        for (var count = 2; File.Exists(name); count++) name = $"{stem}-{count}";
        return name;
    }

    /// <summary>Puts a whole new database into the damaged one's place, however far that had come. Gives where the damaged one is, if there was one.</summary>
    static string? FinishRescue(string path)
    {
        if (Directory.GetFiles(Path.GetDirectoryName(path)!, $"{Name}.*{Rescued}") is not [var rescued, ..]) return null;
        var aside = rescued[..^Rescued.Length];
        foreach (var ending in new[] { "", "-wal", "-shm" }.Where(ending => File.Exists(path + ending))) File.Move(path + ending, aside + ending);
        File.Move(rescued, path);
        return aside;
    }

    static void TakeOver(string table, Database damaged, Database database)
    {
        try
        {
            damaged.All(FormattableStringFactory.Create($"SELECT * FROM {Quoted(table)}"), row => Insert(database, table, row));
        }
        catch (SqliteException fault) when (IsDamage(fault))
        {
            LogUtil.LogWarning(nameof(DatabaseFile), $"The table {table} is lost, wholly or in part: {fault.Message}");
        }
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
