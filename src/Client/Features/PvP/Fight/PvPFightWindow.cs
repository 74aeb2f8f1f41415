namespace Velmorin.Client.Features;

/// <summary>
/// The duel, pair by pair. The command has run before the first word is spoken, and the steps are those that it went by: skipping
/// only cuts the telling short.
/// </summary>
public sealed partial class PvPFightWindow(GameUi ui, PvPRepositoriesCollection opponents, PlayerPrefsWrapper prefs) : UIWindowBase<PvPFightWindow.ShowData>
{
    public const string CheckBoxPrefsKey = "PvPFightWindowCheckBoxPrefsKey";

    const double AnimationDuration = 2, Faster = 10, PauseAtTheEnd = 0.4;

    /// <param name="PvPTimes">How many equal fights are fought at once.</param>
    /// <param name="ResourceId">The invitation that the special deck pays with; empty for the main deck.</param>
    public sealed record ShowData(int PvPTimes, string ResourceId, Guid HistoryId, LoadPvPPlayerResponseDTO Opponent) : IShows<PvPFightWindow>
    {
        public bool IsSpecial => ResourceId.Length > 0;
    }

    PvPFightOutcome outcome = null!;
    Lifetime duel = Lifetime.Over;
    Tween? step;

    /// <summary>It goes on by itself, and whatever lay over it would hide who wins.</summary>
    public override bool IsGreatMoment => true;

    public double GetAnimationDuration => speedCheckBox.State ? AnimationDuration / Faster : AnimationDuration;

    protected override void OnCreated() => skipButton.SetOnClickAction(FinishFight);

    protected override void PrepareForShow()
    {
        var deckId = Data.IsSpecial ? PvPUtils.SpecialDeckId : PvPUtils.MainDeckId;
        var command = new PvPFightCommand { DeckID = deckId, Count = Data.PvPTimes, ResourceId = Data.ResourceId, HistoryId = Data.HistoryId };
        if (opponents.Fight(command) is not { } fought)
        {
            this.CloseSoon();
            return;
        }
        outcome = fought;
        speedCheckBox.InitStored(prefs, CheckBoxPrefsKey, "#pvp_fight_x_10_speed_checkbox");
        mine.Init(outcome.MyArmy, Showing);
        theirs.Init(Data.Opponent.OpponentArmy, Showing);
        clash.Clear();
        ShowTally(0);
        duel = Showing.Nested();
        duel.OnEnd(() => step?.Stop());
        duel.Start(PlayDuel);
    }

    public override void OnClosePress() => FinishFight();

    async Task PlayDuel(CancellationToken token)
    {
        await Game.Frame.Until(() => Active, token);
        foreach (var (turn, pair) in outcome.Duel.Index())
        {
            step = this.Play(Exchange(pair, turn, GetAnimationDuration));
            await step.Ended(token);
            token.ThrowIfCancellationRequested();
        }
        await duel.Delay(PauseAtTheEnd);
        FinishFight();
    }

    /// <summary>Two step up and speak, their words meet, and the weaker one is won over.</summary>
    TweenSequence Exchange(PvPDuelStep pair, int turn, double seconds)
    {
        var hit = seconds * DuelClash.HitAt;
        return new TweenSequence()
            .Insert(0, mine.StepUp(pair.Attacker, pair.AttackerPower, seconds * 0.2))
            .Insert(0, theirs.StepUp(pair.Defender, pair.DefenderPower, seconds * 0.2))
            .Insert(0, clash.Exchange(pair, turn, seconds))
            .Insert(hit, mine.TakeWord(pair.AttackerPower, pair.AttackerPowerAfter, seconds - hit))
            .Insert(hit, theirs.TakeWord(pair.DefenderPower, pair.DefenderPowerAfter, seconds - hit))
            .CallAt(hit, () =>
            {
                if (seconds >= AnimationDuration) this.PlaySound("duel_clash");
                if (!pair.DefenderFalls) return;
                ShowTally(pair.Defender + 1);
                defeatedText.Pop(1.5f);
            });
    }

    /// <summary>The rewards are those of a single fight.</summary>
    void ShowTally(int defeated)
    {
        var times = PvPUtils.GetTargetPvPResourceMult(ui.Player.Profile, ui.Player.Rules, Data.ResourceId);
        defeatedText.Text = defeated.Digits();
        shopRewardText.Text = PvPUtils.CalculateResource(ResourcesUtils.PvPShopResource, ui.Player.Constants, defeated, times).Short();
        counterRewardText.Text = PvPUtils.CalculateResource(ResourcesUtils.PvPCounterUpgradeResource, ui.Player.Constants, defeated, times).Short();
    }

    void FinishFight()
    {
        if (duel.IsOver) return;
        duel.End();
        clash.Clear();
        ShowTally(outcome.Defeated);
        var result = new PvPWinWindow.ShowData(outcome.WinStreak, outcome.Rewards, outcome.MyInfluence, outcome.OpponentInfluence, Data.PvPTimes);
        Showing.Start(() => Windows.Show(result, onHideStart: Leave));
    }

    void Leave()
    {
        // By now the tired have left the stored deck; the army still has all who fought.
        var deck = new PvPDeckServerData { Fellows = outcome.MyArmy.ConvertAll(fellow => fellow.Id) };
        if (Data.IsSpecial) ui.Show(new PvPPowerUpWindow.ShowData(outcome.Defeated, Data.ResourceId, deck));
        HideWindow();
    }
}
