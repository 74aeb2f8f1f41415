/*
 * Runs the spreadsheet download and the CSV export in a temporary folder, with a service on the
 * same machine instead of the real one. xUnit builds the class anew for each test case, so every
 * case starts with an empty folder and its own service, and Dispose ends both. The tests put
 * answers or settings in place, start a RecordingLog, run the command, and then compare its
 * result, the files and the logged lines. Sheets reach the service by name, so a name that is
 * missing there plays the part of a failed download.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace Velmorin.ContentTool.Tests;

public sealed class SheetDownloadTests : IDisposable
{
    /// <summary>
    /// Made once for all cases, since creating an RSA key is slow. Any well-formed key will do,
    /// because the service hands out its token without checking a signature.
    /// </summary>
    static readonly string privateKey = RSA.Create(2048).ExportPkcs8PrivateKeyPem();

    /// <summary>
    /// The first data row holds a comma, quotes, a line break and a number, which a CSV writer can
    /// easily spoil. The second has one cell for three columns.
    /// </summary>
    readonly SheetServiceStandIn service = new() { Sheets = { ["Texts/a#b"] = """{"values":[["id","text","n"],["a","x, \"y\"\nü",3],["b"]]}""" } };
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("sheets");

    /// <summary>
    /// Each access makes a new manager, so a test may change what it got without touching another's
    /// settings.
    /// </summary>
    GoogleAuthManager WithKey => new() { BaseAddress = service.Url, IsUsingServiceAccount = false, IsUsingApiKey = true, ApiKey = SheetServiceStandIn.Key };

    public void Dispose()
    {
        service.Dispose();
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData("key")]
    [InlineData("account")]
    [InlineData("key file")]
    public async Task A_sheet_comes_into_the_content_cell_for_cell(string way)
    {
        var settings = WithKey;
        // With both chosen the account wins, so a wrong key does no harm.
        if (way != "key") (settings.IsUsingServiceAccount, settings.ApiKey) = (true, "wrong");
        // The line breaks of the key go in as the two characters backslash and n, as they look in
        // a JSON text. The key can only be read once they are turned back.
        if (way == "account") settings.ServiceAccountSettings = new("tool@example.org", "1", privateKey.Replace("\n", "\\n"), "", "p", service.Url + "/token");
        if (way == "key file")
        {
            // The assignment inside the call sets the path in the settings and names the file to
            // write in one go. Here the serializer escapes the key's line breaks.
            File.WriteAllText(settings.ServiceAccountJsonPath = Path.Combine(folder.FullName, "key.json"), JsonSerializer.Serialize(
                new { type = "service_account", client_email = "tool@example.org", private_key = privateKey, token_uri = service.Url + "/token" }));
        }
        using var log = RecordingLog.Start();

        // The service knows only the spreadsheet "book", so the id must be cut out of the full
        // address. The slash and # in the sheet's name must be escaped, or the path would not
        // match there.
        Assert.True(await SheetsCommand.Run(folder.FullName, settings, "https://example.org/spreadsheets/d/book/edit", "Texts/a#b"), string.Join('\n', log.Lines));

        // The header gives the columns and is no row. The number 3 comes back as text, and the
        // short row is filled up with empty cells to "b||".
        Assert.Equal(["a|x, \"y\"\nü|3", "b||"], Sheet.Load(folder.FullName, "Texts").Rows.Select(row => string.Join('|', row.Columns.Select(row.Text))));
    }

    [Fact]
    public void An_exported_sheet_has_the_spreadsheet_s_columns_and_every_cell()
    {
        // The export must move assets ahead of binary_unlock, put tabs between cells, end lines
        // with CRLF and undo the doubled quotes of the JSON cell. Empty cells have to stay, or
        // later ones would slip to the left.
        File.WriteAllText(Path.Combine(folder.FullName, "FamilySkins.csv"),
            "character_id,skin_id,grade,max_level,effects,skills,upgrades,binary_unlock,show_binary_unlock,assets\n" +
            "amara,festive,UR,2,\"e1;a;;,e2;b;;\",,\"{\"\"1\"\":{}}\",x;1;,,{}\n");

        Assert.Equal("character_id\tskin_id\tgrade\tmax_level\teffects\tskills\tupgrades\tassets\tbinary_unlock\tshow_binary_unlock\r\n" +
            "amara\tfestive\tUR\t2\te1;a;;,e2;b;;\t\t{\"1\":{}}\t{}\tx;1;\t\r\n", ExportCommand.ExportSheetsData(folder.FullName, "FamilySkins"));
    }

    [Theory]
    [InlineData(null, "could not be loaded from Google Sheets", "could not be loaded from Google Sheets")]
    [InlineData("<html>", "could not be loaded with the API key", "The JSON could not be parsed")]
    [InlineData("{}", "or the sheet is empty", "No data was found in the Google Sheets API's answer")]
    [InlineData("""{"values":[["id"]]}""", "Too little data", "Too little data")]
    public async Task One_sheet_that_can_not_be_had_changes_no_file(string? answer, string told, string toldStrictly)
    {
        // With null the sheet stays unknown to the service, which then refuses it with 403. The
        // other answers arrive with 200 and fail only when they are read.
        if (answer is not null) service.Sheets["Other"] = answer;
        using var log = RecordingLog.Start();

        // The first sheet is good and comes before the bad one, yet the folder must stay empty:
        // nothing may be written until all sheets are there.
        Assert.False(await SheetsCommand.Run(folder.FullName, WithKey, "book", "Texts/a#b", "Other"));
        // The strict service reports failure by passing null to its callback. It runs second, so
        // its message is the last error, while the command's is the first line of the log.
        await new GoogleSheetsService(WithKey).DownloadSheetData("book", "Other", Assert.Null);

        Assert.Empty(folder.GetFileSystemInfos());
        Assert.Contains(told, log.Lines[0]);
        Assert.Contains(toldStrictly, log.Errors[^1]);
        // The key travels in the request's address, so a message that quotes the address would
        // show it, either plain or with its space escaped.
        Assert.DoesNotContain(log.Lines, line => line.Contains("a key") || line.Contains("a%20key"));
    }

    /// <summary>
    /// Row 1 is "b", which has only its first cell. This way gives it the key "id" alone, where the
    /// command fills the missing cells.
    /// </summary>
    [Fact]
    public async Task The_strict_way_leaves_a_short_row_short() =>
        Assert.Equal(["id"], (await new GoogleSheetsServiceUtility(WithKey).DownloadSheetDataAsync("book", "Texts/a#b"))![1].Keys);

    /// <summary>
    /// Empty settings choose the service account, as the first case shows. The last three cases
    /// have these incomplete settings too, yet expect a complaint about the address or the name as
    /// the first error, so those checks must come before the sign-in.
    /// </summary>
    [Theory]
    [InlineData("{}", "book", "A", "The service account could not be initialised. Check")]
    [InlineData("""{"ServiceAccountSettings":{"ServiceAccountEmail":"a"}}""", "book", "A", "settings are not valid")]
    [InlineData("""{"ServiceAccountSettings":{"ServiceAccountEmail":"a","PrivateKey":"b"}}""", "book", "A", "could not be initialised: ")]
    [InlineData("""{"IsUsingServiceAccount":false,"IsUsingApiKey":true}""", "book", "A", "No API key is given")]
    [InlineData("""{"IsUsingServiceAccount":false}""", "book", "A", "No authentication method is chosen")]
    [InlineData("{}", "no/address", "A", "The spreadsheet's id could not be read")]
    [InlineData("{}", "https://example.org/x/d", "A", "names no spreadsheet")]
    [InlineData("{}", "book", "../A", "is not among the sheets")]
    public async Task What_is_wrong_with_the_call_is_told(string settings, string spreadsheet, string name, string told)
    {
        var path = Path.Combine(folder.FullName, "settings.json");
        File.WriteAllText(path, settings);
        using var log = RecordingLog.Start();

        Assert.False(await SheetsCommand.Run(folder.FullName, GoogleAuthManager.LoadOrCreateSettings(path), spreadsheet, name));

        Assert.Contains(told, log.Errors[0]);
    }
}
