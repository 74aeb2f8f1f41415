namespace Velmorin.Client.Features;

/// <summary>What several of the arena's windows do.</summary>
static class ArenaHabits
{
    /// <summary>The button is grey until the opponent is there. False when none comes, which the player is told.</summary>
    /// <param name="showing">Nothing goes on after its end.</param>
    public static async Task<bool> WaitForOpponent(this UIButton button, GameUi ui, PvPRepositoriesCollection opponents, Guid historyId, Lifetime showing)
    {
        var loading = opponents.LoadOpponent(historyId);
        try
        {
            button.LooksReady = loading.IsCompleted;
            if (!loading.IsCompleted) await button.Game.Frame.Until(() => loading.IsCompleted, showing);
        }
        finally
        {
            button.LooksReady = true;
        }
        if (await loading is not null) return true;
        ui.Inform("#pvp_window_opponent_not_found");
        return false;
    }

    public static void RefuseWhileResting(this GameUi ui, TimeSpan rest) => ui.Refuse(ui.Localization.GetTranslation("#fly_text_wait_time", ui.TimeText(rest)));
}
