/*
 * Holds the tuning values of a computer driver: modifiers, limits on time and speed for a truck
 * that is stuck or upside down, and thresholds for angles. The class only stores them and does no
 * driving itself. Serialize and Deserialize move all of them as one run of floats after the base
 * fields, so the two must stay in step.
 */
using JUXFramework;

namespace FOZ;

/// <summary>How a computer driver drives. Times are in seconds, velocities in metres a second.</summary>
public class DriverTraitInfo : Info
{
    /// <summary>
    /// The six modifiers start at 1, which changes nothing where a value is multiplied by them.
    /// </summary>
    public float LookAheadModifier { get; internal set; } = 1f;
    public float DriftMinModifier { get; internal set; } = 1f;
    public float DriftMaxModifier { get; internal set; } = 1f;
    public float CorneringThrottleModifier { get; internal set; } = 1f;
    public float DriftVsAlignmentModifier { get; internal set; } = 1f;
    public float TrackWidthModifier { get; internal set; } = 1f;
    public float MaximumUpsideDownTime { get; internal set; } = 0.7f;
    /// <summary>
    /// With the initial values the limits are reached in the order reverse at 0.4, wall at 1.6 and
    /// respawn at 3.2 seconds. Keep that order in mind when changing one of them.
    /// </summary>
    public float MaximumStuckTimeReverse { get; internal set; } = 0.4f;
    public float MaximumStuckTimeRespawn { get; internal set; } = 3.2f;
    public float MaximumStuckTimeWall { get; internal set; } = 1.6f;
    /// <summary>
    /// The initial limit for reversing is higher than the one for respawning, so a truck at 0.5
    /// metres a second is below the first but not the second.
    /// </summary>
    public float StuckVelocityReverse { get; internal set; } = 1f;
    public float StuckVelocityRespawn { get; internal set; } = 0.2f;
    /// <summary>
    /// The four Dot values are cosines if the directions compared have unit length: a larger value
    /// then means a smaller angle. 0.92 is about 23 degrees, 0.8 about 37, 0.7 about 46 and 0.1
    /// about 84.
    /// </summary>
    public float MaxBadJumpAngleDot { get; internal set; } = 0.8f;
    public float FullThrottleMinDot { get; internal set; } = 0.92f;
    public float SharpCornerMinDot { get; internal set; } = 0.1f;
    public float SlightCornerMinDot { get; internal set; } = 0.7f;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteSingle(LookAheadModifier);
        writer.WriteSingle(DriftMinModifier);
        writer.WriteSingle(DriftMaxModifier);
        writer.WriteSingle(CorneringThrottleModifier);
        writer.WriteSingle(DriftVsAlignmentModifier);
        writer.WriteSingle(TrackWidthModifier);
        writer.WriteSingle(MaximumUpsideDownTime);
        writer.WriteSingle(MaximumStuckTimeReverse);
        writer.WriteSingle(MaximumStuckTimeRespawn);
        writer.WriteSingle(MaximumStuckTimeWall);
        writer.WriteSingle(StuckVelocityReverse);
        writer.WriteSingle(StuckVelocityRespawn);
        writer.WriteSingle(MaxBadJumpAngleDot);
        writer.WriteSingle(FullThrottleMinDot);
        writer.WriteSingle(SharpCornerMinDot);
        writer.WriteSingle(SlightCornerMinDot);
    }

    /// <summary>
    /// Nothing in the data tells one float from the next. A new trait needs its write and its read
    /// at the same place in both methods, and data written before the change no longer fits.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        LookAheadModifier = reader.ReadSingle();
        DriftMinModifier = reader.ReadSingle();
        DriftMaxModifier = reader.ReadSingle();
        CorneringThrottleModifier = reader.ReadSingle();
        DriftVsAlignmentModifier = reader.ReadSingle();
        TrackWidthModifier = reader.ReadSingle();
        MaximumUpsideDownTime = reader.ReadSingle();
        MaximumStuckTimeReverse = reader.ReadSingle();
        MaximumStuckTimeRespawn = reader.ReadSingle();
        MaximumStuckTimeWall = reader.ReadSingle();
        StuckVelocityReverse = reader.ReadSingle();
        StuckVelocityRespawn = reader.ReadSingle();
        MaxBadJumpAngleDot = reader.ReadSingle();
        FullThrottleMinDot = reader.ReadSingle();
        SharpCornerMinDot = reader.ReadSingle();
        SlightCornerMinDot = reader.ReadSingle();
    }
}
