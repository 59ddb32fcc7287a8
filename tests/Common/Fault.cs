namespace FOZ.UnitTests;

/// <summary>
/// What can go wrong with the player's files: another program holds one for a moment, only half of one is written, the
/// disk is full or the folder read-only from then on, or everything ends, as when the power fails.
/// </summary>
public enum Fault
{
    FileInUse,
    HalfAFile,
    FullDisk,
    ReadOnly,
    PowerCut,
}
