using System;

namespace FOZ;

/// <summary>One pair of ruts; lengths in metres.</summary>
[Serializable]
public class MudRutSettings
{
    /// <summary>So large that every press goes all the way.</summary>
    public float ImpactMass = 1e8f,
        ImpactDeform = 1e8f,
        ImpactDisplace = 1e8f;

    public float RutWidth = 1f,
        RutSeperation = 2f;

    /// <summary>The share of the track's width over which they wander.</summary>
    public float TrackWidthPercentage = 1f;

    /// <summary>Scales their depth.</summary>
    public float RutIntensity = 1f;

    /// <summary>
    /// Returns a changed copy, because the settings belong to the configuration, and the next event needs them as they
    /// were.
    /// </summary>
    public MudRutSettings WithSeparation(float metres)
    {
        var copy = (MudRutSettings)MemberwiseClone();
        copy.RutSeperation = metres;
        return copy;
    }
}
