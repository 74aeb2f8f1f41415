namespace Velmorin.SharedRules.Tests;

/// <summary>
/// A feature's share in the random play, which finds it by itself. Every command is played in any case; this makes the
/// feature's own get past their first check.
/// <code>
/// sealed class ShopsInRandomPlay : RandomPlayPart
/// {
///     public override string[] Activities => ["daily"];
///
///     public override void Aim(CommandDataBase command, DualRun run, System.Random random)
///     {
///         if (command is ActivitiesShopsApplyCommand buy) (buy.ActivityGuid, buy.Ids) = (run.GuidOf("daily"), [random.Pick("hard1", "hard2")]);
///     }
/// }
/// </code>
/// </summary>
public abstract class RandomPlayPart
{
    /// <summary>The names of activities that are started, and started again when they have ended.</summary>
    public virtual string[] Activities => [];

    /// <summary>In place of the game's own, for a command that those give nothing to do.</summary>
    public virtual IConfigDataProvider[] Tables => [];

    public static List<RandomPlayPart> CreateAll() => typeof(RandomPlayPart).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(RandomPlayPart)) && !type.IsAbstract)
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => (RandomPlayPart)Activator.CreateInstance(type)!)
        .ToList();

    /// <summary>What the server answers, for both sides.</summary>
    public virtual RulesStores AddStores(RulesStores stores) => stores;

    /// <summary>Once, before the first command. The player is of rank 12 and rich.</summary>
    public virtual void Prepare(DualRun run)
    {
    }

    /// <summary>Sees most commands before they run, filled by chance, and puts sensible values into the feature's own.</summary>
    public abstract void Aim(CommandDataBase command, DualRun run, System.Random random);
}

public static class RandomPlayPicks
{
    public static T Pick<T>(this System.Random random, params IReadOnlyList<T> values) => values[random.Next(values.Count)];
}
