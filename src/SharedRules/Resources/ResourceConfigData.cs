namespace Velmorin.SharedRules.Resources;

/// <summary>One countable good.</summary>
public sealed class ResourceConfigData
{
    public string id = "";

    /// <summary>Seconds until one more of it grows; 0 when it doesn't.</summary>
    public int restore_time;

    /// <summary>Grows up to this count.</summary>
    public ulong restore_limit;
}
