using System;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>
/// The data that is stored beside a backup, as one JSON object. The names of the fields are in the players' files.
/// </summary>
internal sealed class SaveMetadata
{
    public string? Description;
    public long time; // as DateTime.ToBinary gives it

    // Likewise; only set if the order differs from that of the times.
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public long order;

    public SaveMetadata() { }

    public SaveMetadata(string? description, DateTime creationTime) =>
        (Description, time) = (description, creationTime.ToBinary());

    [JsonIgnore]
    public DateTime CreationTime => DateTime.FromBinary(time);

    [JsonIgnore]
    public DateTime Order => order == 0 ? CreationTime : DateTime.FromBinary(order);

    /// <summary>Reads the text; null if it is not such an object or contains an impossible time.</summary>
    public static SaveMetadata? Parse(string? json)
    {
        try
        {
            var read = JsonConvert.DeserializeObject<SaveMetadata>(json ?? "");
            _ = (read?.CreationTime, read?.Order);
            return read;
        }
        catch (Exception exception) when (exception is JsonException or ArgumentException)
        {
            return null;
        }
    }

    public string ToJson() => JsonConvert.SerializeObject(this);
}
