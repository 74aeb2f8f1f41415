namespace Velmorin.SharedRules;

/// <summary>Names a preset of the dialogue scenes. It stands for its text, and is equal to it.</summary>
public class DSEPresetName(string? value)
{
    public readonly string? Value = value;

    public static implicit operator DSEPresetName?(string? text) => text is null ? null : new(text);

    public static implicit operator string?(DSEPresetName? name) => name?.Value;

    public override bool Equals(object? other) => other is DSEPresetName name ? Value == name.Value : other is string text && Value == text;

    public override int GetHashCode() => Value?.GetHashCode() ?? 0;

    public override string ToString() => Value ?? "";
}

public sealed class TransitionPresetName(string? value) : DSEPresetName(value);

public sealed class FadePresetName(string? value) : DSEPresetName(value);
