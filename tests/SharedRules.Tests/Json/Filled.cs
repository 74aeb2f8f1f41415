using System.Reflection;

namespace Velmorin.SharedRules.Tests;

/// <summary>Makes records in which no field has its default value, so that a field that gets lost on the way shows.</summary>
public static class Filled
{
    public static object New(Type type) => New(type, "", (plain, _) =>
        plain == typeof(string) ? "text"
        : plain == typeof(Guid) ? Guid.Parse("6f0e52a4-0c1d-4c5e-8f6a-0b1c2d3e4f50")
        : plain == typeof(bool) ? true
        : plain.IsEnum ? Enum.GetValues(plain).Cast<object>().Last()
        : Convert.ChangeType(7, plain));

    /// <param name="name">The field that the value is for.</param>
    /// <param name="value">Gives the texts, numbers and other plain values, by their type and the field's name.</param>
    public static object New(Type type, string name, Func<Type, string, object> value)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(Guid) || type == typeof(decimal)) return value(type, name);
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 1);
            array.SetValue(New(type.GetElementType()!, name, value), 0);
            return array;
        }

        if (type.IsGenericType)
        {
            var collection = Activator.CreateInstance(type)!;
            var item = New(type.GetGenericArguments()[^1], name, value);
            var isMap = type.GetGenericTypeDefinition() == typeof(SortedTextMap<>);
            type.GetMethod("Add", isMap ? [typeof(string), item.GetType()] : [item.GetType()])!.Invoke(collection, isMap ? [New(typeof(string), name, value), item] : [item]);
            return collection;
        }

        var widest = type.GetConstructors().MaxBy(constructor => constructor.GetParameters().Length);
        var arguments = widest?.GetParameters() ?? [];
        if (arguments.Length > 0 && !arguments.Any(argument => argument.ParameterType == type))
            return widest!.Invoke(arguments.Select(argument => New(argument.ParameterType, argument.Name!, value)).ToArray());

        var record = Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance).Where(field => !field.IsInitOnly))
            field.SetValue(record, New(field.FieldType, field.Name, value));
        return record;
    }
}
