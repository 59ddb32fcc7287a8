using EngineLayer;
using JUXFramework;

namespace FOZ;

public class ArrowHUDUI : UI
{
    public Placement arrowScale = null!,
        arrowTransform = null!;

    /// <summary>How quickly the arrow turns, per second.</summary>
    public float arrowDamping = 8f;
}
