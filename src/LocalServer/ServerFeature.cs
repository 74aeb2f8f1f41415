namespace Velmorin.LocalServer;

/// <summary>
/// A feature's share of the server: its tables, its addresses, and what the rules may ask of it. The server finds every
/// class that derives from this. All state belongs in tables: a refused request takes back what it wrote there.
/// </summary>
public abstract class ServerFeature(GameServer server)
{
    protected GameServer Server { get; } = server;

    /// <summary>The database, inside the transaction of the request that is being answered.</summary>
    protected Database Db => Server.Database;

    /// <summary>The player whose request is being answered.</summary>
    protected Caller Caller => Server.Caller;

    /// <inheritdoc cref="GameServer.Now"/>
    protected DateTime Now => Server.Now;

    /// <summary>The steps that make its tables. A database remembers how many it has had, so new ones go to the end.</summary>
    public virtual IReadOnlyList<string> Schema => [];

    public virtual void Map(GameApi api)
    {
    }

    /// <summary>Puts in the stores that it answers for: <c>stores with { InboxRewards = this }</c>.</summary>
    public virtual RulesStores AddStores(RulesStores stores) => stores;

    /// <summary>A player loads their profile, perhaps for the first time.</summary>
    public virtual void OnLoad(VelmorinGameProfile profile)
    {
    }

    protected T Config<T>() where T : IConfigDataProvider => Server.Sheets.GetConfigDataProvider<T>();

    /// <summary>A sheet that only the server reads, from "content/server".</summary>
    protected IReadOnlyList<SheetRow> OwnSheet(string name) => Sheet.Load(Path.Combine(Server.Options.ContentFolder, "server"), name).Rows;
}
