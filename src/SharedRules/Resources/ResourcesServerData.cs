namespace Velmorin.SharedRules;

/// <summary>What the player holds. The text of this section is what client and server compare after every batch.</summary>
public sealed class ResourcesServerData
{
    public string LastProducedGoldTime = "";
    public SortedTextMap<ulong> Resources = new();

    /// <summary>When each regenerating resource last grew.</summary>
    public SortedTextMap<string> RestoredTime = new();
}
