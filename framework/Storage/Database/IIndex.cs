namespace JUXFramework;

/// <summary>
/// A row of the database. An interface that derives from it is a table: its full name is on the players' disks, so it
/// never changes. Rows can be cloned, since the database keeps copies.
/// </summary>
[PreProcessSerializable]
[TypeCacheSubclasses]
public interface IIndex
{
    /// <summary>The row's number within its table, given by the database; 0 before the row is first stored.</summary>
    int AutoId { get; set; }
}
