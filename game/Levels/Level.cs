using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What events look up in their scene. Each scene has exactly one.</summary>
public class Level : BaseScene
{
    /// <summary>The asset with the effects that a level's own are laid over.</summary>
    public const string DefaultEffects = "PostProcessing/DefaultPostProcEvent";

    public Placement[] tvCameras = [],
        competitorSpawns = [];
    public HeightMapData heightMap = null!;
    public Placement gateCameraPos = null!;
    public float globalFogDensity = 0.001f;
    public ParticleEmitter? splash,
        spray;
    public Texture? colourOverlay;

    public Placement[] TVCameras => tvCameras;
    public HeightMapData HeightMap => heightMap;

    /// <summary>The view behind standings, results and whatever else is shown before and after a run.</summary>
    public Placement GateCameraPos => gateCameraPos;
}
