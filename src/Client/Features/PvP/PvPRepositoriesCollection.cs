namespace Velmorin.Client.Features;

/// <summary>
/// The opponents that the server has handed out: the ordinary one, and the one of the report that is answered. Both sides must
/// fight the same army, and the server chooses the next at the first request after a fight. So a fight empties its slot at
/// once, and nothing is asked for until the server has that fight.
/// </summary>
public sealed class PvPRepositoriesCollection(Player player, GameRequestSender requests, ScopeNode scope) : IPvPRepositoriesCollection
{
    sealed class Slot
    {
        public Guid HistoryId;
        public LoadPvPPlayerResponseDTO? Opponent;
        public Task<LoadPvPPlayerResponseDTO?>? Loading;
        public int Requests;
        public Task Fight = Task.CompletedTask;
    }

    readonly Slot ordinary = new(), special = new();

    /// <param name="historyId">Empty for the ordinary opponent.</param>
    public LoadPvPPlayerResponseDTO? GetCachedOpponent(Guid historyId) => SlotOf(historyId) is var slot && slot.HistoryId == historyId ? slot.Opponent : null;

    /// <summary>The one who is there or on the way; otherwise the server is asked. Null when it has nobody.</summary>
    public Task<LoadPvPPlayerResponseDTO?> LoadOpponent(Guid historyId)
    {
        var slot = SlotOf(historyId);
        if (slot.HistoryId == historyId && slot.Loading is { } known && (slot.Opponent is not null || !known.IsCompleted)) return known;
        (slot.HistoryId, slot.Opponent) = (historyId, null);
        return slot.Loading = Request(slot, historyId, ++slot.Requests);
    }

    /// <summary>Fights the cached opponent and tells the server. Null when there is none, or the rules refuse.</summary>
    public PvPFightOutcome? Fight(PvPFightCommand command)
    {
        if (GetCachedOpponent(command.HistoryId) is not { } opponent) return null;
        var outcome = PvPUtils.GetFightOutcome(player.Profile, player.Rules, command, opponent);
        var fightsBefore = player.Profile.PvPData.TotalFightsCount;
        var answered = player.ExecuteAndWait(command);
        if (player.Profile.PvPData.TotalFightsCount == fightsBefore) return null;

        var slot = SlotOf(command.HistoryId);
        (slot.Opponent, slot.Fight) = (null, answered);
        if (slot == ordinary) scope.Life.Start(() => LoadOpponent(Guid.Empty));
        return outcome;
    }

    public Task<LoadPvPPlayerResponseDTO?> GetOpponent(Guid playerId, string serverName, string clientVersion, LoadPvPPlayerRequestDTO request) =>
        Task.FromResult(GetCachedOpponent(request.HistoryId));

    public Task ChangeInfluence(Guid playerId, string serverName, int defeatedCount, int playerInfluenceChange, int opponentInfluenceChange,
        string clientVersion, List<UpdateRatingData> ratings, string configsHash) => Task.CompletedTask;

    Slot SlotOf(Guid historyId) => historyId == Guid.Empty ? ordinary : special;

    async Task<LoadPvPPlayerResponseDTO?> Request(Slot slot, Guid historyId, int number)
    {
        await slot.Fight;
        var answer = await requests.SendRequestToServer<LoadPvPPlayerResponseDTO>(PvPPaths.Opponent, scope.Life,
            new LoadPvPPlayerRequestDTO(historyId), RequestSender.MethodType.POST);
        scope.Life.Token.ThrowIfCancellationRequested();
        if (number != slot.Requests) return null;
        if (answer is { isSuccess: true, data.OpponentArmy: not null }) return slot.Opponent = answer.data;
        LogUtil.LogError(this, "Failed to load opponent " + answer);
        return null;
    }
}
