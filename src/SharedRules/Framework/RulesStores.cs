namespace Velmorin.SharedRules;

/// <summary>
/// What the rules ask of the server's own data. The server answers from its database, the client from what it has
/// loaded; what nobody sets is empty.
/// </summary>
public sealed record RulesStores
{
    static readonly NoServerActivities noActivities = new();

    public IInboxRewardsRepositoriesCollection InboxRewards { get; init; } = new NoInboxRewards();
    public IPurchasesRepository Purchases { get; init; } = new PurchasesRepositoryDummy();
    public IPvPRepositoriesCollection PvP { get; init; } = new NoPvP();
    public IUnionHallRepository UnionHall { get; init; } = new NoUnionHall();
    public IServerActivitiesProvider Activities { get; init; } = noActivities;
    public IServerActivitiesRankingRepositoriesCollection ActivityRankings { get; init; } = noActivities;
}
