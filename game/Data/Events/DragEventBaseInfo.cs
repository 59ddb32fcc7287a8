/*
 * Shared base of drag events, which supplies the track settings of IEventTrackSettings as data
 * that can differ from event to event. Serialize and Deserialize carry the settings after the
 * fields of the base classes, in one fixed order.
 */
using JUXFramework;

namespace FOZ;

public abstract class DragEventBaseInfo : RaceEventInfo, IEventTrackSettings
{
    /// <summary>
    /// These initial values hold for an event built in code; Deserialize replaces all seven.
    /// Distances are in metres and the speed in metres a second, as in IEventTrackSettings.
    /// </summary>
    public float MaximumTrackSkip { get; internal set; } = 7f;
    public float SkipPenaltyMultiplier { get; internal set; } = 3f;
    public float MaxTrackSkipGraceDistance { get; internal set; } = 12f;
    public float MaxOffTrackDistance { get; internal set; } = 7f;
    public float OffTrackPenaltyMultiplier { get; internal set; } = 1.6f;
    public float AverageSpeed { get; internal set; } = 12f;
    public float TrackWidthBuffer { get; internal set; } = 1f;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteSingle(MaximumTrackSkip);
        writer.WriteSingle(SkipPenaltyMultiplier);
        writer.WriteSingle(MaxTrackSkipGraceDistance);
        writer.WriteSingle(MaxOffTrackDistance);
        writer.WriteSingle(OffTrackPenaltyMultiplier);
        writer.WriteSingle(AverageSpeed);
        writer.WriteSingle(TrackWidthBuffer);
    }

    /// <summary>
    /// All seven values are floats, so a changed order here would raise no error but put, say, the
    /// grace distance of 12 into MaxOffTrackDistance. Change both methods together.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        MaximumTrackSkip = reader.ReadSingle();
        SkipPenaltyMultiplier = reader.ReadSingle();
        MaxTrackSkipGraceDistance = reader.ReadSingle();
        MaxOffTrackDistance = reader.ReadSingle();
        OffTrackPenaltyMultiplier = reader.ReadSingle();
        AverageSpeed = reader.ReadSingle();
        TrackWidthBuffer = reader.ReadSingle();
    }
}
