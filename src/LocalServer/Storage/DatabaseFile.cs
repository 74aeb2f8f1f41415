using Microsoft.Data.Sqlite;

namespace Velmorin.LocalServer;

/// <summary>
/// Opens the database in the data folder. A sound one is copied at each start. Of a damaged one, or one that has lost a player, the rescue
/// saves what it can, with the help of the copies.
/// </summary>
public static class DatabaseFile
{
    public const string Name = "server.db";

    /// <summary>SQLITE_IOERR_CORRUPTFS, which the library doesn't name.</summary>
    const int BadSector = SQLitePCL.raw.SQLITE_IOERR | (33 << 8);

    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    internal static (Database Database, RescuedSave? Rescued) Open(GameServerOptions options, Schema schema)
    {
        if (options.DataFolder is null) return (Connect(":memory:", options, schema), null);
        var path = Path.Combine(options.DataFolder, Name);
        try
        {
            Directory.CreateDirectory(options.DataFolder);
            var copies = new DatabaseCopies(path, options);
            var rescue = new DatabaseRescue(path, options, schema, copies);
            var rescued = rescue.Finish();
            if (FindDamage(path, Touch(path), schema, copies) is { } damage)
            {
                rescue.Begin();
                rescued = rescue.Finish();
                var end = rescued!.BackTo is { } time ? $"; the game goes on from {time.ToISOFormat()}" : "";
                LogUtil.LogWarning(nameof(DatabaseFile), $"The database is damaged ({damage}) and was set aside as {Path.GetFileName(rescued.Damaged)}{end}");
            }
            var database = Connect(path, options, schema);
            copies.Keep(database);
            return (database, rescued);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SqliteException)
        {
            throw new ServerStartException($"The game can't save in the folder {options.DataFolder}: {fault.Message}", fault);
        }
    }

    /// <summary>Makes sure that the file is there, can be written and is the user's alone; gives its length.</summary>
    internal static long Touch(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.ReadWrite };
        // From the first moment on: who has opened it once can read all that is written later.
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnerOnly;
        using var file = new FileStream(path, options);
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, OwnerOnly);
        return file.Length;
    }

    /// <summary>Makes a database aside. It gets its place only when it is whole and on the disk.</summary>
    internal static void Make(string path, GameServerOptions options, Action<Database> fill, Action<string> place)
    {
        DeleteHalfMade();
        try
        {
            Touch(path);
            using (var database = new Database(path).WaitForDisk(options.Durable))
            {
                // Each journal on the disk is one more wait, and nobody would go back to it.
                database.Execute($"PRAGMA journal_mode = MEMORY");
                fill(database);
            }
            place(path);
        }
        finally
        {
            // It takes the room that a full disk lacks.
            DeleteHalfMade();
        }

        void DeleteHalfMade() => Array.ForEach([path + "-journal", path], File.Delete);
    }

    // Not so a full disk or a file in use. That the file may be written is known by then. One that was cut short beside its log fails in reading.
    internal static bool IsDamage(SqliteException fault) =>
        fault.SqliteErrorCode is SQLitePCL.raw.SQLITE_ERROR or SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB or SQLitePCL.raw.SQLITE_READONLY
        || fault.SqliteExtendedErrorCode is SQLitePCL.raw.SQLITE_IOERR_READ or SQLitePCL.raw.SQLITE_IOERR_SHORT_READ or BadSector;

    /// <summary>What SQLite itself finds. It also compares each row with its <see cref="Schema.MirrorOf">mirror</see>.</summary>
    internal static string? FindDamage(Database database) =>
        database.First($"PRAGMA integrity_check(1)", row => row.GetString(0)) is { } finding and not "ok" ? finding.ReplaceLineEndings(" ") : null;

    static Database Connect(string path, GameServerOptions options, Schema schema)
    {
        var database = new Database(path);
        try
        {
            // All that is confirmed stands in the file itself, where damage is seen: a log with a wrong byte just seems to end there.
            database.WaitForDisk(options.Durable).Execute($"PRAGMA journal_mode = WAL; PRAGMA wal_autocheckpoint = 1");
            schema.BringUpToDate(database);
            return database;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    static string? FindDamage(string path, long length, Schema schema, DatabaseCopies copies)
    {
        if (length == 0) return copies.Exist ? "it is empty" : null;
        try
        {
            using var database = new Database(path);
            return FindDamage(database) ?? database.Rehearse(() =>
            {
                schema.BringUpToDate(database);
                // One wrong byte keeps SQLite from writing.
                database.Execute($"UPDATE schema_versions SET version = version");
                if (schema.FindMissing(database) is { } missing) return $"{missing} is missing";
                var players = StoredProfiles.All(database);
                return players.Exists(player => !player.IsWhole) ? "a profile is not as it was written"
                    : copies.FindMore(players.Select(player => player.Id)) is not null ? "a player is missing"
                    : null;
            });
        }
        catch (SqliteException fault) when (IsDamage(fault))
        {
            return fault.Message;
        }
    }
}

/// <summary>What became of a damaged database.</summary>
/// <param name="Damaged">Where it lies now.</param>
/// <param name="BackTo">From when the game is, if it had to be taken from a copy.</param>
public sealed record RescuedSave(string Damaged, DateTime? BackTo);
