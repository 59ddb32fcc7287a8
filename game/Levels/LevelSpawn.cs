using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Where a truck starts, and from where the camera first sees it.</summary>
public class LevelSpawn : Entity
{
    public Placement spawn = null!,
        fovStart = null!;
    public float initialFov = 25f;

    /// <summary>On the ground.</summary>
    public Placement Spawn => spawn;

    public Placement FoVStart => fovStart;
    public float InitialFoV => initialFov;
}
