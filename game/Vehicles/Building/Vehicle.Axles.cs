using System.Numerics;
using EngineLayer;

namespace FOZ;

// The axle system moves, so it hangs in a tree: axle, wheel parent, wheel, tyre. The rear axle is the front one turned
// round, which puts its right points on the truck's left.
public abstract partial class Vehicle
{
    /// <summary>The lowest points of the tyres, in the vehicle's space.</summary>
    protected Vector3 frontLeftRespawnPos,
        frontRightRespawnPos,
        rearLeftRespawnPos,
        rearRightRespawnPos;

    /// <summary>The parents of the wheels. They turn with them, and outlive them and the axles.</summary>
    public Placement wheelParentFrontR { get; private set; } = null!;
    public Placement wheelParentFrontL { get; private set; } = null!;
    public Placement wheelParentBackR { get; private set; } = null!;
    public Placement wheelParentBackL { get; private set; } = null!;

    /// <summary>
    /// The parents of the wheels' effects, which steer but don't spin. The rear ones are named after the axle's sides,
    /// not the truck's.
    /// </summary>
    public Placement wheelEffectsParentFrontR { get; private set; } = null!;
    public Placement wheelEffectsParentFrontL { get; private set; } = null!;
    public Placement wheelEffectsParentBackR { get; private set; } = null!;
    public Placement wheelEffectsParentBackL { get; private set; } = null!;

    // The entities that were built last, of which the left one comes first.
    protected AxleEntity axleFront => BuiltLast<AxleFrontData, AxleEntity>(0);
    protected AxleEntity axleRear => BuiltLast<AxleRearData, AxleEntity>(0);
    protected SuspensionEntity frontLeftSuspension => BuiltLast<SuspensionFrontData, SuspensionEntity>(0);
    protected SuspensionEntity frontRightSuspension => BuiltLast<SuspensionFrontData, SuspensionEntity>(1);
    protected SuspensionEntity rearLeftSuspension => BuiltLast<SuspensionRearData, SuspensionEntity>(0);
    protected SuspensionEntity rearRightSuspension => BuiltLast<SuspensionRearData, SuspensionEntity>(1);
    protected WheelEntity wheelFrontL => BuiltLast<WheelFrontData, WheelEntity>(0);
    protected WheelEntity wheelFrontR => BuiltLast<WheelFrontData, WheelEntity>(1);
    protected WheelEntity wheelBackL => BuiltLast<WheelRearData, WheelEntity>(0);
    protected WheelEntity wheelBackR => BuiltLast<WheelRearData, WheelEntity>(1);
    protected TyreEntity tyreFrontL => BuiltLast<TyreFrontData, TyreEntity>(0);
    protected TyreEntity tyreFrontR => BuiltLast<TyreFrontData, TyreEntity>(1);
    protected TyreEntity tyreBackL => BuiltLast<TyreRearData, TyreEntity>(0);
    protected TyreEntity tyreBackR => BuiltLast<TyreRearData, TyreEntity>(1);

    protected virtual void GetAxleParents(out Placement axleParentFront, out Placement axleParentRear) =>
        (axleParentFront, axleParentRear) = (Chassis!.Mounts.Axle_Front, Chassis.Mounts.Axle_Rear);

    protected virtual void SetUpWheelParents()
    {
        wheelParentFrontL = Hang(wheelParentFrontL, nameof(wheelParentFrontL), axleFront.LeftWheelPoint);
        wheelParentFrontR = Hang(wheelParentFrontR, nameof(wheelParentFrontR), axleFront.RightWheelPoint);
        wheelParentBackL = Hang(wheelParentBackL, nameof(wheelParentBackL), axleRear.RightWheelPoint);
        wheelParentBackR = Hang(wheelParentBackR, nameof(wheelParentBackR), axleRear.LeftWheelPoint);

        wheelEffectsParentFrontL = Hang(
            wheelEffectsParentFrontL,
            nameof(wheelEffectsParentFrontL),
            axleFront.LeftWheelPoint
        );
        wheelEffectsParentFrontR = Hang(
            wheelEffectsParentFrontR,
            nameof(wheelEffectsParentFrontR),
            axleFront.RightWheelPoint
        );
        wheelEffectsParentBackL = Hang(
            wheelEffectsParentBackL,
            nameof(wheelEffectsParentBackL),
            axleRear.LeftWheelPoint
        );
        wheelEffectsParentBackR = Hang(
            wheelEffectsParentBackR,
            nameof(wheelEffectsParentBackR),
            axleRear.RightWheelPoint
        );

        static Placement Hang(Placement? parent, string name, Placement wheelPoint)
        {
            if (parent == null)
                parent = new SceneObject(name).Placement;
            ParentAndZero(parent, wheelPoint);
            parent.LocalScale = Vector3.One;
            return parent;
        }
    }

