using System.Text.Json;

namespace Velmorin.ContentTool;

/// <summary>The strict way, always with the API key: a sheet without rows is a failure, and short rows stay short.</summary>
public sealed class GoogleSheetsServiceUtility(GoogleAuthManager settings)
{
    public async Task<SheetRows?> DownloadSheetDataAsync(string spreadsheetId, string sheetName)
    {
        try
        {
            return await new GoogleSheetsAPI(settings).ReadValuesWithApiKey(spreadsheetId, sheetName) switch
            {
                null => GoogleSheetsAPI.Fail("No data was found in the Google Sheets API's answer"),
                { Count: < 2 } => GoogleSheetsAPI.Fail(GoogleSheetsAPI.TooLittle),
                var values => GoogleSheetsAPI.ConvertToListOfDictionaries(values, fillsShortRows: false),
            };
        }
        catch (Exception fault) when (fault is HttpRequestException or TaskCanceledException)
        {
            return GoogleSheetsAPI.Fail(GoogleSheetsAPI.NotLoaded + fault.Message);
        }
        catch (JsonException fault)
        {
            return GoogleSheetsAPI.Fail("The JSON could not be parsed: " + fault.Message);
        }
    }
}

/// <summary>The same for a caller who wants to be called back.</summary>
public sealed class GoogleSheetsService(GoogleAuthManager settings)
{
    public async Task DownloadSheetData(string spreadsheetId, string sheetName, Action<SheetRows?> callback) =>
        callback(await new GoogleSheetsServiceUtility(settings).DownloadSheetDataAsync(spreadsheetId, sheetName));
}
