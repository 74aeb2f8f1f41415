namespace Velmorin.SharedRules;

/// <summary>A part of the world with game servers of its own. One host serves them all, each under its own paths.</summary>
/// <param name="Prefix">With which the names of its servers begin: "EUR-1".</param>
/// <param name="BasePaths">To be put behind the host's address; a second one is the backup.</param>
public sealed record ServerRegion(string Name, string Prefix, IReadOnlyList<string> BasePaths)
{
    public static readonly IReadOnlyList<ServerRegion> All =
    [
        new("Europe", "EUR", ["/eu/api/", "/eu2/api/"]),
        new("America", "AME", ["/am/api/"]),
        new("Asia", "ASI", ["/as/api/"]),
    ];
}
