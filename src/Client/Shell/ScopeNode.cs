namespace Velmorin.Client.Shell;

/// <summary>
/// Owns all that belongs to one run of the game between two reloads. Services hang their nodes below it and start their work on
/// its <see cref="Node.Life"/>; disposing of it ends them all.
/// </summary>
[Unnamed]
public sealed class ScopeNode : Node, IDisposable
{
    public ScopeNode(Game game) => game.Root.Add(this.Fill());

    public void Dispose() => DestroyNow();
}
