using EngineLayer;

namespace FOZ;

/// <summary>
/// The shocks of one wheel: the housing hangs on the chassis, the pins go to the axle, and each looks at the other.
/// </summary>
public class SuspensionEntity : EngineEntity
{
    public Placement pins = null!;

    [Stored]
    internal LookConstraint pinsLookAt = null!,
        housingLookat = null!;

    public void Enable(bool enabled) => pinsLookAt.Enabled = housingLookat.Enabled = enabled;

    public void UpdateLookAtImmediately()
    {
        pinsLookAt.ApplyNow();
        housingLookat.ApplyNow();
    }

    public override void Transparent(bool transparent, bool recursive)
    {
        base.Transparent(transparent, recursive);
        pins.GetComponent<MeshRenderer>()!.Enabled = !transparent; // the base class doesn't find them on the axle
    }

    protected override void OnDestroyEntity()
    {
        base.OnDestroyEntity();
        if (pins != null)
            Destroy(pins.SceneObject); // they would stay behind on the axle
    }
}
