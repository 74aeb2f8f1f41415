/*
 * Pairs a struct value with a flag that says whether it is set, and converts to and from T and T?.
 * The extension methods below also take a null wrapper, and the conversion to T? relies on them.
 */
namespace Velmorin.SharedRules;

/// <summary>An optional value of a record. The whole wrapper may be absent too, which says that nobody thought of it.</summary>
public sealed class SerializableNullable<T> where T : struct
{
    /// <summary>
    /// RulesJson stores these two fields; Value and HasValue have no setter and are left out.
    /// </summary>
    public bool hasValue;
    public T value;

    public SerializableNullable()
    {
    }

    public SerializableNullable(T value) : this(true, value)
    {
    }

    public SerializableNullable(bool hasValue, T value)
    {
        this.hasValue = hasValue;
        // A value given together with false is dropped, so new(false, 5) holds 0.
        this.value = hasValue ? value : default;
    }

    public T Value => hasValue ? value : default;

    public bool HasValue => hasValue;

    public static implicit operator SerializableNullable<T>(T value) => new(value);

    /// <summary>
    /// Null becomes no wrapper at all, not an empty one.
    /// </summary>
    public static implicit operator SerializableNullable<T>?(T? value) => value is { } given ? new(given) : null;

    public static implicit operator T?(SerializableNullable<T>? wrapper) => wrapper.HasValue() ? wrapper.Value : null;

    /// <summary>
    /// An empty wrapper gives the default value, but a null one throws.
    /// </summary>
    public static explicit operator T(SerializableNullable<T> wrapper) => wrapper.Value;
}

/// <summary>For wrappers that may be absent.</summary>
public static class SerializableNullableUtils
{
    public static bool HasValue<T>([NotNullWhen(true)] this SerializableNullable<T>? wrapper) where T : struct =>
        wrapper is { hasValue: true };

    public static T ValueOrDefault<T>(this SerializableNullable<T>? wrapper, T defaultValue = default) where T : struct =>
        wrapper.HasValue() ? wrapper.Value : defaultValue;
}
