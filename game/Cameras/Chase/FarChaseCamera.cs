using JUXFramework;

namespace FOZ;

/// <summary>The view in which every run begins: high, and at a steady distance.</summary>
public sealed class FarChaseCamera(string name, VehicleTruck truck)
    : CameraFollowSimple(name, truck.Placement, height: 5f, heightDamping: 5f, rotationDamping: 4f, distance: 8.6f)
{
    private const float LongestFrame = 0.15f; // seconds; after a longer one there is nothing to ease from

    private readonly ChaseFraming framing = new(truck);

    public override void OnSelect()
    {
        base.OnSelect();
        framing.Reset(this);
    }

    public override void Update(float timeDeltaTime)
    {
        if (timeDeltaTime > LongestFrame)
            OnSelect();
        else if (timeDeltaTime > 0f)
        {
            framing.Undo(this);
            base.Update(timeDeltaTime);
            framing.Frame(this, timeDeltaTime);
        }
    }

    protected override float WantedYaw(bool isReversing) => framing.Yaw(isReversing);
}
