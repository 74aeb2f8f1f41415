namespace Velmorin.Client.Ui;

/// <summary>
/// Keeps views that come and go often, such as cards, tooltips and floating texts. There is one pool for each type and name;
/// idle views wait under one inactive node.
/// </summary>
public sealed class Pools
{
    public const int MostIdle = 10_000;

    readonly Dictionary<(Type, string), object> pools = [];
    readonly Node idle = new("Pools") { Active = false };
    readonly IServiceProvider services;

    public Pools(ScopeNode scope, IServiceProvider services)
    {
        this.services = services;
        scope.Add(idle);
    }

    /// <param name="make">
    /// Makes a view; without it the view's constructor gets its services. Who asks later for the same type and name shares the
    /// pool, and new views are made their way.
    /// </param>
    public ObjectPool<T> GetPool<T>(Func<T>? make = null, string name = "", int maxSize = MostIdle) where T : Node
    {
        make ??= () => ActivatorUtilities.CreateInstance<T>(services);
        if (!pools.TryGetValue((typeof(T), name), out var known)) pools[(typeof(T), name)] = known = new ObjectPool<T>(idle, maxSize);
        var pool = (ObjectPool<T>)known;
        pool.Make = make;
        return pool;
    }
}
