using Microsoft.Extensions.Logging;

namespace Velmorin.Client.Ui;

/// <summary>
/// Every text that the player sees, by its key: <c>localization.GetTranslation("#ok")</c>. Labels find keys by themselves,
/// so windows ask only for texts that they put something into. The other half of this class picks the endings of words.
/// </summary>
public sealed partial class LocalizationManager(ConfigService configs, PlayerPrefsWrapper prefs, Device device) : ILocalization
{
    const string LanguagePrefsKey = "LocalizationManager_Language";
    const SystemLanguage DefaultLanguage = SystemLanguage.English;

    static readonly IReadOnlyDictionary<string, string> noTexts = new Dictionary<string, string>();

    SystemLanguage? currentLanguage;
    IReadOnlyDictionary<string, string> currentTranslations = noTexts;
    IReadOnlyDictionary<string, string> englishTranslations = noTexts;

    public event Action<SystemLanguage>? OnLanguageChanged;

    /// <summary>What the player chose; before that, the device's language.</summary>
    public SystemLanguage CurrentLanguage
    {
        get
        {
            if (currentLanguage is { } known) return known;
            var detected = DetectStartLanguage();
            Use(detected);
            LogUtil.Log(this, $"Localization initialized with language: {detected}");
            return detected;
        }
    }

    /// <summary>Null as long as the player has chosen none.</summary>
    internal static SystemLanguage? ChosenLanguage(PlayerPrefsWrapper prefs) =>
        EnumParser<SystemLanguage>.TryConvert(prefs.GetString(LanguagePrefsKey, ""), out var chosen) ? chosen : null;

    /// <summary>From now on the game's labels speak the player's language, in its own forms of the letters.</summary>
    public void SpeakIn(Game game)
    {
        game.Translate = GetTranslation;
        game.Fonts.Language = CurrentLanguage.Tag;
        OnLanguageChanged += language =>
        {
            game.Fonts.Language = language.Tag;
            // What is on the screen until the reload needs another width for its texts.
            foreach (var label in game.Root.Tree().OfType<Label>()) label.MarkLayout();
        };
    }

    public bool IsLanguageSupported(SystemLanguage language) => Sheet.translations.ContainsKey(language.ToString());

    /// <summary>In the order of the sheet's columns.</summary>
    public List<SystemLanguage> GetSupportedLanguages() => EnumParser<SystemLanguage>.Convert(Sheet.translations.Keys);

    /// <summary>Stores the choice. What is on the screen changes with the reload that follows.</summary>
    public void ChangeLanguage(SystemLanguage language)
    {
        if (!IsLanguageSupported(language))
        {
            LogUtil.LogWarning(this, $"Language {language} is not supported!");
            return;
        }
        if (CurrentLanguage == language) return;
        Use(language);
        prefs.SetString(LanguagePrefsKey, language.ToString());
        OnLanguageChanged?.Invoke(language);
        LogUtil.Log(this, $"Language changed to: {language}");
    }

    /// <summary>Takes the key exactly as it stands.</summary>
    public bool HasKey(string key) => currentTranslations.ContainsKey(key);

    /// <summary>A key that is missing is shown itself, so that it can be found and mended.</summary>
    public string GetTranslation(string? key)
    {
        if (string.IsNullOrEmpty(key)) return "";
        if (key[0] == '#') key = key.ToLowerInvariant();
        _ = CurrentLanguage;
        if (!currentTranslations.TryGetValue(key, out var text))
        {
            LogUtil.LogError(this, "Translation not found for key: " + key);
            return key;
        }
        return text.Length == 0 ? englishTranslations.GetValueOrDefault(key, text) : text;
    }

    /// <summary>Puts the arguments into the places {0}, {1} of the text.</summary>
    public string GetTranslation(string? key, params object[] args) => Format(nameof(LocalizationManager), key, GetTranslation(key), args);

    /// <summary>For what may be a key or a ready text: takes it exactly as it stands, in the current language only.</summary>
    public bool TryGetTranslation(string? key, [NotNullWhen(true)] out string? text, params object[] args)
    {
        if (!currentTranslations.TryGetValue(key ?? "", out text)) return false;
        if (!TryFormat(text, args, out var formatted)) LogUtil.LogLine(LogLevel.Warning, FormatError(key));
        text = formatted;
        return text is not null;
    }

    internal static string Format(string caller, string? key, string text, object[] args)
    {
        if (TryFormat(text, args, out var formatted)) return formatted;
        LogUtil.LogWarning(caller, FormatError(key), memberName: nameof(GetTranslation));
        return text;
    }

    static bool TryFormat(string text, object[] args, [NotNullWhen(true)] out string? formatted)
    {
        formatted = text;
        if (args.Length == 0) return true;
        try
        {
            formatted = string.Format(CultureInfo.InvariantCulture, text, args);
            return true;
        }
        catch (FormatException)
        {
            formatted = null;
            return false;
        }
    }

    static string FormatError(string? key) => "Format error for translation key: " + key;

    LanguageDataProvider Sheet => configs.GetConfigDataProvider<LanguageDataProvider>(configs.GetConfigsHash());

    SystemLanguage DetectStartLanguage()
    {
        if (ChosenLanguage(prefs) is { } chosen && IsLanguageSupported(chosen)) return chosen;
        return IsLanguageSupported(device.SystemLanguage) ? device.SystemLanguage : DefaultLanguage;
    }

    void Use(SystemLanguage language)
    {
        currentLanguage = language;
        if (!Sheet.translations.TryGetValue(language.ToString(), out var texts)) LogUtil.LogError(this, "Have no translations for language");
        currentTranslations = texts?.Value ?? noTexts;
        englishTranslations = texts is not null && language != DefaultLanguage && Sheet.translations.TryGetValue(DefaultLanguage.ToString(), out var english)
            ? english.Value : noTexts;
    }
}
