using EngineLayer;

namespace FOZ;

public class WheelEntity : EngineEntity
{
    public Placement TyreMountPoint = null!;

    /// <summary>Meets the ground when the tyre is pressed flat.</summary>
    public SphereCollider RimCollider = null!;

    private bool isTornOff; // perhaps before it starts: a truck that has lost it can be built anew

    public void TearOff()
    {
        isTornOff = true;
        RimCollider.Enabled = false;
    }

    protected override void OnStarted()
    {
        if (RimCollider != null) RimCollider.Enabled = !isTornOff;
    }
}
