namespace Velmorin.Client.Features;

/// <summary>The words that offers share.</summary>
public static class OfferTexts
{
    /// <summary>For cells of a sheet that may hold either.</summary>
    public static string KeyOrText(this GameUi ui, string words) => ui.Localization.TryGetTranslation(words, out var text) ? text : words;

    /// <summary>A thing's own key where the language has one, else that of its kind.</summary>
    public static string OwnKeyOr(this GameUi ui, string own, string general) => ui.Localization.TryGetTranslation(own, out _) ? own : general;

    /// <summary>"4d 6h left", for a dark ground.</summary>
    public static string TimeLeftText(this GameUi ui, DateTime end) => ui.Text("#left_timer_green", ui.TimeText(ui.TimeUntil(end)))
        .Replace("#0C8F5F", "#37E3A4", StringComparison.OrdinalIgnoreCase);

    /// <summary>"Friend of the harbour +20"; empty for rewards without such points.</summary>
    public static string VipLine(this GameUi ui, List<RewardBase> rewards, string between = " ") => rewards.Find(IsVip) is { } vip
        ? ui.Localization.GetTranslation("#" + vip.RewardId) + between + ("+" + vip.RewardValue).Colored(Colors.PositiveOnCream)
        : "";

    /// <summary>The rewards that get a card.</summary>
    public static List<RewardBase> WithoutVip(this IEnumerable<RewardBase> rewards) => [.. rewards.Where(reward => !IsVip(reward))];

    static bool IsVip(RewardBase reward) => reward.RewardId == ResourcesUtils.Vip;
}
