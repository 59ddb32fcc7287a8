using System;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>What is stored beside a backup, as one JSON object. The names of the fields are in the players' files.</summary>
internal sealed class SaveMetadata
{
    public string? Description;
    public long time; // as DateTime.ToBinary gives it

    public SaveMetadata() { }
    public SaveMetadata(string? description, DateTime creationTime) => (Description, time) = (description, creationTime.ToBinary());

    [JsonIgnore] public DateTime CreationTime => DateTime.FromBinary(time);

    /// <summary>Null for what is no such object, or holds no possible time.</summary>
    public static SaveMetadata? Parse(string? json)
    {
        try
        {
            var read = JsonConvert.DeserializeObject<SaveMetadata>(json ?? "");
            _ = read?.CreationTime;
            return read;
        }
        catch (Exception exception) when (exception is JsonException or ArgumentException) { return null; }
    }

    public string ToJson() => JsonConvert.SerializeObject(this);
}
