namespace FOZ.Content.Levels;

/// <summary>
/// Something to drive over, through or into. It begins at a pose and reaches straight ahead from there.
/// </summary>
/// <param name="Speed">The speed at which a good driver takes it, in kilometres an hour.</param>
public sealed record Obstacle(float Length, float Speed)
{
    /// <param name="halfWidth">Half the width of the track there, in metres.</param>
    public delegate void Work<in T>(T on, Pose start, float halfWidth);

    /// <summary>Whether it is a jump: no truck is put back on it, and no pole is set there.</summary>
    public bool IsJump { get; init; }

    /// <summary>Whether it is steep enough for a truck to go over backwards.</summary>
    public bool IsForBackflips { get; init; }

    /// <summary>Shapes the ground.</summary>
    public Work<Ground>? Dig { get; init; }

    /// <summary>Puts up what belongs to it, once all ground is shaped.</summary>
    public Work<Site>? Dress { get; init; }
}
