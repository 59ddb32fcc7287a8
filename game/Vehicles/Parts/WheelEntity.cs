using EngineLayer;

namespace FOZ;

public class WheelEntity : EngineEntity
{
    public Placement TyreMountPoint = null!;

    /// <summary>Meets the ground when the tyre is pressed flat.</summary>
    public SphereCollider RimCollider = null!;

    protected override void OnStarted()
    {
        if (RimCollider != null) RimCollider.Enabled = true;
    }
}
