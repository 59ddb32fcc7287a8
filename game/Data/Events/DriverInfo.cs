/*
 * Names the prefab of a driver figure by its path, and writes and reads that path after the base
 * fields.
 */
using JUXFramework;

namespace FOZ;

/// <summary>The figure in a truck's cab.</summary>
public class DriverInfo : Info
{
    /// <summary>Resource path.</summary>
    public string PrefabPath { get; internal set; } = "";

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(PrefabPath);
    }

    /// <summary>
    /// The path follows the base fields in the data, so the base has to read first.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        PrefabPath = reader.ReadText();
    }
}
