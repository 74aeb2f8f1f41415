namespace Velmorin.Client.Features;

public sealed class PvPReportWindowElement : ListRow
{
    readonly GameUi ui;
    readonly Label deckText = new Label(Texts.Heading).Shrinking();
    readonly Label winStreakText = new Label(Texts.Strong(24, Colors.PositiveOnCream)).Shrinking();
    readonly Label failedText = new Label(Texts.Strong(24, Colors.MissingOnCream), "#pvp_report_failed").Shrinking();
    readonly Label timesText = new(Texts.Small);
    readonly Avatar avatar = new(112);
    readonly Label opponentNameText = new(Texts.RowTitle) { Fit = TextFit.Shrink, Tags = false };
    readonly Label myInfluenceText = new Label(Texts.Muted).Shrinking();
    readonly Label opponentInfluenceText = new Label(Texts.Muted).Shrinking();
    readonly RewardList rewards;

    public PvPReportWindowElement(GameUi ui)
    {
        (this.ui, rewards, Height) = (ui, new(ui, RewardCard.Small, 24), 170);
        Add(new Row(22)
        {
            new Column(2) { deckText, winStreakText, failedText, timesText }.Spreading(Spread.Center).Sized(370, 150),
            avatar,
            new Column(2) { opponentNameText, myInfluenceText, opponentInfluenceText }.Growing(),
            rewards,
        });
    }

    public void Init(PvPFightReportData fight)
    {
        var (words, isWon) = (ui.Localization, fight.WinStreak > 0);
        (winStreakText.Active, rewards.Active, failedText.Active) = (isWon, isWon, !isWon);
        deckText.Text = words.GetTranslation("#pvp_quick_decks_window_deck", fight.DeckId + 1);
        winStreakText.Text = words.GetTranslation("#pvp_win_window_win_streak", fight.WinStreak);
        timesText.Text = words.GetTranslation("#pvp_win_window_x3_rewards", fight.PvPTimes);
        (avatar.Address, opponentNameText.Text) = (fight.OpponentAvatar, fight.OpponentName);
        myInfluenceText.Text = words.GetTranslation("#pvp_report_your_influence_changed", Change(fight.MyInfluenceDifference));
        opponentInfluenceText.Text = words.GetTranslation("#pvp_report_opponent_influence_changed", Change(fight.OpponentInfluenceDifference));
        if (isWon) rewards.Show(fight.Rewards);
    }

    static string Change(int influence) => ArenaLook.Signed(influence).Colored(influence > 0 ? Colors.PositiveOnCream : Colors.MissingOnCream);
}
