namespace FOZ;

/// <summary>The start of a course through the mud.</summary>
public class MudBoggingLevelSpawn : TrackSpawn;
