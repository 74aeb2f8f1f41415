/*
 * Tests of the texts: which language is used first, how a choice is kept, how keys and arguments
 * are resolved, and how word endings follow a number. Start builds a manager from the small sheet
 * below, a device language and the shared store, so a second call acts like the next start of the
 * game. The last test covers the built-in texts, which do not need the sheet.
 */
namespace Velmorin.Client.Tests;

public sealed class LocalizationManagerTests
{
    /// <summary>
    /// Only three languages have a column. The rows also cover a text missing in some languages,
    /// one missing in all, and a format with an unclosed brace.
    /// </summary>
    const string Sheet = """
        key,English,Russian,ChineseTraditional
        #ok,OK,Хорошо,好
        #empty,Filled,,
        #nothing,,,
        #rank,Rank {0} of {1},Ранг {0} из {1},{0}/{1}
        #broken,{0} {,{0} {,{0} {
        """;

    readonly MemoryStore store = new();

    LocalizationManager Start(string deviceLanguage) => new(
        new ConfigService(new LanguageDataProvider().Fill(SharedRules.Sheet.Parse("texts.csv", Sheet))),
        new PlayerPrefsWrapper(store),
        new Device("", deviceLanguage, "", ""));

    [Theory]
    [InlineData("ru-RU", null, SystemLanguage.Russian)]
    [InlineData("zh-TW", null, SystemLanguage.ChineseTraditional)]
    [InlineData("zh-Hant-HK", null, SystemLanguage.ChineseTraditional)]
    [InlineData("zh-CN", null, SystemLanguage.English)] // spoken by the game, but not in this sheet
    [InlineData("nl-NL", null, SystemLanguage.English)]
    [InlineData("", null, SystemLanguage.English)]
    [InlineData("en-GB", "Russian", SystemLanguage.Russian)]
    [InlineData("ru-RU", "Klingon", SystemLanguage.Russian)]
    [InlineData("ru-RU", "German", SystemLanguage.Russian)]
    public void The_first_language(string device, string? chosen, SystemLanguage expected)
    {
        // A stored choice beats the device only if it names a language of the sheet. "Klingon" is
        // no language at all and "German" has no column, so both fall back to the device.
        if (chosen is not null) store.SetString("LocalizationManager_Language", chosen);

        Assert.Equal(expected, Start(device).CurrentLanguage);
        // Starting neither corrects nor fills in the stored choice.
        Assert.Equal(chosen, store.GetString("LocalizationManager_Language"));
    }

    [Fact]
    public void A_chosen_language_holds_from_the_next_start_on()
    {
        var localization = Start("en");
        var heard = new List<SystemLanguage>();
        localization.OnLanguageChanged += heard.Add;

        // German is not in the sheet and English is already current, so neither call raises the
        // event.
        localization.ChangeLanguage(SystemLanguage.German);
        localization.ChangeLanguage(SystemLanguage.English);
        Assert.Empty(heard);
        localization.ChangeLanguage(SystemLanguage.Russian);

        Assert.Equal([SystemLanguage.Russian], heard);
        Assert.Equal("Хорошо", localization.GetTranslation("#ok"));
        Assert.Equal(SystemLanguage.Russian, Start("en").CurrentLanguage);
        Assert.Equal([SystemLanguage.English, SystemLanguage.Russian, SystemLanguage.ChineseTraditional], localization.GetSupportedLanguages());
    }

    [Fact]
    public void Keys()
    {
        using var log = RecordingLog.Start();
        var localization = Start("ru");

        // The key is unknown until a translation has been asked for; the same question is answered
        // with true further down.
        Assert.False(localization.HasKey("#ok"));
        Assert.Equal("", localization.GetTranslation(""));
        // GetTranslation lowers the case of a key, while HasKey and TryGetTranslation take it as
        // written.
        Assert.Equal("Хорошо", localization.GetTranslation("#OK"));
        // An empty cell falls back to English; if that is empty too, the result is an empty text
        // and no error.
        Assert.Equal("Filled", localization.GetTranslation("#empty"));
        Assert.Equal("", localization.GetTranslation("#nothing"));
        Assert.True(localization.HasKey("#ok"));
        Assert.False(localization.HasKey("#OK"));
        Assert.False(localization.TryGetTranslation("#OK", out _));
        Assert.Empty(log.Errors);

        // An unknown key comes back in lower case and is logged as an error; a text without #
        // comes back unchanged.
        Assert.Equal("#missing", localization.GetTranslation("#Missing"));
        Assert.Equal("Plain", localization.GetTranslation("Plain"));
        Assert.Equal("[LocalizationManager] GetTranslation: Translation not found for key: #missing", log.Errors[0]);
    }

