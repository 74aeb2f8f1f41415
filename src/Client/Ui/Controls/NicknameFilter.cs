namespace Velmorin.Client.Ui;

/// <summary>Which characters a name takes: letters, digits, single inner spaces and a few hyphens or underscores, and no banned word.</summary>
public sealed class NicknameFilter(int lengthLimit, ChatFilterConfigDataProvider banned)
{
    const int MostMarks = 3;
    const int ShortestWordBeforeSpace = 2;

    /// <summary>Fills the field, which from now on refuses what doesn't belong in a name.</summary>
    public static void Prepare(TextField input, Player player, string name)
    {
        var limit = player.Constants.player_name_length_limit;
        (input.Text, input.MaxLength) = (name, limit);
        input.Filter = new NicknameFilter(limit, player.Table<ChatFilterConfigDataProvider>()).OnValidateInput;
    }

    /// <summary>"3 to 14 letters".</summary>
    public static string LimitsText(GameUi ui) => ui.Localization.GetTranslation("#change_name_window_limits")
        .Replace("%max%", ui.Player.Constants.player_name_length_limit.Digits())
        .Replace("%min%", ui.Player.Constants.player_name_length_limit_min.Digits());

    /// <summary>The character if it may come in at that place, else '\0'. What is pasted comes here too, one by one.</summary>
    public char OnValidateInput(string text, int index, char typed) =>
        text.Length < lengthLimit && banned.Allows(text + typed) && Fits(text, index, typed) ? typed : '\0';

    static bool Fits(string text, int index, char typed) => typed switch
    {
        ' ' => (index == text.Length || text[index] != ' ') && WordBefore(text, index).Count(char.IsLetterOrDigit) >= ShortestWordBeforeSpace,
        '-' or '_' => text.Count(IsMark) < MostMarks && (text.Length == 0 || text[Math.Max(0, index - 1)] != typed),
        _ => char.IsUpper(typed) || char.IsLower(typed) || char.IsDigit(typed),
    };

    static bool IsMark(char character) => character is '-' or '_';

    static string WordBefore(string text, int index) => text[..index].Split(' ')[^1];
}
