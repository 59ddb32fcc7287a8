using System.Numerics;
using EngineLayer;

namespace FOZ;

public class TyreEntity : EngineEntity
{
    /// <summary>What the tyre rolls on once it is torn off.</summary>
    public MeshCollider WheelOffCollider = null!;

    public Placement ShadowObject = null!;
    public bool hasBeenManuallyEnabled;

    private bool isTornOff; // perhaps set before it starts: a truck that has lost this tyre can be rebuilt

    /// <summary>These three are measured in the world, on a truck that stands upright and faces along z.</summary>
    public float Radius => this.BoundsSelf().Size.Y * 0.5f;
    public float Width => this.BoundsSelf().Size.X * 0.5f;
    public Vector3 Bottom => Placement.Position - Vector3.UnitY * Radius;

    public void TearOff()
    {
        isTornOff = true;
        WheelOffCollider.Enabled = true;
    }

    protected override void OnStarted()
    {
        if (WheelOffCollider != null)
            WheelOffCollider.Enabled = isTornOff;
    }
}
