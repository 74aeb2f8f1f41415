namespace Velmorin.Client.Shell;

/// <summary>
/// How a feature joins the game. Every class that derives from this one is found by itself:
/// <code>
/// public sealed class VillageFeature : Feature
/// {
///     public override void Register(IServiceCollection services) => services
///         .AddSingleton&lt;EnergyProducer&gt;()
///         .OnLoading&lt;EnergyProducer&gt;(LoadingStep.Producers, energy => energy.StartProduce());
/// }
/// </code>
/// A singleton lives until the next reload. A store of the rules is registered under its interface.
/// </summary>
public abstract class Feature
{
    static readonly Lazy<Feature[]> all = new(() =>
    [
        .. typeof(Feature).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (Feature)Activator.CreateInstance(type)!),
    ]);

    /// <summary>In the order of their names.</summary>
    public static IReadOnlyList<Feature> All => all.Value;

    public abstract void Register(IServiceCollection services);
}
