namespace FOZ.Content.Levels;

/// <summary>Something to drive over, through or into. It begins at a pose and reaches straight ahead from there.</summary>
/// <param name="Speed">At which a good driver takes it, in kilometres an hour.</param>
public sealed record Obstacle(float Length, float Speed)
{
    /// <param name="halfWidth">Of the track there.</param>
    public delegate void Work<in T>(T on, Pose start, float halfWidth);

    /// <summary>No truck is put back on it, and no pole is set there.</summary>
    public bool IsJump { get; init; }

    /// <summary>Shapes the ground.</summary>
    public Work<Ground>? Dig { get; init; }

    /// <summary>Puts up what belongs to it, once all ground is shaped.</summary>
    public Work<Site>? Dress { get; init; }
}
