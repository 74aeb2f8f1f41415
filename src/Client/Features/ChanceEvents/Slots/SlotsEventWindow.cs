/*
 * Carries a press from the draw to the last reel. RollTask previews the spins with the shared
 * rules, gives Draw the preview together with the matching command, and then shows the spins one
 * by one: Roll turns the reels, the lamps and the tray follow, and TryShowStreakPopup celebrates a
 * streak. The profile may be ahead of the reels meanwhile, so the lamps run on a local copy until
 * the show is over. On cancellation, the rewards of the unseen spins are shown together.
 */
namespace Velmorin.Client.Features;

/// <summary>The slot machine. All spins of a press are drawn and paid at once; the reels then show them one after the other.</summary>
public sealed partial class SlotsEventWindow(GameUi ui, SoundManager sound, BundleVisualUtils offers)
    : RollEventWindow<MicrotransactionEventSlotsConfigData>(ui, sound, offers, Words, ButtonSize.Wide)
{
    const string Words = "#slots_event_window_";

    /// <summary>Symbols a second, for a single spin and for one of many.</summary>
    const float SpinSpeed = 22, SpinSpeedFast = 44;

    /// <summary>Seconds for which a streak stands before the next spin.</summary>
    const double StreakPause = 0.5;

    MicrotransactionEventSlotsServerData Record => Profile.MicrotransactionEventData.Slots!;

    protected override RewardSetsConfigProvider<MicrotransactionEventSlotsConfigData> Sheet => Ui.Player.Table<MicrotransactionEventSlotsConfigProvider>();

    protected override int GoldRollsLeft => Record.GoldSpinsLeft;

    protected override IEnumerable<RewardBase> Prizes => Set.Rewards.Select(symbol => symbol.Reward).OfType<RewardBase>();

    protected override int RollsForOne => Record.IsAllFever ? 2 : 1;

    protected override void OnCreated()
    {
        base.OnCreated();
        // The lever goes through the button's own click, so both lead to the same roll.
        machine.Lever.SetOnClickAction(x1Button.Click);
    }

    protected override void Prepare()
    {
        base.Prepare();
        // The reels begin with the whole set; SpinToAsync later swaps in the symbols of ticket or
        // gold spins.
        machine.Reels.InitSlots(Set.Rewards);
        machine.UpdateFeverState(Record.FeverState, instant: true);
    }

    protected override void Refresh()
    {
        base.Refresh();
        // During a show the record can already hold the outcome of all the spins, and lighting the
        // lamps from it would give away what the reels have yet to show.
        if (!IsBusy) machine.UpdateFeverState(Record.FeverState, instant: false);
    }

    protected override void OnHide()
    {
        machine.Tidy();
        streakPopup.Dispose();
    }

    protected override void OpenChancesWindow() =>
        Ui.Show(new SlotsEventChancesWindow.ShowData(new(Set, goldRoll: false), new(Set, goldRoll: true), Record.RollCount));

    protected override Task RollTask(int rollCount, bool goldRoll)
    {
        // A copy taken before the draw, which LightLamps then advances spin by spin; the record's
        // own array stays untouched by the show.
        bool[] lamps = [.. Record.FeverState];
        var command = new MicrotransactionEventSlotsRollCommand { RollCount = rollCount, GoldRoll = goldRoll, ActivityGuid = Run.Guid };
        return Draw(() => MicrotransactionEventSlotsCommandProcessor.PreviewRoll(Profile, Set, goldRoll, rollCount), command, async (spins, token) =>
        {
            var unseen = new Queue<SlotsSpin>(spins);
            try
            {
                while (unseen.TryPeek(out var spin))
                {
                    await Roll(spin, goldRoll, fast: spins.Count > 1, token);
                    // Removed only once the reels stand, so a spin that is cut short still counts
                    // as unseen. Leaving during the fourth of eleven spins lists the gains of
                    // spins 4 to 11.
                    unseen.Dequeue();
                    spin.LightLamps(lamps);
                    machine.UpdateFeverState(lamps, instant: false);
                    // Not awaited: icons may still be falling while the next spin turns.
                    Showing.Start(() => machine.Tray.ShowFallRewards(spin, symbol => machine.Reels.LookOf(symbol).IconAddress, token));
                    if (TryShowStreakPopup(spin)) await Game.Frame.Delay(StreakPause, token);
                }
            }
            catch (OperationCanceledException)
            {
                // Whoever leaves early still learns what the other spins have brought.
                Ui.ShowGains(RewardBase.CombineRewards(unseen.SelectMany(spin => spin.Rewards)));
                throw;
            }
        });
    }

    async Task Roll(SlotsSpin spin, bool goldRoll, bool fast, CancellationToken token)
    {
        machine.PlayHitAnimation();
        this.PlaySound("slot_start");
        var turning = Showing.Nested();
        // The loop's Stop is registered in the nested scope as soon as the sound has begun, and
        // turning.End() below closes that scope when the reels stand.
        turning.Start(async () => turning.OnEnd((await Sound.PlayLoopedSFX("slot_loop", token: turning)).Stop));
        await machine.Reels.SpinToAsync(spin, Set.GetSymbols(goldRoll), fast ? SpinSpeedFast : SpinSpeed, token);
        turning.End();
    }

    bool TryShowStreakPopup(SlotsSpin spin)
    {
        // A multiplier of 1 brings no celebration, and the false spares RollTask the pause.
        if (spin.Multiplier == 1) return false;
        var isFull = spin.Streak >= MicrotransactionEventSlotsServerData.Reels;
        streakPopup.ShowPopup(spin.Multiplier);
        machine.Reels.ShowStreak(spin);
        machine.Snap();
        this.PlaySound(isFull ? "victory" : "reward_sr");
        // The pattern asks for exactly one combined reward, since the text can name only one; with
        // none or several, no capsule slides by.
        if (isFull && RewardBase.CombineRewards(spin.Rewards) is [var won]) machine.Congratulate(CongratulationsOn(won));
        return true;
    }

    /// <summary>
    /// A null or empty player name leads to the text that does without one.
    /// </summary>
    string CongratulationsOn(RewardBase won) => Profile.Profile.PlayerName is { Length: > 0 } name
        ? Localization.GetTranslation(Words + "streak_congratulations", name, Ui.WordsOf(won).Name, won.RewardValue)
        : Localization.GetTranslation(Words + "streak_congratulations_nameless", Ui.WordsOf(won).Name, won.RewardValue);
}
