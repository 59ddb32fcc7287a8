namespace FOZ;

/// <summary>The kinds of engine that can be told apart by ear, from a wreck's to a champion's.</summary>
public enum EngineVoice
{
    Four,
    Six,
    Eight,
    BlownEight,
}

internal static class EngineVoices
{
    private const int ChampionStage = 4; // of blocks

    /// <summary>The first line that fits decides.</summary>
    public static EngineVoice Of(VehicleTruck truck) =>
        truck.Fitted<BlockData>().Info switch
        {
            { Cylinders: CylinderType.Four } => EngineVoice.Four,
            { Cylinders: CylinderType.Six } => EngineVoice.Six,
            { UpgradeStage: < ChampionStage } => EngineVoice.Eight,
            _ => EngineVoice.BlownEight,
        };
}
