namespace FOZ;

/// <summary>How strictly a run is held to its track. Distances are in metres, speeds in metres a second.</summary>
public interface IEventTrackSettings
{
    float MaximumTrackSkip { get; }
    float SkipPenaltyMultiplier { get; }
    float MaxTrackSkipGraceDistance { get; }
    float MaxOffTrackDistance { get; }
    float OffTrackPenaltyMultiplier { get; }
    float AverageSpeed { get; }
    float TrackWidthBuffer { get; }
}
