/*
 * Walks the segments of a parsed path by reflection, from the root to the value to read or to the
 * holder of the place to write. Get and Set wrap TryGet and TrySet and throw the error text as an
 * InvalidOperationException. Reads and writes share ReadSegment for each step; a write stops one
 * member or indexer early and leaves the last one to SetMemberValue or SetViaSingleIndexer.
 * Helpers report a problem by throwing PathException, which Try catches.
 */
using System.Collections;
using System.Reflection;

namespace Velmorin.SharedRules;

/// <summary>
/// Reads and writes a value deep inside an object by a path such as <c>Resources.Resources["bp_points"]</c>,
/// so that config sheets can name a counter of the profile. Only public members are found.
/// </summary>
public static partial class ObjectPath
{
    /// <summary>Told as the error text of <see cref="TryGet"/> and <see cref="TrySet"/>.</summary>
    sealed class PathException(string message) : Exception(message);

    public static object? Get(object? root, string? path, bool ignoreCase = false) =>
        TryGet(root, path, out var value, out var error, ignoreCase) ? value : throw new InvalidOperationException(error);

    public static void Set(object? root, string? path, object? newValue, bool ignoreCase = false)
    {
        if (!TrySet(root, path, newValue, out var error, ignoreCase)) throw new InvalidOperationException(error);
    }

    /// <summary>A missing entry of a dictionary is no error: its value is null.</summary>
    public static bool TryGet(object? root, string? path, out object? value, out string error, bool ignoreCase = false)
    {
        // A lambda cannot capture an out parameter, so the walk works on a local.
        object? found = null;
        var done = Try(() =>
        {
            found = CheckRoot(root, path);
            var segments = ParsePath(path!);
            for (var i = 0; i < segments.Count; i++) found = ReadSegment(found, segments[i], i, segments[i].Indexers.Count, ignoreCase);
        }, out error);
        // After a failure the local may hold an object from halfway down the path, which must not
        // get out as the value.
        value = done ? found : null;
        return done;
    }

    /// <summary>Converts the value to what the place holds. A failed write changes nothing.</summary>
    public static bool TrySet(object? root, string? path, object? newValue, out string error, bool ignoreCase = false) => Try(() =>
    {
        var current = CheckRoot(root, path);
        var segments = ParsePath(path!);
        if (segments.Count == 0) throw new PathException("Nothing to set (path points to the root?).");
        // For A.B["k"] this reads A; below, B is read without its last indexer, and ["k"] is the
        // place that is written.
        for (var i = 0; i < segments.Count - 1; i++) current = ReadSegment(current, segments[i], i, segments[i].Indexers.Count, ignoreCase);
        var last = segments[^1];
        // ParsePath rejects a segment with neither member nor indexer, so Member is set when there
        // are no indexers.
        if (last.Indexers.Count == 0)
        {
            SetMemberValue(NotNull(current, last, segments.Count - 1), last.Member!, newValue, ignoreCase);
            return;
        }
        var container = ReadSegment(current, last, segments.Count - 1, last.Indexers.Count - 1, ignoreCase);
        SetViaSingleIndexer(NotNull(container, last.Indexers[^1]), last.Indexers[^1], newValue);
    }, out error);

    /// <summary>
    /// Turns a PathException from any depth of the walk into false and its message; other
    /// exceptions pass through to the caller.
    /// </summary>
    static bool Try(Action walk, out string error)
    {
        try
        {
            walk();
            error = "";
            return true;
        }
        catch (PathException fault)
        {
            error = fault.Message;
            return false;
        }
    }

    static object CheckRoot(object? root, string? path) =>
        root is null ? throw new PathException("Root object is null.")
        : string.IsNullOrWhiteSpace(path) ? throw new PathException("Path is empty.")
        : root;

    /// <summary>
    /// The index counts from 0: when A is null, A.B fails at segment 'B' (index 1).
    /// </summary>
    static object NotNull(object? current, Segment segment, int index) =>
        current ?? throw new PathException($"Null encountered at segment '{segment}' (index {index}).");

    static object NotNull(object? current, Indexer indexer) =>
        current ?? throw new PathException($"Null encountered before indexer {indexer}.");

