/*
 * Builds config tables from short texts, so that a test states only the cells it is about. Client,
 * Server and Ratings each supply a full default row, and Table lays the given rows over it before
 * the provider parses the result. Parsing is the provider's own, so a bad cell fails here as a
 * SheetException.
 */
namespace Velmorin.SharedRules.Tests;

/// <summary>Small sheets for tests. A row names only the cells that matter: "id=fair group=fairs duration=60".</summary>
public static class ActivitySheets
{
    const string Unlock = "binary_unlock_type= binary_unlock_value= binary_unlock_modulation= ";
    const string Calendar = Unlock + "id=a activity_name=a sub_group= repeat_count=0 start_day_type=Always start_time= " +
        "resources_to_clear= resources_to_convert= ";

    public static ClientActivitiesConfigProvider Client(params string[] rows) =>
        Table<ClientActivitiesConfigProvider>(Calendar + "duration= refresh_end_date_time=", rows);

    public static ServerActivitiesConfigProvider Server(params string[] rows) => Table<ServerActivitiesConfigProvider>(
        Calendar + "group=g duration=86400 server_lifetime= claim_rewards_duration= has_cross_server= stay_server_live=", rows);

    public static RatingRewardsConfigProvider Ratings(params string[] rows) => Table<RatingRewardsConfigProvider>(
        "id=1 activity_name= activity_group=g rating_type=custom:score filter_value_type=total server_type=server rewards=", rows);

    /// <param name="usual">Every column, with the cell of rows that don't name it.</param>
    public static T Table<T>(string usual, params string[] rows) where T : IConfigDataProvider, new()
    {
        var table = new T();
        var columns = Cells(usual);
        // The default text decides which columns exist and their order. A cell whose name is not
        // among them is dropped without an error, so a misspelt column leaves the default in
        // force.
        return table.Fill(TestContent.Table(table.SheetName, string.Join('|', columns.Keys),
            [.. rows.Select(Cells).Select(row => columns.Select(column => row.GetValueOrDefault(column.Key, column.Value)).ToArray())]));
    }

    /// <summary>
    /// Spaces part the cells, so a value can't contain one. Only the first equals sign splits,
    /// which keeps coin_7d=gems:5 whole as a value; a name given twice in one row throws.
    /// </summary>
    static Dictionary<string, string> Cells(string row) => row.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select(cell => cell.Split('=', 2)).ToDictionary(cell => cell[0], cell => cell[1]);
}
