namespace FOZ;

/// <summary>The start of freestyle runs and of practice.</summary>
public class FreestyleLevelSpawn : TrackSpawn;
