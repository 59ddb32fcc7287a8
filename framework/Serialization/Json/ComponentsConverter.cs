/*
 * Turns a struct into one comma-separated JSON string and back. WriteJson joins the floats that
 * Split returns, and ReadJson parses the text and hands exactly Count floats to Join. A derived
 * class must therefore keep Split, Join and Count in agreement.
 */
using System;
using System.Globalization;
using System.Linq;
using Newtonsoft.Json;

namespace JUXFramework.Serialization;

/// <summary>A value of a few floats as text such as "0.5,0.25,1,1", whatever the language of the device.</summary>
public abstract class ComponentsConverter<T> : JsonConverter
    where T : struct
{
    protected abstract float[] Split(T value);
    protected abstract T Join(float[] parts);
    protected abstract int Count { get; }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(
            string.Join(',', Split((T)value!).Select(part => part.ToString("G7", CultureInfo.InvariantCulture)))
        );

    public override object? ReadJson(
        JsonReader reader,
        Type objectType,
        object? existingValue,
        JsonSerializer serializer
    )
    {
        string[] parts = Convert.ToString(reader.Value, CultureInfo.InvariantCulture)?.Split(',') ?? [];
        if (parts.Length < Count)
            throw new FormatException($"'{reader.Value}' at '{reader.Path}' has fewer than {Count} numbers.");
        // Numbers beyond Count are ignored: with a Count of 4, "1,0,0,1,9" is read as 1, 0, 0, 1.
        return Join(parts.Take(Count).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray());
    }

    public override bool CanConvert(Type objectType) => objectType == typeof(T);
}
