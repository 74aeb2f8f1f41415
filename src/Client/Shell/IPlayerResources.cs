namespace Velmorin.Client.Shell;

/// <summary>What the player owns, for dialogs that name a price.</summary>
public interface IPlayerResources
{
    ulong Count(string resourceId);

    /// <summary>Address of the resource's icon; null for an unknown one.</summary>
    string? Icon(string resourceId);
}
