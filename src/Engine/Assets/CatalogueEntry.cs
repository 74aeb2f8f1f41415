namespace Velmorin.Engine;

/// <summary>A row of the catalogue: what stands behind an address. The kind says how the source is read.</summary>
public sealed record CatalogueEntry(string Address, string Kind, string Source)
{
    /// <summary>In pixels, where the address asks for one: "i_osric_big@371". People are drawn so wide, and larger pictures shrink to it; one that is made of two keeps its own.</summary>
    public int? Width { get; init; }
}
