using System.Numerics;
using EngineLayer;
using JUXFramework;

/// <summary>Presses on soft ground below its object in every frame, like a wheel that stands there.</summary>
public class Deformer : Component
{
    public float distance = 3f; // how far down it presses, and how much further it looks
    public float overcast = 2f;
    private SurfaceHit hit;
    private bool hasHit;

    protected override void OnFrame()
    {
        var impact = ImpactData.Circle(10000f, 0.3f, 0.2f, Placement.Forward, 100000f, 1000000f);
        hasHit = Surfaces.Raycast(
            Placement.Position,
            -Vector3.UnitY,
            distance,
            overcast,
            LayerTable.AllLayers,
            impact,
            ref hit
        );
    }

    protected override void OnDevDraw()
    {
        Vector3 start = Placement.Position,
            end = start - Vector3.UnitY * distance;
        DevOverlay.Line(start, end, Color.Red);
        DevOverlay.Line(end, end - Vector3.UnitY * overcast, Color.Yellow);
        if (hasHit)
            DevOverlay.Line(start, hit.rayCastHit.Point, Color.Green);
    }
}
