namespace Velmorin.Client.Ui;

/// <summary>
/// One run of a server's event as its windows see it: first it is played, in its last stretch only rewards are claimed, then it
/// is over. Made by <see cref="EventRuns"/>; every answer is for this moment.
/// </summary>
public sealed class EventRun(ServerActivityResponseDTO data, ServerActivitiesConfigData row, GameUi ui)
{
    /// <summary>A leaderboard window has room for so many.</summary>
    const int MostRatings = 2;

    public ServerActivityResponseDTO Data => data;

    public ServerActivitiesConfigData Row => row;

    public Guid Guid => data.Guid;

    public DateTime End => data.FinishedAtDateTime;

    /// <summary>When the claim phase begins.</summary>
    public DateTime EndOfPlay => End.AddSeconds(-row.claim_rewards_duration);

    /// <summary>It is still played.</summary>
    public bool IsActive => ActivityUtils.IsActiveEventPhase(End, row, ui.Player.Now);

    public bool IsCrossServer => data.Servers.Count > 1;

    /// <summary>Where several servers compete, points count on the player's own only if the row says so.</summary>
    public bool HasServerRating => !IsCrossServer || row.stay_server_live;

    /// <summary>Of the phase that it is in.</summary>
    public TimeSpan TimeLeft => ui.TimeUntil(IsActive ? EndOfPlay : End);

    /// <summary>"Ends in 1d 4h", later "Claim rewards for 3h more"; for a dark ground.</summary>
    public string RemainingText =>
        ui.Localization.GetTranslation(IsActive ? "#event_1button_remaining" : "#event_1button_claiming", ui.TimeText(TimeLeft).Colored(Colors.Positive));

    /// <summary>From its start to the end of play.</summary>
    public string DurationText => ui.Localization.GetTranslation("#event_1button_duration",
        DateTimeUtils.GetDateTimeForUI_MMdd_HHmm(data.StartedAt), DateTimeUtils.GetDateTimeForUI_MMdd_HHmm(EndOfPlay.ToISOFormat()));

    /// <summary>The words on the button that leads into it.</summary>
    public string EnterKey => IsActive ? "#event_1button_enter_button" : "#event_1button_enter_button_finished";

    /// <summary>Its leaderboards, in the order of the sheet.</summary>
    public List<RatingRewardsConfigData> Ratings => AllRatings
        .Where(rating => rating.server_type == RatingServerType.crossserver ? IsCrossServer : HasServerRating)
        .Take(MostRatings).ToList();

    /// <summary>The first leaderboard among all who take part.</summary>
    public RatingRewardsConfigData? MainRating => RatingOf(IsCrossServer ? RatingServerType.crossserver : RatingServerType.server);

    IEnumerable<RatingRewardsConfigData> AllRatings =>
        ui.Player.Table<RatingRewardsConfigProvider>().RatingRewards.Values.Where(rating => rating.BelongsTo(row));

    public RatingRewardsConfigData? RatingOf(RatingServerType reach) => AllRatings.FirstOrDefault(rating => rating.server_type == reach);

    /// <summary>The names of the first servers, and "..." for the others.</summary>
    public string ServersText(int most = 5) => string.Join(", ", data.Servers.Take(most)) + (data.Servers.Count > most ? "..." : "");

    public void ShowServers() => ui.Inform(ui.Localization.GetTranslation("#servers_list", string.Join(", ", data.Servers)));

    /// <summary>The answer to whoever wants to play after the end of play.</summary>
    public void ShowFinished() => ui.Inform("#info_window_event_finished");
}
