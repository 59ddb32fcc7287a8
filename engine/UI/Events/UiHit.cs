using System.Numerics;

namespace EngineLayer;

/// <summary>Something that lies under a pointer.</summary>
public struct UiHit
{
    public SceneObject? Object;
    public HitTester? Tester;
    public float Distance; // from the camera; 0 on overlays
    public int Index; // in the order of finding
    public int Depth; // within its canvas
    public int Order; // of its canvas
    public Vector2 ScreenPosition;
    public Vector3 WorldPosition,
        WorldNormal;
}
