using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// A wheel that has come off. It lies round the end of its axle at first, so trucks pass through it until it has rolled
/// clear.
/// </summary>
internal sealed class LooseWheel : Component
{
    private const float Mass = 250f,
        Drag = 0.15f,
        AngularDrag = 0.4f;
    private const float ClearDistance = 5f; // metres from the middle of its axle
    private const float OutwardSpeed = 2f;

    private Placement axle = null!;
    private Collider[] colliders = [];

    /// <param name="spin">Radians a second, positive when it rolls forwards.</param>
    public static PhysicsBody Release(SceneObject wheel, PhysicsBody axle, float spin)
    {
        var loose = wheel.AddComponent<LooseWheel>();
        loose.axle = axle.Placement;
        loose.colliders = wheel.GetComponentsInChildren<Collider>();
        loose.SetLayer(LayerTable.Piece);

        wheel.Placement.SetParent(null);
        Vector3 position = wheel.Placement.Position;
        var body = wheel.AddComponent<PhysicsBody>();
        body.Mass = Mass;
        body.Drag = Drag;
        body.AngularDrag = AngularDrag;
        body.Interpolate = true;
        body.Velocity =
            axle.VelocityAt(position) + Vectors.Normalise(position - axle.Placement.Position) * OutwardSpeed;
        body.AngularVelocity = axle.Placement.Right * spin;
        return body;
    }

    protected override void OnStep()
    {
        if (axle != null && Vector3.Distance(axle.Position, Placement.Position) < ClearDistance)
            return;
        SetLayer(LayerTable.Axle);
        Destroy(this);
    }

    private void SetLayer(int layer)
    {
        foreach (Collider collider in colliders)
            if (collider != null)
                collider.SceneObject.Layer = layer;
    }
}
