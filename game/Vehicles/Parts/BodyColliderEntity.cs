using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The shape with which a truck's body hits things.</summary>
public class BodyColliderEntity : Entity
{
    [Stored]
    internal Vector3 centerOfMassOffset,
        bonnetView;

    /// <summary>In the entity's own space.</summary>
    public Vector3 CenterOfMassOffset => centerOfMassOffset;

    /// <summary>
    /// The viewpoint from which the road is seen over this body's hood, also in the entity's own space.
    /// </summary>
    public Vector3 BonnetView => bonnetView;

    protected override void OnDevDraw() =>
        DevOverlay.Box(new Bounds(Placement.Point(centerOfMassOffset), new Vector3(0.4f)), Color.White);
}
