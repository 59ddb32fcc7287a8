using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Wheels and axles that break. Without the option of axle damage, none ever does.
public sealed partial class VehicleTruck : AxleDamageController.IListener
{
    private AxleDamageController? axleDamageController;
    private int wheelsLost;

    public event OnAxleCollisionEvent? OnAxleCollision;

    /// <summary>Null without the option of axle damage.</summary>
    public AxleDamageController? AxleDamageController => axleDamageController;

    /// <summary>
    /// The damage as a share of what each shock can take. Like the next two, it comes in a new array.
    /// </summary>
    public float[] SuspensionDamage => axleDamageController?.SuspensionDamagePercent ?? new float[4];
    public float[] WheelDamage => axleDamageController?.WheelDamagePercent ?? new float[4];
    public float[] AxleDamage => axleDamageController?.AxleDamagePercent ?? new float[2];

    public bool FrontAxleBroken => !HasAxleAttached(front: true);
    public bool RearAxleBroken => !HasAxleAttached(front: false);
    public bool AllAxlesBroken => FrontAxleBroken && RearAxleBroken;
    public bool AllWheelsBroken => BrokenWheelCount == Wheels.Length;

    /// <summary>Whether the truck can drive on, for which it needs two wheels and both axles.</summary>
    public bool CanDriveOn => BrokenWheelCount <= 2 && !FrontAxleBroken && !RearAxleBroken;

    public int BrokenWheelCount
    {
        get
        {
            int count = 0;
            foreach (Wheel wheel in Wheels)
                if (wheel.broken)
                    count++;
            return count;
        }
    }

    public void BreakWheel(int wheelIndex) => axleDamageController?.RemoveWheel(wheelIndex);

    public void BreakAxle(int axleIndex) => axleDamageController?.RemoveAxle(axleIndex);

    public void OnWheelBreak() => wheelsLost++;

    /// <summary>
    /// Makes wheels, shocks and axles as new. The truck keeps its pose however this ends, so one that lies on its belly
    /// needs a respawn afterwards.
    /// </summary>
    /// <param name="token">
    /// Only cancels before the start: half way through, the truck would have neither its old wheels nor new ones.
    /// </param>
    public async Task ResetAxleDamage(CancellationToken token, Async.Priority priority)
    {
        if (token.IsCancellationRequested)
            return;
        var position = Placement.Position;
        var rotation = Placement.Rotation;
        PhysicsBody[] held = [];
        try
        {
            bool hasLostAny = axleDamageController?.Repair() == true;
            truckPhysicsController.OnAxlesRepaired(); // at once, or the engine would share out its speed among the wheels that there were before
            if (hasLostAny)
            {
                // Its axles are back, perhaps below the ground, and the new wheels may take some frames.
                ResetRigidbodyRestingPositions();
                ResetVelocity();
                held =
                [
                    .. new[] { rigidbody, FrontAxle.rigidbody, RearAxle.rigidbody }.Where(body => !body.IsKinematic),
                ];
                foreach (PhysicsBody body in held)
                    body.IsKinematic = true;
                await RebuildAxleSystem(CancellationToken.None, priority);
            }

            if (destroyed)
                return;
            effects?.ReturnWheels();
            wheelsLost = 0;
        }
        finally
        {
            if (this != null)
            {
                foreach (PhysicsBody body in held)
                    body.IsKinematic = false;
                Placement.SetPose(position, rotation);
            }
        }
    }

    protected override bool HasAxleAttached(bool front) => axleDamageController?.IsAxleBroken(front ? 0 : 1) != true;

    SceneObject AxleDamageController.IListener.OnWheelBreak(int wheel, bool attachedToAxle)
    {
        if (wheel is < 0 or > 3)
            throw new ArgumentOutOfRangeException(nameof(wheel), $"attempting to remove invalid wheel: {wheel}");
        effects?.RemoveWheel(wheel);
        truckPhysicsController.OnWheelBreak(wheel);
        wearController.OnWheelRaycast(wheel, slipVelocity: 0f, groundGrip: 0f);
        OnWheelBreak();
        return TearOff(wheel);
    }

    void AxleDamageController.IListener.OnAxleBreak(bool front)
    {
        (front ? frontLeftSuspension : rearLeftSuspension).Enable(false);
        (front ? frontRightSuspension : rearRightSuspension).Enable(false);
        truckPhysicsController.OnAxleBreak(front);
        ChassisEntity.RemoveRodLookAts(front);
    }

    void AxleDamageController.IListener.OnAllWheelsBroken() { }

    void AxleDamageController.IListener.OnAxleCollision(Contact collision, int axleIndex)
    {
        effects?.OnHit(collision);
        OnAxleCollision?.Invoke(collision, axleIndex);
    }

    void AxleDamageController.IListener.OnWheelsDamaged(bool front, float damage) =>
        wearController.OnWheelsDamaged(front, damage);

    void AxleDamageController.IListener.OnAxleDamaged(bool front, float damage) =>
        wearController.OnAxleDamaged(front, damage);

    void AxleDamageController.IListener.OnSuspensionDamaged(bool front, float damage) =>
        wearController.OnSuspensionDamaged(front, damage);

    private void CreateAxleDamageController() =>
        axleDamageController = new AxleDamageController(
            axles,
            rigidbody,
            Fitted<AxleFrontData>().CurrentDurability,
            Fitted<AxleRearData>().CurrentDurability,
            Fitted<WheelFrontData>().CurrentDurability,
            Fitted<WheelRearData>().CurrentDurability,
            Fitted<SuspensionFrontData>().CurrentDurability,
            Fitted<SuspensionRearData>().CurrentDurability,
            this
        );

    private SceneObject TearOff(int wheel)
    {
        TyreEntityAt(wheel).TearOff();
        WheelEntityAt(wheel).TearOff();
        return WheelEntityAt(wheel).gameObject;
    }

    /// <summary>
    /// Takes off again what the truck has lost, because a rebuild puts all parts back in their places.
    /// </summary>
    private void LayAsideWhatIsBroken()
    {
        for (int wheel = 0; wheel < Wheels.Length; wheel++)
        {
            if (!Wheels[wheel].broken)
                continue;
            if (axleDamageController!.LostWheel(wheel) == WheelEntityAt(wheel).gameObject)
                WheelEntityAt(wheel).SetActive(false);
            else
                axleDamageController.ReplaceLostWheel(wheel, TearOff(wheel));
        }
        if (FrontAxleBroken)
            LetHang(frontLeftSuspension, frontRightSuspension, front: true);
        if (RearAxleBroken)
            LetHang(rearLeftSuspension, rearRightSuspension, front: false);

        void LetHang(SuspensionEntity left, SuspensionEntity right, bool front)
        {
            left.transform.Rotation = right.transform.Rotation = Rotations.Look(-Placement.Up, Placement.Up);
            ChassisEntity.RemoveRodLookAts(front);
        }
    }
}
