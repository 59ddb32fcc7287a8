namespace FOZ;

/// <summary>One pair of ruts and the way it takes.</summary>
/// <param name="deformDistance">Metres from one press to the next.</param>
public sealed record MudRutGeneratorSettings(
    DistortedRacingLine path,
    float deformDistance,
    MudRutSettings rutSettings
);
