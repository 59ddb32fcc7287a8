namespace FOZ;

/// <summary>One lane of a drag strip.</summary>
public class DragLevelSpawn : TrackSpawn;
