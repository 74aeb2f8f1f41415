namespace Velmorin.Client.Features;

/// <summary>An event of the first days: rewards for each mark that the village's income reaches, and somebody to win.</summary>
public sealed class EventVillageEarningsWindow(GameUi ui, ActivitiesQuestsModule quests) : UIWindowBase
{
    public const string ActivityName = "ida_income_quests";

    readonly QuestList containerQuests = new(ui);
    readonly AddressableSkeletonDataLoader skeletonLoader = new();
    readonly CharacterViewInfo characterInfoContainer = new(ui);

    public override void ShowWindowInfo() => Life.Start(() => Windows.Show<BigInfoWindow, string>("#event_village_earnings_window_info"));

    protected override Node Layout() => new FullScreen("ground_lowres", blur: 1, wash: Colors.Plum.WithAlpha(225), vignette: true)
    {
        new Node
        {
            new Glow(1000, Colors.Sunset.WithAlpha(150)),
            new TurningRays(1000),
            skeletonLoader.AtBottom(-260, 900, 1280),
            Coin(160, 140, 54, 0), Coin(80, 290, 90, 0.3), Coin(720, 190, 68, 0.55), Coin(76, 610, 62, 0.8),
            characterInfoContainer.AtBottom(52),
        }.AtCenter(-510, 0, 900, 1080),
        VillageEventPanel.Around("#" + ActivityName, "money-bag", containerQuests.Growing()),
    };

    protected override void PrepareForShow()
    {
        var all = quests.GetQuests(ActivityName);
        containerQuests.Show(all);

        var character = all.SelectMany(quest => quest.ConfigData.rewards.Select(ui.PersonOf).OfType<Character>().Take(1)).LastOrDefault();
        characterInfoContainer.Active = character is not null;
        if (character is not null) characterInfoContainer.InitCharacter(character);

        var figure = all.SelectMany(quest => quest.ConfigData.rewards.Take(1)).Select(FigureOf).LastOrDefault(address => address is not null);
        skeletonLoader.Active = figure is not null;
        if (figure is not null) Showing.Start(() => skeletonLoader.LoadWithView(figure, "a:idle"));
    }

    protected override void OnHide() => skeletonLoader.Release();

    /// <summary>A housemate who lives here already wears the chosen look.</summary>
    string? FigureOf(RewardBase reward) => ui.PersonOf(reward) switch
    {
        FamilyCharacter member => member.WornAssets.AnimationBig,
        var person => person?.DefaultAssets.AnimationBig,
    };

    static Node Coin(float left, float top, float size, double phase)
    {
        var coin = new Picture("i_resource_gold").Fill();
        coin.Moved(time => coin.Position = new(0, MathF.Round(14 * (float)Math.Sin((time / 3.2 + phase) * Math.Tau))));
        return new Node { coin }.At(left, top, size, size);
    }
}
