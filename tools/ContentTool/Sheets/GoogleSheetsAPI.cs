/*
 * Fetches the values of one sheet over HTTP and turns them into rows keyed by the header's names.
 * DownloadSheetDataAsync initialises the settings and picks the way in: a client that carries the
 * service account's token, or the plain client with the key in the address. Both ways go through
 * ReadValues and RowsOf to ConvertToListOfDictionaries. A sheet without data gives an empty list
 * and a warning, whereas null stands for a failure that was logged as an error.
 */
global using SheetRows = System.Collections.Generic.List<System.Collections.Generic.OrderedDictionary<string, string>>;
using System.Text.Json;
using Microsoft.Extensions.Logging;
using Velmorin.SharedRules;

namespace Velmorin.ContentTool;

/// <summary>Reads one sheet of an online spreadsheet as rows, each a map from column name to cell. Null says that it failed, and the log why.</summary>
public sealed class GoogleSheetsAPI(GoogleAuthManager settings)
{
    internal const string NotLoaded = "The data could not be loaded from Google Sheets: ";
    internal const string TooLittle = "Too little data in the spreadsheet (a header and one row of data are needed)";

    /// <summary>
    /// Shared by all instances, so connections are reused. It carries no credential; the key
    /// travels in the address of each request.
    /// </summary>
    static readonly HttpClient plain = new();

    /// <summary>
    /// The property is in lower case because the serializer matches JSON names by case, and the
    /// answer calls it "values".
    /// </summary>
    public sealed record ValuesResponse(List<List<object?>>? values);

    public async Task<SheetRows?> DownloadSheetDataAsync(string spreadsheetId, string sheetName)
    {
        if (!settings.Initialize()) return Fail("Google authentication could not be initialised");
        try
        {
            // Awaited here and not returned as a task, or a failure during the download would slip
            // past the catch below.
            return settings.IsUsingServiceAccount
                ? await DownloadWithServiceAccountAsync(spreadsheetId, sheetName)
                : await DownloadWithApiKeyAsync(spreadsheetId, sheetName);
        }
        catch (Exception fault)
        {
            return Fail(NotLoaded + fault.Message);
        }
    }

    public async Task<SheetRows> DownloadWithServiceAccountAsync(string spreadsheetId, string sheetName)
    {
        try
        {
            // Needed for callers who come here without DownloadSheetDataAsync, and after
            // ResetService, when the settings still count as initialised but the client is gone.
            if (!settings.ServiceAccount.IsInitialized() && !settings.InitializeServiceAccount())
            {
                throw new InvalidOperationException("The Google Sheets service could not be initialised");
            }
            return RowsOf(await ReadValues(settings.ServiceAccount.GetSheetsService(), Address(spreadsheetId, sheetName)));
        }
        catch (Exception fault)
        {
            // Logged and thrown on, so a call through DownloadSheetDataAsync logs the failure
            // twice and ends in null, while a direct caller gets the exception.
            Fail("The data could not be loaded with the service account: " + fault.Message);
            throw;
        }
    }

    public async Task<SheetRows?> DownloadWithApiKeyAsync(string spreadsheetId, string sheetName)
    {
        try
        {
            return RowsOf(await ReadValuesWithApiKey(spreadsheetId, sheetName));
        }
        catch (HttpRequestException fault)
        {
            // A failed request ends in null here; other faults are thrown on.
            return Fail(NotLoaded + fault.Message);
        }
        catch (Exception fault)
        {
            Fail("The data could not be loaded with the API key: " + fault.Message);
            throw;
        }
    }

    /// <summary>The first row names the columns; of two with one name the later counts.</summary>
    /// <param name="fillsShortRows">With empty cells. The service leaves out those at the end of a row.</param>
    public static SheetRows ConvertToListOfDictionaries(IReadOnlyList<IReadOnlyList<object?>>? rows, bool fillsShortRows = true)
    {
        if (rows is not { Count: > 1 }) return Warn(TooLittle);
        return [.. rows.Skip(1).Select(Row)];

        OrderedDictionary<string, string> Row(IReadOnlyList<object?> cells)
        {
            var row = new OrderedDictionary<string, string>();
            // The header sets the width. With the header id, grade, note, the row 7 becomes id "7"
            // and two empty cells, or id "7" alone when short rows are not filled. Cells beyond
            // the header are dropped, and a null cell becomes empty text.
            for (var i = 0; i < rows[0].Count && (fillsShortRows || i < cells.Count); i++) row[$"{rows[0][i]}"] = $"{cells.ElementAtOrDefault(i)}";
            return row;
        }
    }

    /// <summary>What follows "/d/" in a spreadsheet's address.</summary>
    public static string? ExtractSpreadsheetIdFromUrl(string address)
    {
        try
        {
            // The path /spreadsheets/d/abc/edit is cut into "", "spreadsheets", "d", "abc",
            // "edit", and the one after "d" is taken. Without a "d" the result is null and nothing
            // is logged.
            return new Uri(address).AbsolutePath.Split('/').SkipWhile(segment => segment != "d").ElementAtOrDefault(1);
        }
        catch (UriFormatException fault)
        {
            Fail("The spreadsheet's id could not be read: " + fault.Message);
            return null;
        }
    }

    internal Task<List<List<object?>>?> ReadValuesWithApiKey(string spreadsheetId, string sheetName) =>
        ReadValues(plain, $"{Address(spreadsheetId, sheetName)}?key={Uri.EscapeDataString(settings.ApiKey)}");

    internal static SheetRows? Fail(string why)
    {
        LogUtil.LogLine(LogLevel.Error, why);
        return null;
    }

    /// <summary>
    /// Escaping keeps a name with a slash in one segment of the path: Constants/village becomes
    /// Constants%2Fvillage.
    /// </summary>
    string Address(string spreadsheetId, string sheetName) =>
        $"{settings.BaseAddress}/v4/spreadsheets/{Uri.EscapeDataString(spreadsheetId)}/values/{Uri.EscapeDataString(sheetName)}";

    /// <summary>
    /// GetStringAsync throws on a status that is not a success, so null means an answer without
    /// values.
    /// </summary>
    static async Task<List<List<object?>>?> ReadValues(HttpClient http, string address) =>
        JsonSerializer.Deserialize<ValuesResponse>(await http.GetStringAsync(address))?.values;

    static SheetRows RowsOf(List<List<object?>>? values) =>
        values is { Count: > 0 } ? ConvertToListOfDictionaries(values) : Warn("No data was found in the spreadsheet, or the sheet is empty");

    static SheetRows Warn(string why)
    {
        LogUtil.LogLine(LogLevel.Warning, why);
        return [];
    }
}
