using System;
using Newtonsoft.Json;

namespace JUXFramework.Serialization;

/// <summary>
/// Writes types as values, under the names that saves use. Settings from outside can't name any that the game doesn't
/// store.
/// </summary>
public class KnownTypeConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => typeof(Type).IsAssignableFrom(objectType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(TypeRegistry.ShortName((Type)value!));

    public override object? ReadJson(
        JsonReader reader,
        Type objectType,
        object? existingValue,
        JsonSerializer serializer
    )
    {
        if (reader.Value is null)
            return null;
        string name = reader.Value.ToString()!;
        return TypeRegistry.Find(name) ?? throw new JsonSerializationException("Unable to locate type " + name);
    }
}
