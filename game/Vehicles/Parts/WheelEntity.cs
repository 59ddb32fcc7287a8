using EngineLayer;

namespace FOZ;

public class WheelEntity : EngineEntity
{
    public Placement TyreMountPoint = null!;

    /// <summary>Meets the ground when the tyre is pressed flat.</summary>
    public SphereCollider RimCollider = null!;

    private bool isTornOff; // perhaps set before it starts: a truck that has lost this wheel can be rebuilt

    public void TearOff()
    {
        isTornOff = true;
        RimCollider.Enabled = false;
    }

    protected override void OnStarted()
    {
        if (RimCollider != null)
            RimCollider.Enabled = !isTornOff;
    }
}
