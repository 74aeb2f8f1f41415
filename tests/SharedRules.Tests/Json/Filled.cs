using System.Reflection;

namespace Velmorin.SharedRules.Tests.Json;

/// <summary>Makes records in which no field has its default value, so that a field that gets lost on the way shows.</summary>
public static class Filled
{
    public static object New(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return "text";
        if (type == typeof(Guid)) return Guid.Parse("6f0e52a4-0c1d-4c5e-8f6a-0b1c2d3e4f50");
        if (type == typeof(bool)) return true;
        if (type.IsEnum) return Enum.GetValues(type).Cast<object>().Last();
        if (type.IsPrimitive || type == typeof(decimal)) return Convert.ChangeType(7, type);
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 1);
            array.SetValue(New(type.GetElementType()!), 0);
            return array;
        }

        if (type.IsGenericType)
        {
            var collection = Activator.CreateInstance(type)!;
            var item = New(type.GetGenericArguments()[^1]);
            var isMap = type.GetGenericTypeDefinition() == typeof(SortedTextMap<>);
            type.GetMethod("Add", isMap ? [typeof(string), item.GetType()] : [item.GetType()])!.Invoke(collection, isMap ? ["key", item] : [item]);
            return collection;
        }

        var widest = type.GetConstructors().MaxBy(constructor => constructor.GetParameters().Length);
        var arguments = widest?.GetParameters() ?? [];
        if (arguments.Length > 0 && !arguments.Any(argument => argument.ParameterType == type))
            return widest!.Invoke(arguments.Select(argument => New(argument.ParameterType)).ToArray());

        var record = Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance).Where(field => !field.IsInitOnly))
            field.SetValue(record, New(field.FieldType));
        return record;
    }
}
