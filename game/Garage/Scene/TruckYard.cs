/*
 * Holds the places and camera settings of the truck yard for other code to read. The barn and the
 * pro yard each have a camera, a field of view and a spawn.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The root of the scene where trucks are for sale.</summary>
public class TruckYard : BaseScene
{
    public enum Area
    {
        Barn = 0,
        ProYard = 1,
    }

    /// <summary>
    /// The null! only quiets the compiler: these references must be set before the properties are
    /// read.
    /// </summary>
    public Placement barnFindCamera = null!;
    public float barnFindFov = 60f;
    public Placement barnFindSpawn = null!;
    public Placement proYardCamera = null!;
    public float proYardFov = 60f;
    public Placement proYardSpawn = null!;
    public Placement yardView = null!;
    public PostVolume postProcessVolume = null!;

    public Placement BarnFindCamera => barnFindCamera;
    public float BarnFindFov => barnFindFov;
    public Placement BarnFindSpawn => barnFindSpawn;
    public Placement ProYardCamera => proYardCamera;
    public float ProYardFov => proYardFov;
    public Placement ProYardSpawn => proYardSpawn;
    public Placement YardView => yardView;
    public PostVolume PostProcessVolume => postProcessVolume;
}
