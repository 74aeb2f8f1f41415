namespace Velmorin.Client.Ui;

/// <summary>Lets the rules of customisation write their colours into a material that is drawn.</summary>
public sealed class MaterialProperties(Material material) : IMaterialProperties
{
    public void SetColor(string property, MaterialColor color) => material.SetColor(property, new SKColorF(color.R, color.G, color.B, color.A));

    public void SetFloat(string property, float value) => material.SetNumber(property, value);
}
