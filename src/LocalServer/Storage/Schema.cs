using System.Runtime.CompilerServices;

namespace Velmorin.LocalServer;

/// <summary>The tables of all features. Each feature has its own version: the number of its steps that a database has had.</summary>
sealed class Schema(IReadOnlyList<ServerFeature> features)
{
    public const string VersionsTable = "schema_versions";

    /// <summary>Of a table that has such a column, its own digest stands beside it.</summary>
    const string LongColumn = "json";

    public void BringUpToDate(Database database) => database.Run(db =>
    {
        db.Execute($"CREATE TABLE IF NOT EXISTS schema_versions (feature TEXT PRIMARY KEY, version INTEGER NOT NULL)");
        var versions = db.All($"SELECT feature, version FROM schema_versions", row => (row.GetString(0), row.GetInt32(1))).ToDictionary();
        if (features.Any(feature => VersionOf(feature) > feature.Schema.Count))
        {
            throw new ServerStartException("Your saved game is from a newer version. Please update the game.");
        }
        var outdated = features.Where(feature => VersionOf(feature) < feature.Schema.Count).ToList();
        if (outdated.Count == 0) return true;

        // A step may change columns that the mirrors have.
        TablesOf(db).ForEach(table => db.Execute(Sql($"DROP INDEX IF EXISTS {MirrorOf(table)}")));
        foreach (var feature in outdated)
        {
            foreach (var step in feature.Schema.Skip(VersionOf(feature))) db.Execute(Sql(step));
            db.Execute($"INSERT OR REPLACE INTO schema_versions VALUES ({feature.GetType().Name}, {feature.Schema.Count})");
        }
        TablesOf(db).ForEach(table => db.Execute(Sql($"CREATE INDEX {MirrorOf(table)} ON {table} ({string.Join(", ", MirroredColumnsOf(db, table))})")));
        return true;

        int VersionOf(ServerFeature feature) => versions.GetValueOrDefault(feature.GetType().Name);
    });

    /// <summary>A table or column that a sound database has and this one lacks.</summary>
    public string? FindMissing(Database database)
    {
        using var empty = new Database(":memory:");
        BringUpToDate(empty);
        return TablesOf(empty).SelectMany(table => ColumnsOf(empty, table).Except(ColumnsOf(database, table)).Select(column => $"{table}.{column}")).FirstOrDefault();
    }

    public static List<string> TablesOf(Database db) =>
        db.All($"SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite%' ORDER BY rowid", row => row.GetString(0));

    public static List<string> ColumnsOf(Database db, string table) => db.All($"SELECT name FROM pragma_table_info({table})", row => row.GetString(0));

    /// <summary>
    /// An index in which the table's rows stand a second time. SQLite's check compares both, and so finds a single wrong byte,
    /// which might else pass for another time, another player or a newer version.
    /// </summary>
    public static string MirrorOf(string table) => $"{table}_mirror";

    public static List<string> MirroredColumnsOf(Database db, string table) => ColumnsOf(db, table).FindAll(column => column != LongColumn);

    /// <summary>For SQL that holds names of tables and columns, all of them the server's own.</summary>
    public static FormattableString Sql(string text, params object[] values) => FormattableStringFactory.Create(text, values);
}
