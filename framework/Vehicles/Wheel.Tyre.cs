using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

// The tyre on the road: curves by coefficients, slips that build up over time, and both slips combined by their ideal
// values. Loads are in kilonewtons inside the curves, angles in degrees.
public sealed partial class Wheel
{
    private const float LongestLoad = 20f;

    // Set by the code that builds the vehicle

    /// <summary>
    /// Coefficients sideways, along, and of the aligning moment, which has no effect; see <see cref="TireParameters"/>.
    /// </summary>
    // csharpier-ignore
    public readonly float[] a =
        [1.5f, -40f, 1600f, 2600f, 8.7f, 0.014f, -0.24f, 1f, -0.03f, -0.0013f, -0.06f, -8.5f, -0.29f, 17.8f, -2.4f];
    public readonly float[] b = [1.5f, -80f, 1950f, 23.3f, 390f, 0.05f, 0f, 0.055f, -0.024f, 0.014f, 0.26f];
    public readonly float[] c = [.. TireParameters.cCompetitionFront];

    public Vector2 tireMaterial = Vector2.One; // grip of the tyre: x sideways, y along
    public float targetSidewaysGripFactor = 1f, // while the grip control doesn't let the tyre slide
        targetForwardGripFactor = 1f,
        minSidewaysGripFactor = 0.15f; // what is left in a slide
    public float slipVeloThreshold = 4f; // metres a second; a tyre that slips faster smokes
    public float[] slipRatio_hat = [], // ideal slips for loads in steps of 0.5 kN
        slipAngle_hat = [];

    // State that builds up from step to step
    public float gripMaterial = 1f, // of the ground
        m_gripMaterial; // the same, raised for loads beyond the curves
    public float sidewaysGripFactor = 1f, // set by the grip control
        forwardGripFactor = 1f;
    public float differentialSlipRatio,
        tanSlipAngle;

    // Results of the last step: slip, as a share along the road and in degrees across it
    public float slipRatio,
        slipAngle,
        idealSlipRatio, // at which the tyre grips best under its load
        idealSlipAngle;
    public float longitudinalSlip, // as multiples of the ideal ones
        lateralSlip;
    public float deltaRatio1, // changes of differentialSlipRatio and tanSlipAngle, a second
        deltaAngle1;
    public float relaxLong, // from the give of the sidewalls, so 0 for rigid ones
        relaxLat,
        B_, // metres that the tyre rolls until a slip has built up: along, and across for b_
        b_;

    // Results of the last step: forces in newtons, moments in newton metres
    public float Fx, // along the road
        Fy, // across it
        maxFx, // the most that it could give across the road, not along it: these two names are swapped
        maxFy;
    public float Mz, // aligning moment; 0 for rigid sidewalls, like the next two
        overTurningMoment,
        lateralTireDeflection; // metres
    public Vector3 longForce,
        latForce,
        totalForce;
    public float roadTorqueImpulse, // what the road takes from the wheel's spin, and then from the engine
        wheelImpulse;

    // Results of the last step: directions, angles and speeds over the road, in metres a second
    public Vector3 rightNormal,
        roadForward;
    public float inclination, // degrees between wheel and road, with the camber
        inclination_sin, // without it
        inclination_rad;
    public float wheelTireVelo, // of the tread
        wheelRoadVelo,
        absRoadVelo,
        wheelRoadVeloLat;
    public float slipVelo,
        slipVeloSmoke, // for smoke, with next to nothing of the sideways slip
        lateralSlipVelo,
        longitunalSlipVelo;

    /// <summary>Finds the slips at which the tyre grips best, for loads from 0.5 kN up in steps of that size.</summary>
    public void CalculateIdealSlipRatioIdealSlipAngle(int tablesize)
    {
        Array.Resize(ref slipRatio_hat, tablesize);
        Array.Resize(ref slipAngle_hat, tablesize);
        for (int i = 0; i < tablesize; i++)
            FindIdealSlipRatioIdealSlipAngle((i + 1) * 0.5f, i, 400);
    }

