namespace Velmorin.Client.Ui;

/// <summary>What is built in code but named by a sheet. Each feature adds its own when the game starts.</summary>
public sealed class GameObjectTemplates
{
    readonly Dictionary<string, Func<Node>> makers = new(StringComparer.Ordinal);

    public void Add(string address, Func<Node> make) => makers.Add(address, make);

    /// <summary>A new node; null for an unknown address.</summary>
    public Node? Make(string address) => makers.GetValueOrDefault(address)?.Invoke();
}
