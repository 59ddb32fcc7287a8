using JUXFramework;

/// <summary>A record that writes and reads its own fields in the binary format, in one fixed order.</summary>
public interface IBytesSerializable
{
    void Serialize(BytesWriter writer);

    /// <summary>Fills an instance fresh from its parameterless constructor.</summary>
    void Deserialize(BytesReader reader);
}
