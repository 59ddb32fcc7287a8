namespace JUXFramework.Serialization;

/// <summary>Turns one database row into bytes and back.</summary>
public interface ISerializer
{
    /// <summary>The bytes belong to the serializer and last until its next call.</summary>
    void Serialize(object? data, out byte[] buffer, out int offset, out int count);

    /// <summary>The bytes say which class the row has.</summary>
    object? Deserialize(byte[] buffer, int offset, int count);
}
