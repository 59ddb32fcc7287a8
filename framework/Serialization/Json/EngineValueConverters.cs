/*
 * Stores small engine values as one JSON string of comma-separated floats. The generic base does
 * the text work: WriteJson formats what Split returns, and ReadJson checks the number of parts,
 * parses them and passes them to Join. Each derived class adds only its Count and the order of its
 * components, which Split and Join must share, because the text holds no names. The quaternion
 * converter alone steps in before the base when reading, to accept an empty value.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using EngineLayer;
using Newtonsoft.Json;

namespace JUXFramework.Serialization;

/// <summary>A value of a few floats as text such as "0.5,0.25,1,1", whatever the language of the device.</summary>
public abstract class ComponentsConverter<T> : JsonConverter where T : struct
{
    protected abstract float[] Split(T value);
    protected abstract T Join(float[] parts);
    protected abstract int Count { get; }

    /// <summary>
    /// The comma separates components, so the decimal sign must be a point, which the invariant
    /// culture ensures. Seven significant digits keep the text short but can drop the last bits of
    /// a float.
    /// </summary>
    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(string.Join(',', Split((T)value!).Select(part => part.ToString("G7", CultureInfo.InvariantCulture))));

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        string[] parts = Convert.ToString(reader.Value, CultureInfo.InvariantCulture)?.Split(',') ?? [];
        // A JSON null yields no usable parts and ends here as well, since each converter below
        // needs at least two numbers.
        if (parts.Length < Count) throw new FormatException($"'{reader.Value}' at '{reader.Path}' has fewer than {Count} numbers.");
        // Take drops surplus numbers, so "1,2,3" read as a Vector2 gives 1 and 2. The array that
        // Join gets is exactly Count long.
        return Join(parts.Take(Count).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray());
    }

    /// <summary>
    /// Exact match, so each converter answers for a single type and leaves the others to the rest
    /// of the list.
    /// </summary>
    public override bool CanConvert(Type objectType) => objectType == typeof(T);
}

public class ColorConverter : ComponentsConverter<Color>
{
    protected override int Count => 4;
    protected override float[] Split(Color value) => [value.r, value.g, value.b, value.a];
    protected override Color Join(float[] parts) => new(parts[0], parts[1], parts[2], parts[3]);
}

public class Vector2Converter : ComponentsConverter<Vector2>
{
    protected override int Count => 2;
    protected override float[] Split(Vector2 value) => [value.X, value.Y];
    /// <summary>
    /// The constructor takes the components from the array in order and needs at least two, which
    /// the length check in ReadJson guarantees.
    /// </summary>
    protected override Vector2 Join(float[] parts) => new(parts);
}

public class Vector3Converter : ComponentsConverter<Vector3>
{
    protected override int Count => 3;
    protected override float[] Split(Vector3 value) => [value.X, value.Y, value.Z];
    protected override Vector3 Join(float[] parts) => new(parts);
}

public class Vector4Converter : ComponentsConverter<Vector4>
{
    protected override int Count => 4;
    protected override float[] Split(Vector4 value) => [value.X, value.Y, value.Z, value.W];
    protected override Vector4 Join(float[] parts) => new(parts);
}

public class QuaternionConverter : ComponentsConverter<Quaternion>
{
    protected override int Count => 4;
    /// <summary>
    /// W, the scalar part, goes last, as the constructor in Join expects; the identity is written
    /// as "0,0,0,1".
    /// </summary>
    protected override float[] Split(Quaternion value) => [value.X, value.Y, value.Z, value.W];
    protected override Quaternion Join(float[] parts) => new(parts[0], parts[1], parts[2], parts[3]);

    /// <summary>Nothing reads as all zero, which is no rotation at all, not as the identity.</summary>
    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.Value is null or "" ? default(Quaternion) : base.ReadJson(reader, objectType, existingValue, serializer);
}
