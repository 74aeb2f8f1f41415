namespace Velmorin.Client.Ui;

/// <summary>For windows with an effect that is animated by hand: brings numbers into an effect's material in every frame; whoever animates the effect changes their values.</summary>
public sealed class UIMaterialPropertySetter(EffectNode? graphic, IReadOnlyDictionary<string, MaterialPropertyFloat> properties) : Node, IUpdates
{
    /// <summary>The number of that name, or null.</summary>
    public MaterialPropertyFloat? GetProperty(string name) => properties.GetValueOrDefault(name);

    protected override void OnEnabled()
    {
        if (graphic is null) Active = false;
    }

    void IUpdates.Update()
    {
        if (graphic is null) return;
        foreach (var (name, property) in properties) property.Apply(name, graphic.Material);
    }
}

public sealed class MaterialPropertyFloat(float value = 0)
{
    public float Value { get; set; } = value;

    public void Apply(string name, Material material) => material.SetNumber(name, Value);
}
