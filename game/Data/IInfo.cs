namespace FOZ;

/// <summary>A content record: something that the game has to offer.</summary>
public interface IInfo : IBytesSerializable
{
    /// <summary>Sorts the records of one class.</summary>
    int Order { get; }

    /// <summary>Unique within the class. Saves refer to it, so it never changes.</summary>
    int Id { get; }

    string Key { get; }
}
