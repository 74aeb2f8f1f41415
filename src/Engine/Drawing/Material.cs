using System.Numerics;
using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>
/// The named values of an effect. Each node has its own: it draws from them, and tests read them. A value that was never
/// set is 0, an empty array or null.
/// </summary>
public sealed class Material
{
    readonly Dictionary<string, float> numbers = [];
    readonly Dictionary<string, SKColorF> colors = [];
    readonly Dictionary<string, Vector4[]> vectors = [];
    readonly Dictionary<string, float[]> arrays = [];
    readonly Dictionary<string, SKImage?> textures = [];

    /// <summary>Some value is another one now.</summary>
    public event Action? Changed;

    public float GetNumber(string property) => numbers.GetValueOrDefault(property);

    public SKColorF GetColor(string property) => colors.GetValueOrDefault(property);

    public IReadOnlyList<Vector4> GetVectors(string property) => vectors.GetValueOrDefault(property) ?? [];

    public IReadOnlyList<float> GetNumbers(string property) => arrays.GetValueOrDefault(property) ?? [];

    /// <summary>The texture stays with whoever set it.</summary>
    public SKImage? GetTexture(string property) => textures.GetValueOrDefault(property);

    public void SetNumber(string property, float value) => Set(numbers, property, value);

    public void SetColor(string property, SKColorF value) => Set(colors, property, value);

    public void SetTexture(string property, SKImage? value) => Set(textures, property, value);

    public void SetVectors(string property, ReadOnlySpan<Vector4> values) => SetArray(vectors, property, values);

    public void SetNumbers(string property, ReadOnlySpan<float> values) => SetArray(arrays, property, values);

    void Set<T>(Dictionary<string, T> values, string property, T value)
    {
        if (values.TryGetValue(property, out var old) && EqualityComparer<T>.Default.Equals(old, value)) return;
        values[property] = value;
        Changed?.Invoke();
    }

    void SetArray<T>(Dictionary<string, T[]> values, string property, ReadOnlySpan<T> value) where T : IEquatable<T>
    {
        if (values.TryGetValue(property, out var old) && value.SequenceEqual(old)) return;
        values[property] = value.ToArray();
        Changed?.Invoke();
    }
}
