using EngineLayer;

namespace JUXFramework;

/// <summary>One straight move of a camera.</summary>
public readonly struct CameraPanMotion(Placement start, Placement end, float time, float fov)
{
    public readonly Placement start = start,
        end = end;
    public readonly float time = time,
        FoV = fov; // seconds, degrees
}
