namespace Velmorin.SharedRules;

/// <summary>Turns into other resources, all that its row names.</summary>
public sealed class PlainExchange(ResourceConfigData item) : ItemUse(item)
{
    public override List<RewardBase> Gives(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) => Item.Exchange(cmd.CountUse);
}

/// <summary>Together they make the person whom their id names, once.</summary>
/// <param name="kind">The type of the reward: a fellow or a housemate.</param>
public sealed class Fragments(ResourceConfigData item, string kind) : ItemUse(item)
{
    public override string? WhyNot(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules)
    {
        var (character, characters) = kind == RewardType.Fellow ? ("Fellow", "fellows") : ("Family", "family");
        if (CharacterId is not { } id) return $"Can't exchange resource {Item.id} for {characters}!";
        if (!rules.PeopleOf(kind)!.CanBeExchanged(id, profile)) return $"{character} {id} isn't exchangeable or already is in collection!";
        return cmd.CountUse < Price ? $"{character} {id} needs {Price} of {Item.id}, not {cmd.CountUse}" : null;
    }

    public override List<RewardBase> Gives(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) => [new(kind, CharacterId!, 1)];

    string? CharacterId => Item.id.Split('_', 2) is [_, var id] ? id : null;
}

/// <summary>Something that is spent elsewhere, or not at all.</summary>
public sealed class NoUse(ResourceConfigData item) : ItemUse(item)
{
    public override string WhyNot(VelmorinGameProfile profile, UseResourceCommand cmd, RulesHost rules) => $"Unknown resource id: {Item.id}";
}
