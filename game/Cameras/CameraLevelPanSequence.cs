using EngineLayer;

namespace FOZ;

/// <summary>One shot of the flight over a level.</summary>
public class CameraLevelPanSequence
{
    public Placement Start = null!,
        End = null!;
    public float Time,
        FoV; // seconds, degrees
}
