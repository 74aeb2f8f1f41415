namespace Velmorin.Client.Features;

/// <summary>What the windows of the recruiting office ask about its offers.</summary>
public static class Recruits
{
    public const string Hall = "scene-embassy";

    /// <summary>Legends and the guests of events bring it along.</summary>
    const string SpecialSkill = "fixed";

    public static List<SummonConfigData> SummonsOf(this Player player, string type) =>
        [.. player.Table<SummonConfigProvider>().summons.Values.Where(row => row.Type == type)];

    public static List<SummonConfigData> Shown(this Player player, List<SummonConfigData> rows) => rows.FindAll(row => player.IsUnlocked(row.ShowBinaryUnlock));

    /// <summary>"+10%"; null when the sheets have no such skill.</summary>
    public static string? SpecialSkillValue(this Player player) =>
        player.Table<SkillsDataProvider>().Skills.GetValueOrDefault(SpecialSkill)?.GetValueString(1, player.Table<MathFunctions>());

    /// <summary>"Owned: 18" beside the icon of what the offer costs; nothing without an offer.</summary>
    public static void ShowOwned(this ResourceCapsule capsule, GameUi ui, SummonConfigData? row)
    {
        capsule.Active = row is not null;
        if (row is not null) (capsule.Icon, capsule.Amount) = (ui.IconOf(row.PriceResourceType), ui.OwnedText(row.PriceResourceType));
    }

    /// <summary>The hall with a heading on a ribbon, and cards side by side.</summary>
    public static FullScreen Gallery(TitleRibbon title, Label description, Row cards, Node counter) =>
        new(Hall, blur: 6, wash: Colors.Wash(0.4f), vignette: true, topFade: true)
        {
            Wares.Shelf(cards.Padded(new(40, 20))).FillBottom(760, bottom: 30),
            title.AtTop(30),
            description.Shrinking().AtTop(220, 1500, 56),
            new ScreenHead(),
            new TopBar { counter },
        };
}