    public void CopyIdealSlipRatioIdealSlipAngle(Wheel other)
    {
        slipRatio_hat = (float[])other.slipRatio_hat.Clone();
        slipAngle_hat = (float[])other.slipAngle_hat.Clone();
    }

    /// <summary>A cheap arctangent, close enough for the curves.</summary>
    public static float PseudoAtan(float x)
    {
        float size = MathF.Abs(x);
        return x * (1f + 1.1f * size) / (1f + 2f / MathF.PI * (1.6f * size + 1.1f * x * x));
    }

    // Unlike Fx and Fy, maxFy is along the road and maxFx across it. The names stay, since others may read them.
    private float CalcLongitudinalForce(float Fz, float slip)
    {
        float shape = b[0];
        float peak = maxFy = forwardGripFactor * tireMaterial.Y * m_gripMaterial * (b[1] * Fz * Fz + b[2] * Fz);
        float slope = (b[3] * Fz * Fz + b[4] * Fz) * MathF.Exp(-b[5] * Fz);
        relaxLong = longitudinalTireStiffness > 0f ? slope / longitudinalTireStiffness : 0f;
        float bend = b[6] * Fz * Fz + b[7] * Fz + b[8];
        return Curve(shape, peak, slope, bend, 100f * slip);
    }

    private float CalcLateralForce(float Fz, float angle, float incline)
    {
        float shape = a[0];
        float peak = maxFx = sidewaysGripFactor * tireMaterial.X * m_gripMaterial * (a[1] * Fz * Fz + a[2] * Fz);
        float slope = a[3] * MathF.Sin(2f * PseudoAtan(Fz / a[4])) * (1f - a[5] * MathF.Abs(incline));
        relaxLat = lateralTireStiffness > 0f ? slope / lateralTireStiffness : 0f;
        float bend = a[6] * Fz + a[7];
        float shift = a[12] * Fz - a[11] * Fz * MathF.Abs(Numbers.Clamp01(100f * absRoadVelo) * incline) + a[13];
        return shift + Curve(shape, peak, slope, bend, angle);
    }

    private static float Curve(float shape, float peak, float slope, float bend, float slip)
    {
        float x = slope / (shape * peak) * slip;
        return peak * MathF.Sin(shape * PseudoAtan(x - bend * (x - PseudoAtan(x))));
    }

    /// <summary>Lets the slips follow the road and calculates the forces along and across it.</summary>
    private void CalcForces(float Fz, float deltaTime)
    {
        Fz *= 0.001f;
        float overload = Numbers.Clamp(Fz / LongestLoad, 1f, 2f); // beyond the end of the curves grip grows with the load
        Fz = MathF.Min(Fz, LongestLoad);
        if (slipRatio_hat.Length > 0)
            LookupIdealSlipRatioIdealSlipAngle(Fz);
        wheelTireVelo = angularVelocity * wheelRadius;
        absRoadVelo = MathF.Abs(wheelRoadVelo);

        float haste = MathF.Max(0.02f * velo, 1f);
        B_ = MathF.Max(100f * relaxLong, 0.35f * cardynamics.invFixedTimeStepScalar) * haste;
        b_ = MathF.Max(100f * relaxLat, 0.5f * cardynamics.invFixedTimeStepScalar) * haste;
        float roadSpeed = MathF.Max(absRoadVelo, dampAbsRoadVelo);
        deltaRatio1 = (wheelTireVelo - wheelRoadVelo - roadSpeed * differentialSlipRatio) / B_;
        differentialSlipRatio += deltaRatio1 * deltaTime;
        slipRatio = Numbers.Clamp(differentialSlipRatio, -1.5f, 1.5f);

        // Small angles count for more when the load has shifted between the axles.
        float half = idealSlipAngle * 0.5f,
            size = MathF.Abs(slipAngle);
        float small = size < half ? (size - size * cardynamics.factor + half * cardynamics.factor) / half : 1f;
        deltaAngle1 = (wheelRoadVeloLat - roadSpeed * tanSlipAngle) / b_;
        tanSlipAngle += deltaAngle1 * deltaTime;
        slipAngle = Numbers.Clamp(PseudoAtan(tanSlipAngle) * -Numbers.RadiansToDegrees / small, -90f, 90f);

        longitudinalSlip = slipRatio / idealSlipRatio;
        lateralSlip = slipAngle / idealSlipAngle;
        m_gripMaterial = overload * gripMaterial;
        float combined = MathF.Max(
            MathF.Sqrt(longitudinalSlip * longitudinalSlip + lateralSlip * lateralSlip),
            0.0001f
        );
        Fx = Finite(longitudinalSlip / combined * CalcLongitudinalForce(Fz, combined * idealSlipRatio));
        Fy = Finite(lateralSlip / combined * CalcLateralForce(Fz, combined * idealSlipAngle, inclination));
        Mz = 0f;

        // Without ideal slips, as before the tables are made, the division fails.
        static float Finite(float force) => float.IsFinite(force) ? force : 0f;
    }