    /// <summary>
    /// A lower indexerCount lets a write leave off the last indexer. A segment without a member
    /// applies its indexers to the current object itself. The result may be null; that fails only
    /// when another step follows.
    /// </summary>
    static object? ReadSegment(object? current, Segment segment, int index, int indexerCount, bool ignoreCase)
    {
        current = NotNull(current, segment, index);
        if (segment.Member is not null) current = GetValue(GetFieldOrProperty(current, segment.Member, ignoreCase), current);
        foreach (var indexer in segment.Indexers.Take(indexerCount)) current = ApplyIndexer(NotNull(current, indexer), indexer);
        return current;
    }

    /// <summary>
    /// Searches the runtime type, inherited members included, and takes a field before a property.
    /// With ignoreCase the first match wins, even if another member fits the exact case.
    /// </summary>
    static MemberInfo GetFieldOrProperty(object target, string name, bool ignoreCase)
    {
        var comparison = ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        var type = target.GetType();
        return (MemberInfo?)type.GetFields(BindingFlags.Public | BindingFlags.Instance).FirstOrDefault(IsNamed)
            ?? type.GetProperties(BindingFlags.Public | BindingFlags.Instance).FirstOrDefault(IsNamed)
            ?? throw new PathException($"Member '{name}' not found on type '{type.FullName}'.");

        bool IsNamed(MemberInfo member) => string.Equals(member.Name, name, comparison);
    }

    static object? GetValue(MemberInfo member, object target) =>
        member is FieldInfo field ? field.GetValue(target) : ((PropertyInfo)member).GetValue(target);

    static void SetMemberValue(object target, string name, object? newValue, bool ignoreCase)
    {
        var member = GetFieldOrProperty(target, name, ignoreCase);
        // Matches a property whose setter is missing or not public; reflection would otherwise
        // call a private setter.
        if (member is PropertyInfo { SetMethod: not { IsPublic: true } })
        {
            throw new PathException($"Property '{member.Name}' is read-only.");
        }
        try
        {
            if (member is FieldInfo field) field.SetValue(target, ChangeTypeIfNeeded(newValue, field.FieldType));
            else if (member is PropertyInfo property) property.SetValue(target, ChangeTypeIfNeeded(newValue, property.PropertyType));
        }
        catch (Exception fault)
        {
            throw new PathException("SetMemberValue error: " + fault.Message);
        }
    }

    static object? ApplyIndexer(object target, Indexer indexer)
    {
        switch (target)
        {
            // Must stand before IList, which arrays implement as well, to give its own error text.
            case Array array:
                var place = RequireIntIndex(indexer);
                return place >= 0 && place < array.Length
                    ? array.GetValue(place)
                    : throw new PathException($"Array index {place} out of range (len={array.Length}).");
            case IList list:
                return list[RequireIndexIn(list, indexer)];
            case IDictionary dictionary:
                return dictionary.Contains(indexer.Key) ? dictionary[indexer.Key] : null;
        }
        // Reached by types that are neither IList nor IDictionary. Here the key is converted, so
        // ["3"] fits an int parameter.
        var item = FindIndexerProperty(target) ?? throw new PathException($"Type '{target.GetType().FullName}' is not indexable.");
        var key = ConvertKey(indexer, item.GetIndexParameters()[0].ParameterType);
        return InsideIndexer(() => item.GetValue(target, [key]));
    }

