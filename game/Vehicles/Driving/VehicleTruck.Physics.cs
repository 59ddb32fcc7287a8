using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// What the parts of the truck mean to its physics. Each of these can be run again after a part or a setting has
// changed.
public sealed partial class VehicleTruck
{
    private const float GripPerPoint = 0.003f; // for each point of grip of an axle, its shocks and its wheels
    private const float PlainDamper = 6500f,
        DamperPerPoint = 500f; // newtons at a metre a second; better shocks swallow a landing sooner
    private const int SlipTableSize = 20;

    private TruckPhysicsController truckPhysicsController = null!;

    /// <summary>Whether the truck is being pushed off an obstacle that it is steered away from.</summary>
    internal bool IsPushedOff => PushOff.Force != Vector3.Zero;

    /// <summary>What pushes it, in newtons and newton metres about its centre of mass.</summary>
    internal (Vector3 Force, Vector3 Torque) PushOff => truckPhysicsController.PushOff;

    public float GetMaxTorque() => SumOverEngine(part => part.Info.MaxTorque);

    public float GetMaxTorqueRPM() => SumOverEngine(part => part.Info.MaxTorqueRPM);

    /// <summary>
    /// In kilowatts. The drivetrain takes the number for metric horsepower, so engines give a quarter less than they
    /// show: handling, prices and opponents are tuned to that.
    /// </summary>
    public float GetMaxPower() => SumOverEngine(part => part.GetCalculatedPowerOrDefault());

    public float GetMaxPowerRPM() => SumOverEngine(part => part.Info.MaxPowerRPM);

    public float GetMaxRPM() => SumOverEngine(part => part.Info.MaxRPM);

    public float GetEngineFrictionFactor() => SumOverEngine(part => part.Info.EngineFrictionFactor);

    private float FinalDriveRatio =>
        (Fitted<AxleFrontData>().Info.DiffRatio + Fitted<AxleRearData>().Info.DiffRatio) * 0.5f;
    private float[] GearRatios => Fitted<GearboxData>().Info.GearRatios;

    public void UpdateDrivetrainSettings() =>
        truckPhysicsController.SetDrivetrainValues(
            GetMaxTorque(),
            GetMaxTorqueRPM(),
            GetMaxPowerRPM(),
            GetMaxPower(),
            GetMaxRPM(),
            GetEngineFrictionFactor(),
            FinalDriveRatio,
            GearRatios
        );

    /// <summary>Sets size, springs and grip of the four wheels, from the tyres and their pressure.</summary>
    public void ReadjustWheels()
    {
        var config = Config.Get<WheelConfig>();
        // In the truck's own axes, since it may stand any way round.
        Vector3 offset = Placement.InverseDirection(
            wheelBackL.Bounds(enabledOnly: false).Center - wheelBackL.Placement.Position
        );
        Vector3 rim = SizeOf(wheelFrontL);
        EnableTyreDeformation(options.TyreDeformationEnabled());
        for (int i = 0; i < Wheels.Length; i++)
        {
            Wheel wheel = Wheels[i];
            bool isFront = i < 2;
            float side = i % 2 == 0 ? 1f : -1f;
            TyreData tyre = isFront ? Fitted<TyreFrontData>() : Fitted<TyreRearData>();
            wheel.model = WheelEntityAt(i).SceneObject;
            wheel.listener = this;
            wheel.gripTarget = truckPhysicsController;
            config.ApplyTo(wheel);
            TakeFromAxle(wheel, isFront ? FrontAxle : RearAxle, side);
            TakeFromTyre(wheel, tyre, SizeOf(TyreEntityAt(i)), SizeOf(WheelEntityAt(i)));
            wheel.tireMaterial *= 1f + GripPerPoint * GripOfRunningGear(isFront);
            waterColliders.Colliders[i].SetDisplacement(tyre.Info.Displacement);
            wheel.positionOffset = offset * (isFront ? -side : side); // outwards behind, inwards in front: a centimetre
            wheel.SetTyreBounds(new Bounds(Vector3.Zero, new Vector3(rim.Z, rim.Y, rim.X)));
            wheel.setup = true;
            (isFront ? TireParameters.aCompetitionFront : TireParameters.aCompetitionRear)
                .AsSpan(0, wheel.a.Length)
                .CopyTo(wheel.a);
            (isFront ? TireParameters.bCompetitionFront : TireParameters.bCompetitionRear)
                .AsSpan(0, wheel.b.Length)
                .CopyTo(wheel.b);
            wheel.SetTireStiffness();
            wheel.m_gripMaterial = 1f; // the tables are those of firm ground, whatever the wheel stands on just now
            wheel.CalculateIdealSlipRatioIdealSlipAngle(SlipTableSize);
            ShowPressure(TyreEntityAt(i), wheel.pressurePercentage);
        }
    }

