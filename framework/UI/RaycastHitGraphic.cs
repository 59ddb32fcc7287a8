using EngineLayer;

namespace JUXFramework;

/// <summary>The foremost graphic at a point, if there is one.</summary>
public struct RaycastHitGraphic
{
    public int depth; // within its canvas
    public int sortingOrder; // of its canvas
    public Graphic? graphic;
    public bool isValid;
}
