using Symbol = Velmorin.SharedRules.MicrotransactionEventSlotsRewardData;

namespace Velmorin.Client.Features;

/// <summary>The five reels. Each starts a moment after its left neighbour and turns once more, so they stop from left to right.</summary>
public sealed class SlotsEventWindowReelsController : Row
{
    const int Loops = 1, ExtraLoopsPerReel = 1;
    const float StartDelayBetweenReels = 0.03f;

    /// <summary>By then every reel is a blur, and nobody sees its symbols change.</summary>
    const float RelabelTime = 0.35f;

    readonly GameUi ui;
    [Unnamed] readonly SlotsReel[] reels = [.. Enumerable.Range(0, MicrotransactionEventSlotsServerData.Reels).Select(_ => new SlotsReel().Sized(152, 278))];
    List<Symbol> shown = [];

    public SlotsEventWindowReelsController(GameUi ui) : base(8)
    {
        this.ui = ui;
        Add(reels.AsEnumerable());
    }

    public IReadOnlyList<SlotsReel> Reels => reels;

    /// <summary>At rest they stand apart: five equal symbols would look like a win.</summary>
    public void InitSlots(List<Symbol> symbols)
    {
        UpdateSlotRewardValues(symbols);
        foreach (var (index, reel) in reels.Index()) reel.ApplyOffset(index * SlotsReel.SlotHeight, 0);
        ShowStreak(null);
    }

    /// <param name="symbols">Those of ticket spins, or of gold spins.</param>
    /// <param name="speed">Symbols a second.</param>
    public async Task SpinToAsync(SlotsSpin spin, List<Symbol> symbols, float speed, CancellationToken token)
    {
        ShowStreak(null);
        if (symbols.Count != shown.Count) UpdateSlotRewardValues(symbols);
        var ways = reels.Select((reel, index) => new ReelSpin(reel.OffsetPixels, Math.Max(0, symbols.FindIndex(spin.Reels[index].HasSameSignature)),
            Loops + index * ExtraLoopsPerReel, speed, symbols.Count, SlotsReel.SlotHeight)).ToList();
        var (start, end) = (Game.Clocks.Game, ways.Select((way, index) => way.Duration + index * StartDelayBetweenReels).Max());
        for (var time = 0f; time < end;)
        {
            await Game.Frame.Next(token);
            (var before, time) = (time, (float)(Game.Clocks.Game - start));
            if (time >= RelabelTime && shown != symbols) UpdateSlotRewardValues(symbols);
            for (var index = 0; index < reels.Length; index++)
            {
                var (way, delay) = (ways[index], index * StartDelayBetweenReels);
                var (offset, blur) = way.At(time - delay);
                reels[index].ApplyOffset(offset, blur);
                if (before - delay < way.StopTime && time - delay >= way.StopTime) this.PlaySound("slot_stop");
            }
        }
    }

    /// <summary>The reels that multiply turn golden.</summary>
    public void ShowStreak(SlotsSpin? spin)
    {
        foreach (var (index, reel) in reels.Index())
        {
            reel.IsGolden = spin is { Multiplier: > 1 } && spin.Reels.Count(spin.Reels[index].HasSameSignature) >= Math.Min(spin.Streak, reels.Length);
        }
    }

    public SlotData LookOf(Symbol symbol) => symbol.Reward is { } reward
        ? new(ui.Player.Rules.RewardsApplier.GetRewardIcon(ui.Player.Profile, reward) ?? "", "×" + reward.RewardValue)
        : new("slots-symbol-fever", "");

    void UpdateSlotRewardValues(List<Symbol> symbols)
    {
        var strip = (shown = symbols).ConvertAll(LookOf);
        foreach (var reel in reels) reel.Show(strip);
    }
}
