namespace Velmorin.Client.Tests;

/// <summary>A player who owns 50 of everything.</summary>
sealed class DialogServices : ISupport, IPlayerResources
{
    public int SupportRequests { get; private set; }

    public void OpenSupportRequest() => SupportRequests++;

    public ulong Count(string resourceId) => 50;

    public string? Icon(string resourceId) => "i_resource_" + resourceId;
}
