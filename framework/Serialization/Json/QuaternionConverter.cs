using System;
using System.Numerics;
using Newtonsoft.Json;

namespace JUXFramework.Serialization;

public class QuaternionConverter : ComponentsConverter<Quaternion>
{
    protected override int Count => 4;

    protected override float[] Split(Quaternion value) => [value.X, value.Y, value.Z, value.W];

    protected override Quaternion Join(float[] parts) => new(parts[0], parts[1], parts[2], parts[3]);

    /// <summary>
    /// An empty value reads as all zeros, which is not a valid rotation, rather than as the identity.
    /// </summary>
    public override object? ReadJson(
        JsonReader reader,
        Type objectType,
        object? existingValue,
        JsonSerializer serializer
    ) =>
        reader.Value is null or "" ? default(Quaternion) : base.ReadJson(reader, objectType, existingValue, serializer);
}
