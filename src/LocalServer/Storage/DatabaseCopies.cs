using Microsoft.Data.Sqlite;

namespace Velmorin.LocalServer;

/// <summary>
/// The copies beside the database: one of the last start, and one of the last day before it on which the game was started.
/// The name of each says when it was made.
/// </summary>
sealed class DatabaseCopies(string path, GameServerOptions options)
{
    const string Mark = ".copy-", TimeFormat = "yyyyMMdd-HHmmss";

    // The player may have made others.
    IEnumerable<string> NewestFirst =>
        Directory.GetFiles(Path.GetDirectoryName(path)!, Path.GetFileName(path) + Mark + "*").Where(copy => TimeOf(copy) is not null).OrderDescending(StringComparer.Ordinal);

    public bool Exist => NewestFirst.Any();

    /// <summary>When it was made; null when its name doesn't say.</summary>
    public static DateTime? TimeOf(string copy) =>
        DateTime.TryParseExact(copy.Split(Mark)[^1], TimeFormat, CultureInfo.InvariantCulture, 0, out var time) ? time : null;

    /// <summary>The newest sound copy with a player who is not among these.</summary>
    public string? FindMore(IEnumerable<string> players) => NewestFirst.FirstOrDefault(copy => PlayersOf(copy).Except(players).Any() && IsSound(copy));

    public string? FindSound() => NewestFirst.FirstOrDefault(IsSound);

    /// <summary>The newest copy, if it is damaged and still has a whole player.</summary>
    public string? FindTornNewest() => NewestFirst.FirstOrDefault() is { } newest && !IsSound(newest)
        ? Ask(newest, database => StoredProfiles.All(database).Exists(player => player.IsWhole) ? newest : null)
        : null;

    /// <summary>Only of a sound database that has all players of the copies. Each copy is whole before another one goes.</summary>
    public void Keep(Database database)
    {
        if (database.Number($"SELECT count(*) FROM profiles") == 0) return;
        try
        {
            var now = options.Clock.GetUtcNow();
            var made = path + Mark + now.ToString(TimeFormat, CultureInfo.InvariantCulture);
            DatabaseFile.Make(path + ".copying", options, database.CopyTo, making => File.Move(making, made, overwrite: true));
            var ofDayBefore = NewestFirst.FirstOrDefault(copy => TimeOf(copy) < now.Date);
            foreach (var copy in NewestFirst.Where(copy => copy != made && copy != ofDayBefore)) File.Delete(copy);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SqliteException)
        {
            // The game itself may still have room.
            LogUtil.LogWarning(this, $"The database could not be copied: {fault.Message}");
        }
    }

    static List<string> PlayersOf(string copy) => Ask(copy, database => database.All($"SELECT id FROM profiles", row => row.GetString(0))) ?? [];

    static bool IsSound(string copy) => Ask(copy, database => DatabaseFile.FindDamage(database) is null && StoredProfiles.All(database).TrueForAll(player => player.IsWhole) ? copy : null) is not null;

    static T? Ask<T>(string copy, Func<Database, T?> question) where T : class
    {
        try
        {
            using var database = Database.OnlyRead(copy);
            return question(database);
        }
        catch (SqliteException)
        {
            return null;
        }
    }
}
