namespace Velmorin.Client.Ui;

public static class Labels
{
    /// <summary>An empty text leaves its room to the others.</summary>
    public static void ShowText(this Label label, string text) => (label.Text, label.Active) = (text, text.Length > 0);

    /// <summary>Without an address the picture leaves its room to the others.</summary>
    public static void ShowPicture(this Picture picture, string? address) =>
        (picture.Address, picture.Active) = (address ?? "", !string.IsNullOrEmpty(address));

    /// <summary>Puts the player's name into a text. Without a name the text stays as it is.</summary>
    public static string WithNameOf(this string text, Player player) =>
        player.IsLoaded && player.Profile.Profile.PlayerName is { Length: > 0 } name ? text.Replace("%player_name%", name.WithoutTags()) : text;

    /// <summary>For what a player wrote, inside a text that has tags: no tag can begin in it.</summary>
    public static string WithoutTags(this string written) => written.Replace('<', '‹');

    /// <summary>A long text gets smaller before it wraps.</summary>
    public static Label Shrinking(this Label label)
    {
        label.Fit = TextFit.Shrink;
        return label;
    }
}
