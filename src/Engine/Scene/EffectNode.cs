namespace Velmorin.Engine;

/// <summary>Shows an effect whose values stand in a material, and is drawn anew when one of them changes.</summary>
public abstract class EffectNode : Node
{
    readonly Action changed;

    protected EffectNode() => changed = MaterialChanged;

    public Material Material { get; } = new();

    protected virtual void MaterialChanged() => Invalidate();

    protected override void OnEnabled()
    {
        Material.Changed += changed;
        MaterialChanged();
    }

    protected override void OnDisabled() => Material.Changed -= changed;
}
