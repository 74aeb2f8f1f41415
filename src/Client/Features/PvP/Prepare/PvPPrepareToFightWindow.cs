namespace Velmorin.Client.Features;

/// <summary>The two crews face each other. Gold cheers the player's on; then the fight begins. It is opened once the opponent is there.</summary>
public sealed partial class PvPPrepareToFightWindow(GameUi ui, PvPRepositoriesCollection opponents, PlayerPrefsWrapper prefs)
    : UIWindowBase<PvPPrepareToFightWindow.ShowData>
{
    public const string CheckBoxPrefsKey = "PvPPrepareToFightWindowCheckBoxPrefsKey";
    public const int QuickMotivateCount = 10;

    /// <param name="ResourceId">The invitation that the special deck pays with.</param>
    public sealed record ShowData(int DeckId, string ResourceId = "", Guid HistoryId = default) : IShows<PvPPrepareToFightWindow>;

    PvPCrew crew = null!;
    LoadPvPPlayerResponseDTO opponent = null!;

    VelmorinGameProfile Profile => ui.Player.Profile;

    int MotivationsLeft => ui.Player.Constants.pvp_motivate_max_count - Profile.PvPData.MotivatedCount;

    protected override void OnCreated()
    {
        mine.ArmyButton.SetOnClickAction(() => Windows.Show(new PvPDeckOverviewWindow.ShowData(Data.DeckId)));
        theirs.ArmyButton.SetOnClickAction(() => Windows.Show(new PvPDeckOverviewWindow.ShowData(Data.DeckId, opponent)));
        motivateButton.SetOnClickAction(Motivate);
        fightButton.SetOnClickAction(Fight);
    }

    protected override void PrepareForShow()
    {
        crew = new(ui.Player, Data.DeckId);
        if (opponents.GetCachedOpponent(Data.HistoryId) is not { } cached)
        {
            this.CloseEmpty("No opponent was loaded");
            return;
        }
        opponent = cached;
        prefs.SetInt(PvPWindow.HaveSeenOpponent, 1);
        mine.Init(Profile.Profile.PlayerName, crew.Power(), crew.Fellows.Count);
        theirs.Init(opponent.OpponentName, PvPUtils.GetArmyPower(opponent.OpponentArmy), opponent.OpponentArmy.Count);
        multiMotivateCheckBox.InitStored(prefs, CheckBoxPrefsKey, "#x10_times", RefreshMotivation);
        ui.Player.OnChanged(Showing, RefreshMotivation);
        Showing.Start(() => heroine.ShowHeroine(ui.Player));
        Showing.Start(ShowRival);
        Enter();
    }

    protected override void OnFocus() => RefreshMotivation();

    protected override void OnHide()
    {
        heroine.Release();
        rival.Release();
    }

    void RefreshMotivation()
    {
        var percents = PvPUtils.GetMotivatePercents(Profile, ui.Player.Constants, Data.DeckId);
        motivateEffectText.Text = Localization.GetTranslation("#pvp_motivate_effect_description", percents.Digits().Colored(Colors.PositiveOnCream));
        (motivateButton.Active, limitReachedText.Active) = (MotivationsLeft > 0, MotivationsLeft < 1);
        if (MotivationsLeft > 0) motivateButton.ShowCost(ui, ResourcesUtils.Gold, PriceOf(GetMaxCountToMotivate()));
    }

    ulong PriceOf(int count) => PvPUtils.GetMotivatePrice(Profile, ui.Player.Table<MathFunctions>(), count);

    /// <summary>As many as the gold pays for, and at least one.</summary>
    int GetMaxCountToMotivate()
    {
        var count = multiMotivateCheckBox.State ? Math.Min(MotivationsLeft, QuickMotivateCount) : 1;
        while (count > 1 && PriceOf(count) > ui.Player.Count(ResourcesUtils.Gold)) count--;
        return count;
    }

    void Motivate()
    {
        var count = GetMaxCountToMotivate();
        if (MotivationsLeft < 1 || !ui.Buy(ResourcesUtils.Gold, PriceOf(count), new PvPMotivateCommand { Count = count })) return;
        mine.RaisePower(crew.Power());
        Cheer();
    }

    async Task Fight()
    {
        prefs.SetInt(PvPWindow.HaveSeenOpponent, 0);
        // Somebody of the main deck may have tired in a ready crew.
        if (crew.FightsLeft < 1)
        {
            ui.RefuseWhileResting(crew.Fellows.Max(crew.RestOf));
            return;
        }
        var times = crew.IsMain && prefs.IsOn(PvPBuildDeckWindow.MultiPvPCheckBoxPrefsKey) ? crew.FightsLeft : 1;
        await Windows.Show(new PvPFightWindow.ShowData(times, Data.ResourceId, Data.HistoryId, opponent), onShow: HideWindow);
    }
}
