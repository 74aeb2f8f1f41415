namespace Velmorin.Client.Ui;

/// <summary>The languages that the game speaks. Sheets, settings and buttons write them by these names.</summary>
public enum SystemLanguage
{
    English,
    Russian,
    Spanish,
    German,
    French,
    Italian,
    Portuguese,
    Polish,
    Turkish,
    Japanese,
    Korean,
    ChineseSimplified,
    ChineseTraditional,
}

public static class SystemLanguages
{
    // In the order of the languages.
    static readonly (string Tag, string OwnName)[] all =
    [
        ("en", "English"),
        ("ru", "Русский"),
        ("es", "Español"),
        ("de", "Deutsch"),
        ("fr", "Français"),
        ("it", "Italiano"),
        ("pt", "Português"),
        ("pl", "Polski"),
        ("tr", "Türkçe"),
        ("ja", "日本語"),
        ("ko", "한국어"),
        ("zh-Hans", "简体中文"),
        ("zh-Hant", "繁體中文"),
    ];

    extension(Device device)
    {
        /// <summary>The device's language; English when the game doesn't speak it.</summary>
        public SystemLanguage SystemLanguage => device.Language.Split('-', '_') switch
        {
            ["zh", .. var rest] => rest.Any(part => part is "Hant" or "TW" or "HK" or "MO") ? SystemLanguage.ChineseTraditional : SystemLanguage.ChineseSimplified,
            var parts => (SystemLanguage)Math.Max(0, Array.FindIndex(all, language => language.Tag == parts[0])),
        };
    }

    extension(SystemLanguage language)
    {
        /// <summary>As fonts and web pages know it: "ja", "zh-Hans".</summary>
        public string Tag => all[(int)language].Tag;

        /// <summary>As those who speak it call it.</summary>
        public string OwnName => all[(int)language].OwnName;
    }
}
