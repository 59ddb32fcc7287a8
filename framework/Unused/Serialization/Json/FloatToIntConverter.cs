using System;
using System.Globalization;
using Newtonsoft.Json;

namespace JUXFramework.Serialization;

/// <summary>
/// Reads numbers meant as whole ones that another program wrote with a fraction; halves go to the even neighbour.
/// </summary>
public class FloatToIntConverter : JsonConverter
{
    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(value);

    public override object? ReadJson(
        JsonReader reader,
        Type objectType,
        object? existingValue,
        JsonSerializer serializer
    ) =>
        reader.Value switch
        {
            long or double => Convert.ToInt32(reader.Value, CultureInfo.InvariantCulture),
            _ => throw new JsonSerializationException(
                $"Unexpected type {reader.Value?.GetType()} detected, please upgrade this converter"
            ),
        };

    public override bool CanConvert(Type objectType) => objectType == typeof(double);
}
