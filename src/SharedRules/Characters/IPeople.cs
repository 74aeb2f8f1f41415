namespace Velmorin.SharedRules;

/// <summary>What fellows and housemates answer alike; <see cref="RulesHost.PeopleOf"/> finds those of a reward.</summary>
public interface IPeople
{
    /// <summary>Null for somebody who isn't one of them.</summary>
    CharacterConfigData? Find(VelmorinGameProfile profile, string id);

    /// <summary>They have joined the player.</summary>
    bool Has(VelmorinGameProfile profile, string id);

    /// <summary>Whether fragments can still be turned into this person.</summary>
    bool CanBeExchanged(string id, VelmorinGameProfile profile);
}
