namespace Velmorin.SharedRules.Tests;

public sealed class TextTablesTests
{
    [Fact]
    public void Texts_by_language_and_key()
    {
        var texts = new LanguageDataProvider().Fill(Sheet.Parse("a.csv", "key,English,German\n #Hello ,Hello,\n,skipped,x\n")).translations;

        Assert.Equal("Hello", texts["English"].Value["#hello"]);
        Assert.Equal("", texts["German"].Value["#hello"]);
        Assert.Single(texts["German"].Value);
    }

    [Fact]
    public void A_key_that_stands_twice_is_refused()
    {
        using var log = RecordingLog.Start();

        var fault = Assert.Throws<SheetException>(() =>
            new LanguageDataProvider().Fill(Sheet.Parse("a.csv", "key,English,German\nHello ,a,b\nhello,c,d\nhello,e,f\n")));

        Assert.Equal("a.csv, row 3, column key: Duplicated keys in localization sheet", fault.Message);
        Assert.EndsWith("Duplicated key \"hello\" in localization sheet", Assert.Single(log.Errors));
    }

    [Theory]
    [InlineData("1.0.63", true, 0)]
    [InlineData("1.0.80", true, 0)]
    [InlineData("1.0.81", false, 1)]
    [InlineData("1.0", false, 1)]
    [InlineData("1.0.70", false, 0)]
    public void Client_versions(string version, bool isValid, int errors)
    {
        using var log = RecordingLog.Start();
        var table = new RequiredAppVersionConfigProvider().Fill(
            Sheet.Parse("a.csv", "platform,min_version,target_version,banned_versions\nANDROID,1.0.60,1.0.80,\"1.0.69,1.0.70\"\n"));

        Assert.Equal(isValid, table.IsValidVersion(Version.Parse(version), "ANDROID"));
        Assert.Equal(errors, log.Errors.Count);
    }

    [Fact]
    public void Names_with_filtered_words_are_refused()
    {
        var filter = new ChatFilterConfigDataProvider().Fill(Sheet.Parse("a.csv", "entry\nrude\n"));

        Assert.False(filter.Allows("xxRUDExx"));
        Assert.True(filter.Allows("Tamsin"));
    }
}
