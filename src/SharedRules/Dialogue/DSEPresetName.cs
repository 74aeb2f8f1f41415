namespace Velmorin.SharedRules;

/// <summary>Names a preset of the dialogue scenes.</summary>
public class DSEPresetName(string? value)
{
    public string? Value = value;
}

public sealed class TransitionPresetName(string? value) : DSEPresetName(value);

public sealed class FadePresetName(string? value) : DSEPresetName(value);
