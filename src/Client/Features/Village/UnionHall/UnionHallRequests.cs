using MethodType = Velmorin.Client.Shell.RequestSender.MethodType;
using Offer = Velmorin.SharedRules.AmbassadorsUnionOfferDTO;

namespace Velmorin.Client.Features;

/// <summary>
/// The player's dealings with the server's union hall. What changes an offer goes on when its window closes, and one thing
/// follows the other: two loads side by side would settle the same offer twice.
/// </summary>
public sealed class UnionHallRequests(GameUi ui, GameRequestSender requests, GameProfileProvider provider, UnionHallRepository repository, ScopeNode scope)
{
    Task lastTurn = Task.CompletedTask;

    Player Player => ui.Player;

    string PlayerName => Player.Profile.Profile.PlayerName;

    bool IsFirstUnion => VillageCommandProcessor.IsFirstUnion(Player.Profile);

    /// <summary>Settles the player's offers that were accepted or have lapsed, and gives the open ones. Null when that failed.</summary>
    /// <param name="token">Only spares a load that is still waiting for its turn.</param>
    public Task<List<Offer>?> LoadOwnOffers(CancellationToken token) => InTurn(async () =>
    {
        token.ThrowIfCancellationRequested();
        var reply = await requests.Get<List<Offer>>(UnionHallPaths.PlayerOffersOf(provider.UserId), scope.Life);
        return reply.data is { } offers ? await FilterExpiredAmbassadors(offers) : null;
    });

    /// <summary>What the player may accept; null when the server can't be asked.</summary>
    public async Task<List<Offer>?> LoadOthersOffers(int refreshIndex, CancellationToken token)
    {
        if (IsFirstUnion) return [FirstOffer()];
        var reply = await requests.Get<List<Offer>>(UnionHallPaths.OffersFor(provider.UserId, refreshIndex, Player.Profile.ConfigsHash), token);
        token.ThrowIfCancellationRequested();
        if (reply.data is null) LogUtil.LogError(this, "Can not get union offers");
        return reply.data;
    }

    public Task Publish(AmbassadorServerData own, ulong requirement) => InTurn(() => Vouched(MethodType.POST, UnionHallPaths.Offer,
        new CreateOfferRequestDto(PlayerName, own.Id, own.Name, own.Earnings, own.Portrait, requirement, own.Rarity)));

    /// <summary>False when the offer is still there, open or accepted.</summary>
    public Task<bool> Withdraw(Offer offer) => InTurn(() => Send(MethodType.DELETE, UnionHallPaths.WithdrawalOf(offer.Id, provider.UserId)));

    /// <summary>True when the offer is the player's now; <see cref="Pair"/> must follow.</summary>
    public async Task<bool> Accept(Offer offer, AmbassadorServerData own) =>
        IsFirstUnion || await Vouched(MethodType.POST, UnionHallPaths.AcceptOf(offer.Id), new AcceptUnionOfferRequestDTO(PlayerName, own.Earnings));

    /// <summary>Sent at once: the offer is used up already.</summary>
    public void Pair(Offer accepted, AmbassadorServerData own)
    {
        Player.Execute(PairCommand(accepted, own.Id, accepted.CreatedPlayerName), force: true);
        provider.SendNow();
    }

    async Task<List<Offer>> FilterExpiredAmbassadors(List<Offer> offers)
    {
        var accepted = offers.FindAll(offer => offer.Status == Offer.OfferStatus.Selected);
        var open = offers.Except(accepted).Where(offer => offer.ExpiresAt > Player.Now).ToList();
        var lapsed = offers.Except(accepted).Except(open).ToList();

        List<Task> settling = [];
        if (lapsed.Count > 0)
        {
            settling.Add(Send(MethodType.DELETE, UnionHallPaths.Batch, new BatchCancelRequestDto(lapsed.ConvertAll(offer => offer.Id))));
            settling.Add(Player.ExecuteAndWait(new MakeAmbassadorsNoPairCommand { MyAmbassadorsIds = lapsed.ConvertAll(offer => offer.AmbassadorId) }));
        }

        settling.AddRange(accepted.Select(offer => Player.ExecuteAndWait(PairCommand(offer, offer.AmbassadorId, offer.AcceptedPlayerName))));
        foreach (var task in settling) await task;
        return open;
    }

    /// <summary>Also lays the offer where the command's handler looks for it.</summary>
    MakeAmbassadorsPairCommand PairCommand(Offer offer, int ambassadorId, string partnerPlayer)
    {
        repository.AddOffer_Client(offer);
        return new()
        {
            MyAmbassadorId = ambassadorId,
            UnionOfferGuid = offer.Id,
            PairInfo = partnerPlayer,
            NameUnion = offer.AmbassadorName,
            PortraitUnion = offer.Portrait,
        };
    }

    /// <summary>Her name stays the same until the profile's seed moves.</summary>
    Offer FirstOffer()
    {
        var names = ui.Localization.GetTranslation(VillageCommandProcessor.GetNamesKey(isFemale: true));
        var name = VillageCommandProcessor.GetRandomName(names, new DeterministicRandom(Player.Profile.RandomSeed));
        return Offer.CreateTutorialOffer(name, VillageCommandProcessor.GetAmbassadorPortrait(isFemale: true, 1));
    }

    /// <summary>The server believes no more of an ambassador than its own profile says, so that has to know them first.</summary>
    async Task<bool> Vouched(MethodType method, string path, object body)
    {
        await provider.Flush(scope.Life);
        return await Send(method, path, body);
    }

    async Task<bool> Send(MethodType method, string path, object? body = null) =>
        (await requests.SendRequestToServer<object>(path, scope.Life, body, method)).isSuccess;

    async Task<T> InTurn<T>(Func<Task<T>> work)
    {
        var (before, turn) = (lastTurn, new TaskCompletionSource());
        lastTurn = turn.Task;
        try
        {
            await before;
            return await work();
        }
        finally
        {
            turn.SetResult();
        }
    }
}
