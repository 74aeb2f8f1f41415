namespace Velmorin.Client.Tests;

/// <summary>Holds back or breaks the loads of a test's choice.</summary>
sealed class SlowAssets
{
    readonly Dictionary<string, TaskCompletionSource> gates = [];
    readonly AssetStore assets;

    public SlowAssets(Game game)
    {
        assets = (AssetStore)game.Assets;
        assets.Obstacle = address => gates.TryGetValue(address, out var gate) ? gate.Task : Task.CompletedTask;
    }

    public int OpenHandles => assets.OpenHandles;

    /// <summary>From now on these load until they arrive or break.</summary>
    public void Hold(params string[] addresses)
    {
        foreach (var address in addresses) gates[address] = new();
    }

    public void Arrive(params string[] addresses)
    {
        foreach (var address in addresses) gates[address].SetResult();
    }

    public void Break(string address) => gates[address].SetException(new IOException("unreadable"));
}
