namespace Velmorin.SharedRules;

/// <summary>
/// Keeps what many buffs need and what takes long to work out, for one refresh of many values. While a refresh is open
/// nothing changes the profile; without one everything is worked out each time.
/// <code>
/// using var refresh = profile.Refresh.Open();
/// var skills = profile.Refresh.Get(() => new SkillsOfEverybody(profile));
/// </code>
/// </summary>
public sealed class RefreshMemory
{
    readonly Dictionary<Type, object> values = [];
    int openCount;

    /// <summary>A refresh inside another one is part of it.</summary>
    public Refresh Open()
    {
        openCount++;
        return new Refresh(this);
    }

    /// <summary>There is one value of each type.</summary>
    public T Get<T>(Func<T> workOut) where T : class
    {
        if (values.TryGetValue(typeof(T), out var known)) return (T)known;
        var value = workOut();
        if (openCount > 0) values[typeof(T)] = value;
        return value;
    }

    public readonly struct Refresh(RefreshMemory memory) : IDisposable
    {
        public void Dispose()
        {
            if (--memory.openCount == 0) memory.values.Clear();
        }
    }
}
