namespace Velmorin.Playthrough;

/// <summary>
/// The veteran double-clicks every button of a screen, one after another. Whatever the first press opens, uncovers or moves there,
/// the second one may spend nothing but what that same button spends.
/// </summary>
public sealed class DoubleClickTests : PlayedGame
{
    /// <summary>Long enough for most windows to open, and within a double click.</summary>
    const double BetweenPresses = 0.3;

    static readonly Dictionary<string, Func<PlayedGame, Task>> screens = new()
    {
        ["home"] = Alone<HomeMainWindow>,
        ["town"] = Alone<VillageMainUIWindow>,
        ["stage"] = Alone<StageWindow>,
        ["city"] = Alone<CityMainWindow>,
        ["fellows"] = Alone<FellowCollectionWindow>,
        ["storage"] = Alone<StorageMainWindow>,
        ["family"] = Alone<FamilyCollectionWindow>,
        ["artifacts"] = Alone<ArtifactsWindow>,
        ["roaming"] = Alone<RoamingWindow>,
        ["arena"] = Alone<PvPWindow>,
        ["recruiting"] = Alone<SummonWindow>,
        ["embassy"] = Alone<EmbassyWindow>,
        ["daily quests"] = Alone<HomeMainDailyQuestsWindow>,
        ["achievements"] = Alone<AchievementsQuestsWindow>,
        ["letters"] = Alone<InboxRewardsWindow>,
        ["profile"] = Alone<ProfileWindow>,
    };

    readonly List<Dictionary<string, ulong>> purses = [];

    public static TheoryData<string> Screens => [.. screens.Keys];

    [Theory]
    [MemberData(nameof(Screens))]
    public void Spends_only_what_the_first_click_is_for(string screen)
    {
        WithShortageOffers = true;
        Start(Sample.Veteran);
        Host.FrameTime = 1 / 20d;
        Game.Input.FocusChanged += _ => purses.Add(Profile.Resources.Resources.ToDictionary());
        var clicked = new HashSet<string>();
        var faults = new List<string>();
        while (NextButton(screen, clicked) is var (first, at))
        {
            Click(at);
            Host.StepSeconds(BetweenPresses);
            var second = NameOf(ButtonAt(at));
            var pages = Host.Browser.Opened.Count;
            var spent = Click(at);
            Host.StepSeconds(BetweenPresses);
            if (Host.Browser.Opened.Count > pages) spent += " money";
            if (second != first && spent.Length > 0) faults.Add($"{first} then {second}: {spent}");
        }
        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
        Assert.NotEmpty(clicked);
    }

    static Task Alone<T>(PlayedGame game) where T : UIWindowBase => game.Windows.Show<T>(hideOtherWindows: true);

    /// <summary>One that hasn't been clicked, on the screen as it first shows.</summary>
    (string Name, Vector2 At)? NextButton(string screen, HashSet<string> clicked)
    {
        if (IsAtPaymentPage) PayInBrowser("cancel");
        Host.Run(() => screens[screen](this));
        Host.StepSeconds(1);
        Game.Root.LayoutNow();
        foreach (var button in TopWindow!.Tree().Where(node => node is { ActiveInTree: true, IsInteractable: true } && node.Takes(PointerUse.Click)))
        {
            var (name, at) = (NameOf(button), button.ToCanvas(button.Size / 2));
            if (ButtonAt(at) == button && clicked.Add(name)) return (name, at);
        }
        return null;
    }

    Node? ButtonAt(Vector2 at)
    {
        for (var node = Game.Input.Hit(at); node is not null; node = node.Parent)
            if (node.Takes(PointerUse.Click)) return node;
        return null;
    }

    static string NameOf(Node? button) => button?.Path ?? "";

    /// <returns>What the click itself has spent. Other things go on in its frame, so the purse is looked into right before and after it.</returns>
    string Click(Vector2 at)
    {
        Game.Input.PointerPressed(at);
        Host.Step();
        purses.Clear();
        Game.Input.WindowFocused(true);
        Game.Input.PointerReleased(at);
        Game.Input.WindowFocused(true);
        Host.Step();
        return string.Join(", ", purses[0].Keys.Where(thing => purses[1].GetValueOrDefault(thing) < purses[0][thing]));
    }
}
