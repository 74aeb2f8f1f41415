namespace Velmorin.Client.Features;

/// <summary>What the windows of the walks ask about those whom one meets.</summary>
static class RoamingPeople
{
    public static readonly SKColor Pink = Colors.Hex(0xF0578C), PalePink = Colors.Hex(0xFFD9E6);

    /// <summary>The steps of the friendship so far.</summary>
    public static int BondWith(this Player player, string id) =>
        player.Profile.Roaming.RoamingProgress.TryGetValue(id, out var progress) ? progress.BoundProgress : 0;

    /// <summary>The name of what a meeting gives.</summary>
    public static string GiftName(this GameUi ui, RoamingEncounter met) =>
        met.Reward is { } gift ? ui.WordsOf(gift).Name : ui.Localization.GetTranslation("#" + met.Outcome);

    /// <summary>What somebody says and does when handing it over.</summary>
    public static string GivingWords(this GameUi ui, RoamingEncounter met) =>
        ui.Localization.GetTranslation($"#{met.Row.id}_reward_description").Replace("%name_gift%", ui.GiftName(met));

    /// <summary>Tells the rules that a step of a friendship has been seen, if one waits for that. False when none does.</summary>
    /// <param name="newMemberId">Who has been shown as new; empty for nobody.</param>
    public static bool MarkBondShown(this Player player, string newMemberId) =>
        RoamingCommandProcessor.GetPendingBondId(player.Profile) is not null && player.Execute(new RoamingShowBoundsCommand { ShowedFamilyId = newMemberId });
}
