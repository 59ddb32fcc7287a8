using System;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>What is stored beside a backup, as one JSON object. The names of the fields are in the players' files.</summary>
internal sealed class SaveMetadata
{
    public string? Description;
    public long time; // as DateTime.ToBinary gives it

    // In the same way, where the order is not that of the times.
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)] public long order;

    public SaveMetadata() { }
    public SaveMetadata(string? description, DateTime creationTime) => (Description, time) = (description, creationTime.ToBinary());

    [JsonIgnore] public DateTime CreationTime => DateTime.FromBinary(time);
    [JsonIgnore] public DateTime Order => order == 0 ? CreationTime : DateTime.FromBinary(order);

    /// <summary>Null for what is no such object, or holds no possible time.</summary>
    public static SaveMetadata? Parse(string? json)
    {
        try
        {
            var read = JsonConvert.DeserializeObject<SaveMetadata>(json ?? "");
            _ = (read?.CreationTime, read?.Order);
            return read;
        }
        catch (Exception exception) when (exception is JsonException or ArgumentException) { return null; }
    }

    public string ToJson() => JsonConvert.SerializeObject(this);
}
