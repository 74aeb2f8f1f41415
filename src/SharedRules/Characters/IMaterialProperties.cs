namespace Velmorin.SharedRules;

/// <summary>The colours and numbers by which a character's picture is recoloured.</summary>
public interface IMaterialProperties
{
    void SetColor(string property, MaterialColor color);

    void SetFloat(string property, float value);
}

/// <summary>Each part from 0 to 1.</summary>
public readonly record struct MaterialColor(float R, float G, float B, float A = 1);