    /// <summary>Sets travel, height and stiffness of both axles.</summary>
    /// <param name="fullRebuild">Whether the chassis is new, so that the axles also move to its mounts.</param>
    public void ReadjustSuspension(bool fullRebuild)
    {
        var chassis = Fitted<ChassisData>();
        MountPoints mounts = ChassisEntity.Mounts;
        Hang(FrontAxle, mounts.Axle_Front, chassis.FrontSuspensionDistance, Fitted<SuspensionFrontData>());
        Hang(RearAxle, mounts.Axle_Rear, chassis.RearSuspensionDistance, Fitted<SuspensionRearData>());
        FitUnderBody(FrontAxle, tyreFrontL);
        FitUnderBody(RearAxle, tyreBackL);
        ForceUpdateSuspension();

        void Hang(Axle axle, Placement mount, float distance, SuspensionData suspension)
        {
            if (axle.GetComponent<AxleLink>() is not { } joint)
                return; // torn off
            joint.Limit = chassis.Info.CalculateSuspensionTargetRange();
            if (fullRebuild)
            {
                // The mounts lie in a frame that is turned a quarter round.
                Vector3 onChassis = mount.LocalPosition;
                axle.Placement.LocalPosition = joint.ConnectedAnchor = new Vector3(
                    joint.ConnectedAnchor.X,
                    onChassis.Y,
                    -onChassis.X
                );
            }
            joint.TargetPosition = Vector3.UnitY * chassis.Info.CalculateSuspensionTargetDistance(distance);
            joint.Spring = suspension.StiffnessAdjustable.GetValue();
            joint.Damper = PlainDamper + DamperPerPoint * suspension.Info.Grip;
        }

        static void FitUnderBody(Axle axle, TyreEntity tyre) =>
            axle.underBodyCollider!.Height =
                SizeOf(tyre).Z
                + Vector3.Distance(axle.leftWheel!.Placement.Position, axle.rightWheel!.Placement.Position);
    }

    public void ForceUpdateSuspension()
    {
        if (HasAxleAttached(front: true))
        {
            frontLeftSuspension.UpdateLookAtImmediately();
            frontRightSuspension.UpdateLookAtImmediately();
        }
        if (HasAxleAttached(front: false))
        {
            rearLeftSuspension.UpdateLookAtImmediately();
            rearRightSuspension.UpdateLookAtImmediately();
        }
    }

    private void CreatePhysicsController() =>
        truckPhysicsController = new TruckPhysicsController(
            this,
            this,
            GetMaxTorque(),
            GetMaxTorqueRPM(),
            GetMaxPower(),
            GetMaxPowerRPM(),
            GetMaxRPM(),
            GetEngineFrictionFactor(),
            FinalDriveRatio,
            GearRatios,
            Wheels[0],
            Wheels[1],
            Wheels[2],
            Wheels[3],
            isKinematic: false
        );

    internal T Fitted<T>()
        where T : PartData =>
        GetEquippedPart<T>() ?? throw new InvalidOperationException($"\"{TruckName}\" has no {typeof(T).Name}.");

    private float GripOfRunningGear(bool front) =>
        front
            ? Fitted<AxleFrontData>().Info.Grip
                + Fitted<SuspensionFrontData>().Info.Grip
                + Fitted<WheelFrontData>().Info.Grip
            : Fitted<AxleRearData>().Info.Grip
                + Fitted<SuspensionRearData>().Info.Grip
                + Fitted<WheelRearData>().Info.Grip;

    private float SumOverEngine(Func<EngineData, float> figure) =>
        partDatas.OfType<EngineData>().Aggregate(0f, (sum, part) => sum + figure(part));

    /// <summary>The size of a wheel or tyre alone, as it is shown; z runs along its axle.</summary>
    private static Vector3 SizeOf(PartEntity part) =>
        part.GetComponent<MeshHolder>()!.SharedMesh!.Bounds.Size * Vector3.Abs(part.Placement.WorldScale);

    private static void TakeFromAxle(Wheel wheel, Axle axle, float side)
    {
        (wheel.fastBumpFactor, wheel.fastReboundFactor) = (axle.fastBumpFactor, axle.fastReboundFactor);
        (wheel.axlesNumber, wheel.axleWheelsLength) = (2, axle.wheels.Length);
        (wheel.camber, wheel.deltaCamber) = (side * axle.camber, side * axle.deltaCamber);
    }

    private static void TakeFromTyre(Wheel wheel, TyreData tyre, Vector3 size, Vector3 rimSize)
    {
        TyreInfo info = tyre.Info;
        float pressure = tyre.PressureAdjustable.GetValue();
        wheel.ratio = info.Ratio;
        wheel.displacement = info.Displacement;
        wheel.pressurePercentage = info.GetPressurePercentage(pressure);
        wheel.wheelRadius = size.Y * 0.5f;
        wheel.width = size.Z;
        wheel.rimRadius = rimSize.Y * 0.5f;
        wheel.bounceRate = info.CalculateBounceRate(pressure);
        wheel.bumpRate = info.CalculateBumpRate(pressure);
        wheel.reboundRate = info.CalculateReboundRate(pressure);
        wheel.tireRate = info.CalculateTireRate(pressure);
        wheel.overTravelStopForce = info.OverTravelStopRate;
        wheel.tireDampingFactor = info.TireDampingFactor;
        wheel.tireMaterial = info.TireMaterial;
    }

    private void ShowPressure(TyreEntity tyre, float pressureShare)
    {
        float height = SizeOf(tyre).Y;
        foreach (var renderer in tyre.GetComponentsInChildren<MeshRenderer>(includeInactive: true)) // including coarser levels of detail
        {
            renderer.GetValues(propertyBlock);
            propertyBlock.SetFloat(SHADER_PROP_PRESSURE, pressureShare);
            propertyBlock.SetFloat(SHADER_PROP_MIN, -0.5f * height);
            propertyBlock.SetFloat(SHADER_PROP_MAX, -0.375f * height);
            renderer.SetValues(propertyBlock);
        }
    }
}
