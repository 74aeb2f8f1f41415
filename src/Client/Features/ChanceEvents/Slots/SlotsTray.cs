/*
 * Turns the symbols of a spin into icons that drop onto the shelf. ShowFallRewards works out how
 * many each symbol pours and calls Drop for one after the other; Drop keeps them in a queue and,
 * once that is full, reuses the oldest. Each icon runs its own fall. Calls for successive spins
 * may overlap, and they share the queue until ReleaseFallRewards destroys its icons.
 */
namespace Velmorin.Client.Features;

/// <summary>The shelf of the slot machine, where what was won piles up for as long as the window shows.</summary>
public sealed class SlotsTray : Node
{
    const ulong FallRewardLimit = 10;
    const int FallRewardTotalLimit = 100;
    const double FallRewardNextDelay = 0.025, FallSeconds = 0.55;
    const float IconSize = 64, FallHeight = 130;

    /// <summary>Oldest first.</summary>
    readonly Queue<SlotsEventWindowFallReward> fallRewards = [];

    public int Count => fallRewards.Count;

    /// <summary>How many icons fall is for show only: a longer streak pours more, but never what it really pays.</summary>
    public async Task ShowFallRewards(SlotsSpin spin, Func<MicrotransactionEventSlotsRewardData, string> iconOf, CancellationToken token)
    {
        // Fever symbols are left out first, because the count below needs a reward.
        foreach (var symbol in spin.Reels.Where(symbol => !symbol.IsFever))
        {
            var value = Math.Min(FallRewardLimit, symbol.Reward!.Count);
            this.PlaySound("coin");
            // Streaks up to 3 pour the capped count once, 4 twice and 5 three times, again capped
            // at 10. A count of 3 in a streak of 4 gives 2 * 3 = 6 icons; a count of 4 in a streak
            // of 5 gives 12, cut to 10.
            for (var left = Math.Min(FallRewardLimit, (ulong)Math.Max(1, spin.Streak - 2) * value); left > 0; left--)
            {
                Drop(iconOf(symbol));
                await Game.Frame.Delay(FallRewardNextDelay, token);
            }
        }
    }

    public void ReleaseFallRewards()
    {
        while (fallRewards.TryDequeue(out var icon)) icon.Destroy();
    }

    void Drop(string address)
    {
        // At 100 icons the oldest leaves the front of the queue and rejoins at its end, so the
        // order holds and the number of nodes stops growing.
        var icon = Count >= FallRewardTotalLimit ? fallRewards.Dequeue() : new SlotsEventWindowFallReward().AtCenter(0, 0, IconSize, IconSize);
        icon.SetParent(this);
        // A reused icon would otherwise keep its old place in the drawing order, beneath newer
        // ones.
        icon.MoveToFront();
        fallRewards.Enqueue(icon);
        // On a tray of 820 by 128 this leaves 732 by 40, so icons land within 366 and 20 of the
        // middle and stay inside the edges.
        var room = Size - new Vector2(IconSize + 24);
        icon.PlayFallSequence(address, room * new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f));
    }

    sealed class SlotsEventWindowFallReward : Picture
    {
        Tween? falling;

        public void PlayFallSequence(string address, Vector2 target)
        {
            // A reused icon may still be falling; its old tween must not pull against the new one.
            falling?.Stop();
            (Address, Position, Alpha) = (address, new(0, FallHeight), 0);
            falling = this.Play(new TweenSequence()
                .Insert(0, this.FadeTo(1, Motion.Press.Seconds))
                .Insert(0, this.MoveXTo(MathF.Round(target.X), FallSeconds, Ease.OutQuad))
                .Insert(0, this.MoveYTo(MathF.Round(target.Y), FallSeconds, Ease.OutBounce)));
        }
    }
}
