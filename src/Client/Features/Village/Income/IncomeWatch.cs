namespace Velmorin.Client.Features;

/// <summary>Shows by how much the income or the fellows' power has risen, whatever raised it.</summary>
public sealed class IncomeWatch(GameUi ui, Tooltips tooltips, ScopeNode scope)
{
    const double TooltipDisplaySeconds = 1.5;

    (ulong Income, ulong Power) seen;

    /// <summary>Moves on only when a pop-up has had its full time: one that is interrupted is replaced by one with the whole rise.</summary>
    (ulong Income, ulong Power) baseline;

    IncomePowerIncreasePopup? popup;
    Lifetime showing = Lifetime.Over;

    public void Start()
    {
        Watch();
        ui.Player.OnChanged(scope.Life, Watch);
    }

    void Watch()
    {
        var now = (Income: GoldCalculator.GetTotalGoldIncomeValue(ui.Player.Profile), Power: ui.Player.Profile.Statistic.FellowPower);
        if (seen == (0, 0)) seen = baseline = now;
        if (now.Income <= seen.Income && now.Power <= seen.Power) return;

        seen = now;
        showing.End();
        showing = scope.Life.Nested();
        showing.Start(() => ShowIncomeIncreaseInfo(showing));
    }

    async Task ShowIncomeIncreaseInfo(Lifetime mine)
    {
        await scope.Game.Frame.Until(() => !ui.KeepsGainsSecret && ui.Attention.LetsGainsCome, mine);
        if (tooltips.IsShown(popup)) await tooltips.HideTooltip(popup, instant: true);
        if (mine.IsOver) return;

        var shown = await tooltips.ShowTooltip<IncomePowerIncreasePopup, IncomePowerIncreasePopup.ShowData>(
            new(seen.Income, baseline.Income, seen.Power, baseline.Power));
        if (!mine.IsOver)
        {
            popup = shown;
            var end = scope.Game.Clocks.Game + TooltipDisplaySeconds;
            await scope.Game.Frame.Until(() => scope.Game.Clocks.Game >= end || ui.Attention.IsOnGreatMoment, mine);
            // It makes way, and comes again afterwards.
            if (ui.Attention.IsOnGreatMoment) mine.Start(() => ShowIncomeIncreaseInfo(mine));
            else baseline = seen;
        }
        if (tooltips.IsShown(shown)) await tooltips.HideTooltip(shown, instant: mine.IsOver);
    }
}
