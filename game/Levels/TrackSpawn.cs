namespace FOZ;

/// <summary>A start with the line that leads away from it.</summary>
public class TrackSpawn : LevelSpawn
{
    public RacingLine track = null!;

    public RacingLine Track => track;
}
