namespace Velmorin.Client.Ui;

/// <summary>What may be typed into a name that other players get to see.</summary>
public static class TypedNames
{
    const int MostDashes = 3;
    const int ShortestWord = 2;

    /// <summary>Fills the field, which from now on refuses what doesn't belong in a name.</summary>
    public static void Prepare(TextField input, Player player, string name)
    {
        var (limit, filter) = (player.Constants.player_name_length_limit, player.Table<ChatFilterConfigDataProvider>());
        (input.Text, input.MaxLength) = (name, limit);
        input.Filter = (text, index, added) => text.Length < limit && filter.Allows(text + added) && Fits(text, index, added) ? added : '\0';
    }

    /// <summary>"3 to 14 letters".</summary>
    public static string LimitsText(GameUi ui) => ui.Localization.GetTranslation("#change_name_window_limits")
        .Replace("%max%", ui.Player.Constants.player_name_length_limit.Digits())
        .Replace("%min%", ui.Player.Constants.player_name_length_limit_min.Digits());

    static bool Fits(string text, int index, char added) => added switch
    {
        ' ' => text.ElementAtOrDefault(index) != ' ' && text[..index].Split(' ')[^1].Count(char.IsLetterOrDigit) >= ShortestWord,
        '-' or '_' => text.Count(sign => sign is '-' or '_') < MostDashes && text.ElementAtOrDefault(Math.Max(0, index - 1)) != added,
        _ => char.IsUpper(added) || char.IsLower(added) || char.IsDigit(added),
    };
}