    /// <summary>
    /// Puts the axles and all that they carry in place. A vehicle built from only some parts may lack any of them.
    /// </summary>
    protected void SetAxlePositions()
    {
        if (axleFront != null && axleRear != null)
        {
            GetAxleParents(out Placement frontParent, out Placement rearParent);
            axleFront.ParentAndZero(frontParent);
            axleRear.ParentAndZero(rearParent);
            SetUpWheelParents();

            MountPoints mounts = Chassis!.Mounts;
            OrientAndParentSuspension(
                frontLeftSuspension,
                axleFront.LeftSuspension,
                mounts.Front_Left_Suspension,
                reverseOrientation: true,
                front: true
            );
            OrientAndParentSuspension(
                frontRightSuspension,
                axleFront.RightSuspension,
                mounts.Front_Right_Suspension,
                reverseOrientation: false,
                front: true
            );
            OrientAndParentSuspension(
                rearLeftSuspension,
                axleRear.RightSuspension,
                mounts.Rear_Left_Suspension,
                reverseOrientation: true,
                front: false
            );
            OrientAndParentSuspension(
                rearRightSuspension,
                axleRear.LeftSuspension,
                mounts.Rear_Right_Suspension,
                reverseOrientation: false,
                front: false
            );

            TyreData? frontTyres = GetEquippedPart<TyreFrontData>(),
                rearTyres = GetEquippedPart<TyreRearData>();
            Vector3 frontLeft = PlaceWheel(wheelFrontL, tyreFrontL, wheelParentFrontL, frontTyres, isLeft: true);
            Vector3 frontRight = PlaceWheel(wheelFrontR, tyreFrontR, wheelParentFrontR, frontTyres, isLeft: false);
            Vector3 rearLeft = PlaceWheel(wheelBackL, tyreBackL, wheelParentBackL, rearTyres, isLeft: true);
            Vector3 rearRight = PlaceWheel(wheelBackR, tyreBackR, wheelParentBackR, rearTyres, isLeft: false);

            // An axle that has been torn off lies somewhere else by now.
            if (HasAxleAttached(front: true))
                (frontLeftRespawnPos, frontRightRespawnPos) = (frontLeft, frontRight);
            if (HasAxleAttached(front: false))
                (rearLeftRespawnPos, rearRightRespawnPos) = (rearLeft, rearRight);
        }

        SetLinkRodTargets();
    }

    protected void ForceUpdateAxleRods() => Chassis!.ForceUpdateRods();

    /// <returns>The bottom of the tyre, in the vehicle's space.</returns>
    private Vector3 PlaceWheel(WheelEntity? wheel, TyreEntity? tyre, Placement parent, TyreData? tyreData, bool isLeft)
    {
        if (wheel == null)
            return default;
        wheel.ParentAndZero(parent);
        if (tyreData is not null)
            wheel.transform.LocalScale = tyreData.Info.WheelScale; // the rim is fitted to the tyre, which keeps its size

        if (tyre == null)
            return default;
        tyre.ParentAndZero(wheel.TyreMountPoint);
        if (isLeft)
            tyre.transform.Rotate(0f, 180f, 0f); // treads point the same way on both sides

        // Measured along the vehicle's own axes, because it may be rebuilt while it lies on its side.
        float radius = tyre.GetComponent<MeshHolder>()!.SharedMesh!.Bounds.Extents.Y * tyre.transform.WorldScale.Y;
        return transform.InversePoint(tyre.transform.Position) - Vector3.UnitY * radius;
    }

    private void OrientAndParentSuspension(
        SuspensionEntity? entity,
        Placement pinsTarget,
        Placement housingTarget,
        bool reverseOrientation,
        bool front
    )
    {
        if (entity == null)
            return;
        ParentAndZero(entity.pins, pinsTarget);
        entity.ParentAndPosition(transform, housingTarget);
        if (reverseOrientation)
            entity.transform.LocalScale = new Vector3(-1f, -1f, 1f);
        if (!HasAxleAttached(front))
            return;
        entity.UpdateLookAtImmediately();
        entity.Enable(true);
    }

    /// <summary>Takes off the old axles whatever must outlive them.</summary>
    private void UnparentAxles()
    {
        Placement[] parents =
        [
            wheelParentFrontL,
            wheelParentFrontR,
            wheelParentBackL,
            wheelParentBackR,
            wheelEffectsParentFrontL,
            wheelEffectsParentFrontR,
            wheelEffectsParentBackL,
            wheelEffectsParentBackR,
        ];
        foreach (Placement parent in parents)
            SafeParent(parent, transform);

        foreach (
            SuspensionEntity shock in (SuspensionEntity[])
                [frontLeftSuspension, frontRightSuspension, rearLeftSuspension, rearRightSuspension]
        )
            if (shock != null)
                SafeParent(shock.pins, shock.transform);

        foreach (TyreEntity tyre in (TyreEntity[])[tyreFrontL, tyreFrontR, tyreBackL, tyreBackR])
            if (tyre != null)
                tyre.SetParent(transform);
    }

    private void SetLinkRodTargets()
    {
        AxleEntity? front = axleFront.Exists() ? axleFront : null,
            rear = axleRear.Exists() ? axleRear : null;
        Chassis?.SetRodTargets(
            HasAxleAttached(front: true) && front?.LinkRodLeftTop != null,
            HasAxleAttached(front: false) && rear?.LinkRodLeftTop != null,
            front?.LinkRodLeftTop,
            front?.LinkRodLeftBottom,
            front?.LinkRodRightTop,
            front?.LinkRodRightBottom,
            front?.DriveTrain,
            rear?.LinkRodRightTop,
            rear?.LinkRodRightBottom,
            rear?.LinkRodLeftTop,
            rear?.LinkRodLeftBottom,
            rear?.DriveTrain,
            entities.First<GearboxEntity>(typeof(GearboxData))?.DriveshaftPivot
        );
    }

    // Null only in a vehicle that is built from some parts, which the code that places them checks.
    private T BuiltLast<TPart, T>(int index)
        where TPart : PartData
        where T : PartEntity => entities[typeof(TPart)] is { } built && index < built.Count ? (T)built[index] : null!;
}