    /// <summary>
    /// Replaces an existing place of a list or array and never appends; a dictionary gets a new
    /// entry when the key is missing.
    /// </summary>
    static void SetViaSingleIndexer(object target, Indexer indexer, object? newValue)
    {
        switch (target)
        {
            case IList list:
                var place = RequireIndexIn(list, indexer);
                list[place] = ChangeTypeIfNeeded(newValue, ElementType(list));
                return;
            case IDictionary dictionary:
                // The IDictionary setter refuses a boxed int where a ulong is stored, so for these
                // two types the value is converted first. Other dictionaries receive it as it
                // came.
                dictionary[indexer.Key] = dictionary switch
                {
                    SortedDictionary<string, ulong> => ChangeTypeIfNeeded(newValue, typeof(ulong)),
                    SortedDictionary<string, int> => ChangeTypeIfNeeded(newValue, typeof(int)),
                    _ => newValue,
                };
                return;
        }
        var item = FindIndexerProperty(target);
        if (item is not { CanWrite: true }) throw new PathException($"Type '{target.GetType().FullName}' has no writable indexer.");
        var key = ConvertKey(indexer, item.GetIndexParameters()[0].ParameterType);
        var value = ChangeTypeIfNeeded(newValue, item.PropertyType);
        InsideIndexer<object?>(() =>
        {
            item.SetValue(target, value, [key]);
            return null;
        });
    }

    /// <summary>
    /// Reflection wraps what an indexer throws in a TargetInvocationException; the inner message is
    /// the one that tells the cause.
    /// </summary>
    static T InsideIndexer<T>(Func<T> call)
    {
        try
        {
            return call();
        }
        catch (TargetInvocationException fault)
        {
            throw new PathException((fault.InnerException ?? fault).Message);
        }
    }

    /// <summary>
    /// C# compiles an indexer to a property called Item by default. Of several with one parameter,
    /// the first is taken.
    /// </summary>
    static PropertyInfo? FindIndexerProperty(object target) =>
        target.GetType().GetProperties().FirstOrDefault(property => property.Name == "Item" && property.GetIndexParameters().Length == 1);

    /// <summary>
    /// Gives int for int[] and List&lt;int&gt;, and object for a list without the generic
    /// interface, which lets values through unconverted.
    /// </summary>
    static Type ElementType(IList list) => list.GetType().GetElementType()
        ?? list.GetType().GetInterfaces()
            .FirstOrDefault(type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IList<>))?.GetGenericArguments()[0]
        ?? typeof(object);

    static int RequireIndexIn(IList list, Indexer indexer)
    {
        var place = RequireIntIndex(indexer);
        return place >= 0 && place < list.Count
            ? place
            : throw new PathException($"List index {place} out of range (count={list.Count}).");
    }

    /// <summary>
    /// Accepts a quoted number too: ["2"] is place 2. A negative number passes here and is turned
    /// down by the callers' range checks.
    /// </summary>
    static int RequireIntIndex(Indexer indexer) =>
        indexer.IntValue ?? (TryParseInt(indexer.StringValue, out var place)
            ? place
            : throw new PathException($"Integer index required, got {indexer}."));

    static object? ConvertKey(Indexer indexer, Type keyType)
    {
        try
        {
            return ChangeTypeIfNeeded(indexer.Key, keyType);
        }
        catch (Exception fault)
        {
            throw new PathException($"Cannot convert index {indexer} to '{keyType.Name}': {fault.Message}");
        }
    }

    /// <summary>
    /// Fits a value to the type of its place: "5" becomes 5 for a ulong, 2.5 becomes 2 for an int
    /// because Convert rounds halves to even, and -1 for a ulong throws an OverflowException. Null
    /// is accepted only for reference and nullable types.
    /// </summary>
    static object? ChangeTypeIfNeeded(object? value, Type type)
    {
        var optional = Nullable.GetUnderlyingType(type);
        if (value is null)
        {
            return optional is not null || !type.IsValueType
                ? null
                : throw new InvalidCastException($"Cannot assign null to non-nullable value type '{type.FullName}'.");
        }
        if (type.IsInstanceOfType(value)) return value;
        // Convert.ChangeType cannot target a nullable type, so int? is handled as int.
        type = optional ?? type;
        if (!type.IsEnum) return Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
        // Names match in any case. A number is first brought to the enum's underlying type and
        // need not belong to a defined member.
        return value is string name
            ? Enum.Parse(type, name, ignoreCase: true)
            : Enum.ToObject(type, Convert.ChangeType(value, Enum.GetUnderlyingType(type), CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Allows blanks around the number and a leading sign. A number beyond the int range gives
    /// false, which makes an unquoted indexer a string key.
    /// </summary>
    static bool TryParseInt([NotNullWhen(true)] string? text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
