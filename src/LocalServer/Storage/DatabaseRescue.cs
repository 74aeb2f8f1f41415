using System.Data;
using Microsoft.Data.Sqlite;

namespace Velmorin.LocalServer;

/// <summary>
/// Puts what can still be read of a damaged database into a new file. If a player is not among it whom a copy has, the game is taken from
/// that copy. Only when the new file is whole does it take the old one's place. So a start that was broken off, by a kill or a full disk,
/// has lost nothing: the next one goes on.
/// </summary>
sealed class DatabaseRescue(string path, GameServerOptions options, Schema schema, DatabaseCopies copies)
{
    const string Rescued = ".rescued";

    /// <summary>What was paid is as new as it can be read, whatever becomes of the game: what a copy doesn't know of is credited again.</summary>
    const string PortalTables = "portal_";

    /// <summary>Puts the new database beside the damaged one, under a name that says where that is to go and which copy has helped.</summary>
    public void Begin()
    {
        string? usedCopy = null;
        DatabaseFile.Make(path + ".rescue", options, database =>
        {
            schema.BringUpToDate(database);
            database.Execute($"PRAGMA foreign_keys = OFF");
            usedCopy = database.Run(Fill);
        }, making =>
        {
            var aside = FreeName(path + options.Clock.GetUtcNow().ToString("'.damaged-'yyyyMMdd-HHmmss", CultureInfo.InvariantCulture));
            File.Move(making, aside + Rescued + usedCopy?[path.Length..]);
        });
    }

    /// <summary>Puts a whole new database into the damaged one's place, however far that had come.</summary>
    public RescuedSave? Finish()
    {
        if (Directory.GetFiles(Path.GetDirectoryName(path)!, $"{Path.GetFileName(path)}*{Rescued}*") is not [var rescued, ..]) return null;
        var aside = rescued[..rescued.LastIndexOf(Rescued, StringComparison.Ordinal)];
        foreach (var ending in new[] { "", "-wal", "-shm" }.Where(ending => File.Exists(path + ending))) File.Move(path + ending, aside + ending);
        File.Move(rescued, path);
        return new(aside, DatabaseCopies.TimeOf(rescued));
    }

    static string FreeName(string stem)
    {
        var name = stem;
        for (var count = 2; File.Exists(name); count++) name = $"{stem}-{count}";
        return name;
    }

    /// <summary>Gives the copy from which the game was taken, if it was.</summary>
    string? Fill(Database database)
    {
        var tables = Schema.TablesOf(database).FindAll(table => table != Schema.VersionsTable);
        var game = tables.FindAll(table => !table.StartsWith(PortalTables, StringComparison.Ordinal));
        var torn = tables;
        try
        {
            using var damaged = OpenDamaged();
            torn = tables.FindAll(table => !TakeOver(table, damaged, database));
        }
        catch (SqliteException fault) when (DatabaseFile.IsDamage(fault))
        {
            // The disk can't read its first page.
        }
        torn.ForEach(table => LogUtil.LogWarning(this, $"The table {table} is lost, wholly or in part"));
        var doubtful = StoredProfiles.TakeOutDoubtful(database);

        var players = StoredProfiles.All(database).ConvertAll(player => player.Id);
        // When nobody is left, a damaged newest copy may still have more than a sound older one.
        var tornCopy = players.Count == 0 ? copies.FindTornNewest() : null;
        if (tornCopy is not null)
        {
            game.ForEach(table => DeleteAllBut([], table, database));
            using (var copy = Database.OnlyRead(tornCopy)) torn = [.. torn.Union(game).Where(table => !TakeOver(table, copy, database))];
            doubtful.AddRange(StoredProfiles.TakeOutDoubtful(database));
            players = StoredProfiles.All(database).ConvertAll(player => player.Id);
        }
        var backTo = copies.FindMore(players);
        if ((backTo ?? copies.FindSound()) is { } file)
        {
            using var copy = Database.OnlyRead(file);
            if (backTo is not null)
            {
                // The tables of two days don't fit each other. Only a player who came later than the copy brings everything along.
                players.RemoveAll(StoredProfiles.All(copy).ConvertAll(player => player.Id).Contains);
                game.ForEach(table => DeleteAllBut(players, table, database));
                torn = [.. torn.Union(game)];
            }
            torn.ForEach(table => TakeOver(table, copy, database));
        }
        // Better than none.
        foreach (var profile in doubtful.Where(profile => database.Number($"SELECT 1 FROM profiles WHERE id = {profile._id}") == 0)) StoredProfiles.Write(profile, database);
        return backTo ?? tornCopy;
    }

    /// <summary>
    /// Takes the rows that their mirror confirms. Where one of the two can't be read, the other counts. What is there already stays.
    /// False when something was lost.
    /// </summary>
    static bool TakeOver(string table, Database from, Database to)
    {
        var (columns, mirror) = (Schema.MirroredColumnsOf(to, table), Schema.MirrorOf(table));
        if (columns.Count < Schema.ColumnsOf(to, table).Count) return TakeAll() is not null;
        var same = string.Join(" AND ", columns.Select(column => $"mirror.{column} IS own.{column}"));
        return Take($"SELECT * FROM {table} AS own NOT INDEXED WHERE EXISTS (SELECT 1 FROM {table} AS mirror INDEXED BY {mirror} WHERE {same})") is { } confirmed
            ? confirmed == from.Number(Schema.Sql($"SELECT count(*) FROM {table} NOT INDEXED"))
            : (Take($"SELECT {string.Join(", ", columns)} FROM {table} INDEXED BY {mirror} ORDER BY rowid") ?? TakeAll()) is not null;

        int? TakeAll() => Take($"SELECT * FROM {table} NOT INDEXED");

        int? Take(string rows)
        {
            try
            {
                return from.All(Schema.Sql(rows), row => Insert(to, table, row)).Count;
            }
            catch (SqliteException fault) when (DatabaseFile.IsDamage(fault))
            {
                return null;
            }
        }
    }

    /// <summary>Without its log, if the disk can't read that: nearly all stands in the file itself.</summary>
    Database OpenDamaged()
    {
        var database = new Database(path);
        try
        {
            Schema.TablesOf(database);
            return database;
        }
        catch (SqliteException fault) when (DatabaseFile.IsDamage(fault))
        {
            database.Dispose();
            return Database.OnlyRead(path);
        }
    }

    static void DeleteAllBut(List<string> players, string table, Database database)
    {
        var owner = table == "profiles" ? "id" : Schema.ColumnsOf(database, table).Find(column => column is "player_id" or "player") ?? "'nobody'";
        database.Execute(Schema.Sql($"DELETE FROM {table} WHERE {owner} NOT IN (SELECT value FROM json_each({{0}}))", RulesJson.Write(players)));
    }

    static int Insert(Database db, string table, IDataRecord row)
    {
        var values = new object[row.FieldCount];
        row.GetValues(values);
        // The names come from the damaged file.
        var columns = string.Join(',', values.Select((_, i) => $"\"{string.Concat(row.GetName(i).Where(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_'))}\""));
        var places = string.Join(',', values.Select((_, i) => $"{{{i}}}"));
        return db.Execute(Schema.Sql($"INSERT OR IGNORE INTO {table} ({columns}) VALUES ({places})", values));
    }
}
