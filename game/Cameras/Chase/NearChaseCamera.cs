using JUXFramework;

namespace FOZ;

/// <summary>A lower and closer view, on a rubber band: the truck pulls away from it as it gathers speed.</summary>
public sealed class NearChaseCamera(string name, VehicleTruck truck)
    : CameraFollow(
        name,
        truck.rigidbody,
        distance: 6.9f,
        height: 4.1f,
        followDamping: 7f,
        heightDamping: 6f,
        rotationSnapTime: 1.3f,
        freeRotation: false
    )
{
    private readonly ChaseFraming framing = new(truck);

    public override void OnSelect()
    {
        base.OnSelect();
        framing.Reset(this);
    }

    public override void Update(float timeDeltaTime)
    {
        if (timeDeltaTime <= 0f)
            return;
        framing.Undo(this);
        base.Update(timeDeltaTime);
        framing.Frame(this, timeDeltaTime);
    }

    protected override float WantedYaw(bool isReversing) => framing.Yaw(isReversing);
}