    private void LookupIdealSlipRatioIdealSlipAngle(float load)
    {
        int last = slipRatio_hat.Length - 1;
        float place = Numbers.Clamp(2f * load - 1f, 0f, last);
        int low = (int)place,
            high = Math.Min(low + 1, last);
        idealSlipRatio = Numbers.LerpFree(slipRatio_hat[low], slipRatio_hat[high], place - low);
        idealSlipAngle = Numbers.LerpFree(slipAngle_hat[low], slipAngle_hat[high], place - low);
    }

    private void FindIdealSlipRatioIdealSlipAngle(float load, int i, int iterations)
    {
        float strongest = 0f;
        for (float slip = -2f; slip < 2f; slip += 4f / iterations)
        {
            float force = CalcLongitudinalForce(load, slip);
            if (force > strongest)
                (strongest, slipRatio_hat[i]) = (force, slip);
        }
        strongest = 0f;
        for (float angle = -20f; angle < 20f; angle += 40f / iterations)
        {
            float force = CalcLateralForce(load, angle, 0f);
            if (force > strongest)
                (strongest, slipAngle_hat[i]) = (force, angle);
        }
    }

    private Vector3 RoadForce(float load, Vector3 normal, float deltaTime)
    {
        inclination_sin = Vector3.Dot(hubRight, normal);
        rightNormal = hubRight - normal * inclination_sin;
        roadForward = Vector3.Cross(rightNormal, normal);
        inclination_rad = MathF.Asin(Numbers.Clamp(inclination_sin, -1f, 1f));
        inclination = Numbers.Clamp(-(inclination_rad * Numbers.RadiansToDegrees + camber), -15f, 15f);
        wheelRoadVelo = Vector3.Dot(wheelVelo, roadForward);
        wheelRoadVeloLat = Vector3.Dot(wheelVelo, rightNormal);
        CalcForces(load, deltaTime);

        longForce = roadForward * Fx;
        latForce = rightNormal * Fy;
        totalForce = longForce + latForce;
        roadTorqueImpulse = Fx * deltaTime; // as if every wheel had a radius of one metre: handling is tuned to it
        wheelImpulse = drivetrain is { IsCoupled: true }
            ? -(
                Numbers.Clamp(
                    totalRotationalInertia * angularVelocity,
                    -totalFrictionTorqueImpulse,
                    totalFrictionTorqueImpulse
                ) + roadTorqueImpulse
            )
            : 0f;
        return totalForce;
    }