    [Fact]
    public void Arguments()
    {
        using var log = RecordingLog.Start();
        var localization = Start("en");

        Assert.Equal("Rank 3 of 9", localization.GetTranslation("#rank", 3, 9));
        // A format that fails yields the raw text here and false from TryGetTranslation, with one
        // log line each.
        Assert.Equal("{0} {", localization.GetTranslation("#broken", 3));
        Assert.False(localization.TryGetTranslation("#broken", out _, 3));
        Assert.True(localization.TryGetTranslation("#rank", out var text, 3, 9));
        Assert.Equal("Rank 3 of 9", text);
        Assert.Equal(2, log.Lines.Count(line => line.EndsWith("Format error for translation key: #broken", StringComparison.Ordinal)));
    }

    /// <summary>
    /// The endings after the bar are chosen by number. Russian has three: 21 takes the first, 22
    /// the second, 11 and 111 the third, and the sign is ignored. A missing third ending leaves the
    /// bare stem, and a single English ending serves the plural.
    /// </summary>
    [Theory]
    [InlineData("en", "coin|,s", "1:coin 0:coins 21:coins -1:coin 2:coins")]
    [InlineData("ru", "монет|а,ы,", "1:монета 4:монеты 11:монет 12:монет 21:монета 22:монеты 100:монет 101:монета 111:монет -1:монета 0:монет")]
    [InlineData("ru", "монет|а,ы", "5:монет")]
    [InlineData("en", "coin|s", "5:coins")]
    [InlineData("en", "coin", "5:coin")]
    public void Endings_of_a_word(string language, string word, string expected)
    {
        var localization = Start(language);

        foreach (var pair in expected.Split(' '))
        {
            var parts = pair.Split(':');
            Assert.Equal(parts[1], localization.SetEnding(int.Parse(parts[0], CultureInfo.InvariantCulture), word));
        }
    }

    /// <summary>
    /// A number rules the words after it until the next number, also across a color tag. Words with
    /// no number before them, text in square brackets and numbers too large for an int stay
    /// untouched. In "1M" the letter belongs to the number and makes a plural, in "1 Key" it
    /// belongs to the word.
    /// </summary>
    [Theory]
    [InlineData("5 coin|,s left", "5 coins left")]
    [InlineData("1 coin|,s left", "1 coin left")]
    [InlineData("Take 1 coin|,s", "Take 1 coin")]
    [InlineData("Take 1 coin|,s.", "Take 1 coin.")]
    [InlineData("2 day|,s and hour|,s; 1 minute|,s", "2 days and hours; 1 minute")]
    [InlineData("coin|,s: 5", "coin|,s: 5")]
    [InlineData("[7 coin|,s] coin|,s", "[7 coin|,s] coin|,s")]
    [InlineData("<color=#111111>2 coin|,s</color>", "<color=#111111>2 coins</color>")]
    [InlineData("2 <color=#111111>coin|,s</color>", "2 <color=#111111>coins</color>")]
    [InlineData("99999999999 coin|,s", "99999999999 coin|,s")]
    [InlineData("1.1K coin|,s for 1M gem|,s and 1 Key|,s", "1.1K coins for 1M gems and 1 Key")]
    public void Endings_in_a_text(string text, string expected) => Assert.Equal(expected, Start("en").ApplyEndings(text));

    [Fact]
    public void Texts_before_the_sheets_follow_the_players_choice_and_before_that_the_device()
    {
        var store = new MemoryStore();
        string Text(string language, string key, params object[] args) =>
            new LocalizationInBuild(new PlayerPrefsWrapper(store), new Device("", language, "", "")).GetTranslation(key, args);

        Assert.Equal("Загрузка...", Text("ru", "#loading"));
        Assert.Equal("Loading...", Text("nl", "#loading"));
        Assert.Equal("#unknown", Text("ru", "#unknown"));
        Assert.EndsWith("ID: 17", Text("en", "#support_mail_body", "1.1.0", "ANDROID", 17));
        // The stored choice now beats the Russian device, and German works here without a column
        // in the sheet.
        store.SetString("LocalizationManager_Language", "German");
        Assert.Equal("Spieler-ID:", Text("ru", "#profile_id"));
    }
}
