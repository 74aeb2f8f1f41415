namespace Velmorin.SharedRules.Tests;

/// <summary>How often each type of command was sent, and how often it moved the profile.</summary>
sealed class CommandTally(IEnumerable<Type> types)
{
    readonly Dictionary<Type, (int Sent, int TookEffect)> counts = types.ToDictionary(type => type, _ => (0, 0));

    public IEnumerable<string> NeverSent => counts.Where(count => count.Value.Sent == 0).Select(count => count.Key.Name);

    public IEnumerable<string> WithoutEffect => counts.Where(count => count.Value.TookEffect == 0).Select(count => count.Key.Name);

    public void Count(Type type, bool tookEffect) => Add(type, 1, tookEffect ? 1 : 0);

    public CommandTally Add(CommandTally other)
    {
        foreach (var (type, count) in other.counts) Add(type, count.Sent, count.TookEffect);
        return this;
    }

    public override string ToString() => string.Join('\n', counts.OrderBy(count => count.Value.TookEffect)
        .Select(count => $"{count.Value.TookEffect,7} of {count.Value.Sent,7}  {count.Key.Name}")
        .Append($"{counts.Values.Sum(count => count.TookEffect),7} of {counts.Values.Sum(count => count.Sent),7}  took effect, of {counts.Count} types"));

    void Add(Type type, int sent, int tookEffect) => counts[type] = (counts[type].Sent + sent, counts[type].TookEffect + tookEffect);
}
