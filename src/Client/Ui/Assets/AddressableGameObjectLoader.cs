namespace Velmorin.Client.Ui;

/// <summary>Holds a node that is made by its address; see <see cref="GameObjectTemplates"/>.</summary>
public sealed class AddressableGameObjectLoader(GameObjectTemplates templates) : Stack
{
    /// <summary>What it holds, if anything.</summary>
    public Node? Target { get; private set; }

    /// <summary>Puts a new node in the place of the old one. An empty address leaves the place empty.</summary>
    public void Load(string address)
    {
        Release();
        if (address.Length == 0 || IsDestroyed) return;
        Target = templates.Make(address);
        if (Target is null) LogUtil.LogError(this, $"couldn't find asset with address \"{address}\"");
        else Add(Target);
    }

    public void Release()
    {
        Target?.Destroy();
        Target = null;
    }
}
