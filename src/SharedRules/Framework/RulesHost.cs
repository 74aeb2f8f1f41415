namespace Velmorin.SharedRules.Framework;

/// <summary>All shared services of the rules, one instance of each, for one client, server or test.</summary>
public sealed class RulesHost
{
}