    private void SetAngularVelocity()
    {
        // The wheel takes up only 15 % of each change, to which handling is tuned.
        oldAngularVelocity = angularVelocity;
        float speed = Slowed(angularVelocity + (lockingTorqueImpulse - roadTorqueImpulse) / totalRotationalInertia);
        angularVelocity =
            speed - 0.85f * Numbers.Clamp01(cardynamics.invFixedTimeStepScalar) * (speed - oldAngularVelocity);
    }

    // Slip needs movement, so tyres alone would let a parked truck creep downhill. The force that holds it is taken
    // from the actual load on the wheel: an estimate would push the truck slowly up the slope or let it slide.
    private void SetTireStaticFriction()
    {
        float speedSquared = body.Velocity.LengthSquared();
        if (speedSquared > 4f)
            return;
        float weight = -CalculateFractionalMass() * PhysicsWorld.Gravity.Y,
            load = normalForce / MathF.Max(groundNormal.Y, 0.5f);
        float brake = drivetrain?.brake ?? 0f,
            handbrake = drivetrain?.handbrake ?? 0f,
            pedal = MathF.Max(brake, handbrake);
        bool isHeld = speedSquared < 1f && pedal > 0f;

        Vector3 across = isHeld
            ? hubRight * (1f - pedal) - Vector3.Cross(Placement.Forward, groundNormal) * pedal
            : rightNormal;
        float limit = staticFrictionCoefficient * m_gripMaterial * sidewaysGripFactor * weight;
        body.AddForceAt(across * Numbers.Clamp(across.Y * load, -limit, limit), modelPosition);
        if (!isHeld)
            return;

        Vector3 along = Vector3.Cross(axleRight, groundNormal);
        float balance = cardynamics.frontRearBrakeBalance,
            handBalance = cardynamics.frontRearHandBrakeBalance;
        float share = IsFront ? balance : 1f - balance,
            handShare = IsFront ? handBalance : 1f - handBalance;
        // The balance counts only if it leaves one axle almost without brakes.
        float brakeFactor = balance is >= 0.9f or <= 0.1f ? 2f * share * brake : 1f;
        float strength = MathF.Max(MathF.Max(brakeFactor, 1f), MathF.Max(2f * handShare * handbrake, 1f));
        float most = MathF.Min(totalFrictionTorque, m_gripMaterial * forwardGripFactor * strength * weight);
        body.AddForceAt(along * (Numbers.Clamp(along.Y * load, -most, most) * pedal), modelPosition);
    }

    /// <summary>The mass that stands on this wheel, with a twentieth of the truck's in reserve.</summary>
    private float CalculateFractionalMass()
    {
        float front = cardynamics.frontRearWeightRepartition;
        if (front is 0f or 1f)
            front = 0.5f;
        int count = (IsFront ? axles?.frontAxle : axles?.rearAxle)?.wheels.Length ?? 2;
        return ((IsFront ? front : 1f - front) / count + 0.05f) * ((drivetrain?.body.Mass ?? 0f) + body.Mass);
    }

    private void SetLateralTireDeflection()
    {
        lateralTireDeflection = 0f;
        if (lateralTireStiffness == 0f)
            return;
        float deflection = Fy / lateralTireStiffness;
        if (MathF.Abs(deflection) <= 0.0001f)
        {
            overTurningMoment = 0f;
            return;
        }
        lateralTireDeflection = deflection;
        overTurningMoment = -deflection * normalForce;
        body.AddTorque(Placement.Forward * overTurningMoment);
        Mz += Fx * deflection;
    }

    private void SetSlipVelo()
    {
        lateralSlipVelo = wheelRoadVeloLat;
        float along = wheelTireVelo - wheelRoadVelo;
        longitunalSlipVelo = MathF.Abs(along);
        slipVelo = MathF.Sqrt(along * along + wheelRoadVeloLat * wheelRoadVeloLat);
        slipVeloSmoke = MathF.Sqrt(along * along + 0.001f * MathF.Abs(wheelRoadVeloLat));
    }
}
