using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DragLightsUI : UI
{
    /// <summary>The two housings, of which a display shows one.</summary>
    public SceneObject dragLights = null!,
        freestyleLights = null!;
    public RectPlacement lightGroup = null!;
    public Sprite stagingLightsOn = null!,
        amberLightsOn = null!,
        greenLightsOn = null!,
        redLightsOn = null!;
}
