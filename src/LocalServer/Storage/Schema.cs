using System.Runtime.CompilerServices;

namespace Velmorin.LocalServer;

/// <summary>The tables of all features. Each feature has its own version: the number of its steps that a database has had.</summary>
sealed class Schema(IReadOnlyList<ServerFeature> features)
{
    public const string VersionsTable = "schema_versions";

    public void BringUpToDate(Database database) => database.Run(db =>
    {
        db.Execute($"CREATE TABLE IF NOT EXISTS schema_versions (feature TEXT PRIMARY KEY, version INTEGER NOT NULL)");
        var versions = db.All($"SELECT feature, version FROM schema_versions", row => (row.GetString(0), row.GetInt32(1))).ToDictionary();
        foreach (var feature in features)
        {
            var (name, steps) = (feature.GetType().Name, feature.Schema);
            var version = versions.GetValueOrDefault(name);
            if (version > steps.Count) throw new ServerStartException("Your saved game is from a newer version. Please update the game.");
            if (version == steps.Count) continue;
            foreach (var step in steps.Skip(version)) db.Execute(FormattableStringFactory.Create(step));
            db.Execute($"INSERT OR REPLACE INTO schema_versions VALUES ({name}, {steps.Count})");
        }
        return true;
    });

    /// <summary>The tables that a sound database has.</summary>
    public List<string> Tables()
    {
        using var empty = new Database(":memory:");
        BringUpToDate(empty);
        return TablesOf(empty);
    }

    public static List<string> TablesOf(Database db) =>
        db.All($"SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite%' ORDER BY rowid", row => row.GetString(0));
}
