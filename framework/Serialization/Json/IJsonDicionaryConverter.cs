/*
 * Carries objects that implement IJsonDictionary to JSON and back by reflection, as their value
 * type is known only at run time. WriteJson calls Get and serializes the returned entries.
 * ReadJson creates an instance, reads the text into a loosely typed dictionary and passes each
 * entry to Set, after ConvertWeaklyTypedValue has fitted it to the interface's type argument.
 * Contract finds that interface for both directions.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Reflection;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>Writes any <see cref="IJsonDictionary{T}"/> as a plain object with text keys, without type names.</summary>
public class IJsonDicionaryConverter : JsonConverter
{
    public override bool CanRead => true;
    public override bool CanWrite => true;

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        object? entries = Contract(value!.GetType())
            .GetMethod(nameof(IJsonDictionary<object>.Get))!
            .Invoke(value, null);
        TypeNameHandling typeNames = serializer.TypeNameHandling;
        serializer.TypeNameHandling = TypeNameHandling.None;
        try
        {
            serializer.Serialize(writer, entries);
        }
        finally
        {
            // The rest of the text needs its type names.
            serializer.TypeNameHandling = typeNames;
        }
    }

    /// <summary>
    /// Needs a concrete type with a public parameterless constructor. A JSON null gives an empty
    /// instance, not null, because the missing dictionary is replaced by an empty one.
    /// </summary>
    public override object? ReadJson(
        JsonReader reader,
        Type objectType,
        object? existingValue,
        JsonSerializer serializer
    )
    {
        Type contract = Contract(objectType);
        MethodInfo set = contract.GetMethod(nameof(IJsonDictionary<object>.Set))!;
        object result = Activator.CreateInstance(objectType)!;
        foreach (var (key, value) in serializer.Deserialize<Dictionary<string, object?>>(reader) ?? [])
            set.Invoke(result, [key, ConvertWeaklyTypedValue(value, contract.GetGenericArguments()[0])]);
        return result;
    }

    /// <summary>
    /// Accepts by the marker interface alone, but Contract throws for a type that doesn't also
    /// implement the generic interface.
    /// </summary>
    public override bool CanConvert(Type objectType) => typeof(IJsonEnumerable).IsAssignableFrom(objectType);

    private static Type Contract(Type type) =>
        type.GetInterfaces()
            .First(contract =>
                contract.IsGenericType && contract.GetGenericTypeDefinition() == typeof(IJsonDictionary<>)
            );

    // The JSON library reads every whole number as long and every other one as double.
    private static object? ConvertWeaklyTypedValue(object? value, Type targetType)
    {
        ArgumentNullException.ThrowIfNull(targetType);
        if (value is null || targetType.IsInstanceOfType(value))
            return value;
        // Convert.ChangeType can't convert to a nullable type, so int? is treated as int; Set
        // accepts the plain value.
        Type type = Nullable.GetUnderlyingType(targetType) ?? targetType;
        // Enums are read from their names, matched with case, or from whole numbers.
        if (type.IsEnum)
            return value is string name ? Enum.Parse(type, name) : Enum.ToObject(type, value);
        if (type == typeof(Guid))
            return Guid.Parse((string)value);
        // With a target of int, 5 arrives as long and becomes an int, while 300 for a byte
        // overflows and throws. A fraction is accepted only for float and decimal here, so 1.5 for
        // an int ends in the exception below instead of being rounded.
        if (value is long || (value is double && (type == typeof(float) || type == typeof(decimal))))
            return Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
        throw new ArgumentException($"Cannot convert a value of type {value.GetType()} to {targetType}.");
    }
}
