using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public sealed partial class Wheel
{
    private const float FastestClimb = 40f,
        WalkingPace = 5f; // kilometres an hour
    private const float ShortestHopInMud = 0.15f; // seconds
    private const int LedgeLayers = 1 << LayerTable.T4m | 1 << LayerTable.DestructableIgnoreAxle;

    private float secondsInAir;

    // Soft ground gives way in every step that touches it, so a wheel in mud keeps losing contact and finding it again.
    private bool HasTouchedDown =>
        !wasOnGround && (secondsInAir > ShortestHopInMud || surfaceHit.surface is not { IsSoft: true });

    private void StepOnGround(float dt)
    {
        velo = cardynamics.velo * 3.6f;
        modelPosition = (modelTransform.Exists() ? modelTransform : Placement).Position;
        wheelVelo = body.VelocityAt(pos); // where the rays began in the last step
        SetFriction(dt);

        wasOnGround = onGroundDown;
        secondsInAir = wasOnGround ? 0f : secondsInAir + dt;
        onGroundDown = false;
        SetHubFrame();
        var impact = MakeImpact(dt);
        Quaternion tilt = FanTilt();

        var bounce = new ForceSum();
        var bump = new ForceSum();
        var road = new ForceSum();
        var tyre = Vector3.Zero;
        var main = new MainContact();
        averageNormal = Vector3.Zero;

        foreach (int ray in raycastOrder)
        {
            if (ray != 0 && displayPhysics)
                break;
            int lean = Math.Abs(ray);
            Vector3 direction = tilt.Rotate(
                hubUp * -leanDown[lean] + hubForward * (leanForward[lean] * Math.Sign(ray))
            );
            bool isContact = Feel(ray, direction, impact);
            if (ray == 0 && !displayPhysics)
            {
                listener?.OnWheelRaycast(
                    0,
                    isContact,
                    surfaceHit,
                    (int)wheelPos,
                    steering,
                    angularVelocity,
                    slipVelo,
                    slipVeloThreshold
                );
                wheelEffectsDelta = 0f;
            }

            var data = rayDatas[ray + raysPerSide];
            if (isContact)
                AddContact(ray, direction, data, dt, ref tyre, ref bounce, ref bump, ref road);
            else
                data.tireSpringLength = sidewallHeight;
            if (isContact && normalForce >= main.Load)
                main = new MainContact(normalForce, compression, Fx, wheelImpulse);
            if (surfaceHit.surface is { IsSoft: true })
                break;
        }

        averageNormal = Vectors.Normalise(averageNormal);
        if (onGroundDown)
        {
            (normalForce, compression, Fx, wheelImpulse) = main;
            float power = bump.Total.Length();
            if (power > 0f && HasTouchedDown)
                OnWheelCollision?.Invoke(this, 0, power / 10000f);
            SetSlipVelo();
        }

        Vector3 push = bounce.Limited + bump.Limited + road.Limited;
        if (isKinematic)
            push = new Vector3(0f, push.Y, 0f);
        body.AddForceAt(PhysicsWorld.Gravity * mass + push + tyre, modelPosition);
        if (!onGroundDown)
            SpinFreely();
    }

    private void SetFriction(float dt)
    {
        dampAbsRoadVelo = cardynamics.dampAbsRoadVelo;
        rollingResistanceTorque =
            normalForce * rollingFrictionCoefficient * wheelRadius * rollingFrictionCoefficientFactor;
        totalRotationalInertia = rotationalInertia + drivetrainInertia;
        float brake = drivetrain?.brake ?? 0f,
            handbrake = drivetrain?.handbrake ?? 0f;
        totalFrictionTorque =
            wheelFrictionTorque
            + rollingResistanceTorque
            + 2f * brakeFrictionTorque * brake
            + 2f * handbrakeFrictionTorque * handbrake;
        totalFrictionTorqueImpulse = totalFrictionTorque * dt;
        frictionAngularDelta = totalFrictionTorqueImpulse / totalRotationalInertia;
    }

    private void SetHubFrame()
    {
        (axleRight, hubUp) = (Placement.Right, Placement.Up);
        Quaternion hubRotation = Rotations.About(hubUp, hubAngle);
        hubRight = hubRotation.Rotate(axleRight);
        hubForward = hubRotation.Rotate(Placement.Forward);
        signedHubForward = hubForward * Numbers.Sign(angularVelocity);
        // A height offset also moves the rays ahead as soon as the wheel turns, in reverse too.
        pos =
            Placement.Position
            + (signedHubForward * Numbers.Clamp(angularVelocity, -1f, 1f) - hubUp) * positionOffset.Y
            + axleRight * positionOffset.X
            + hubForward * positionOffset.Z;
    }

    private ImpactData MakeImpact(float dt)
    {
        float slowness = velo * 0.5f + 1f;
        float spin = MathF.Abs(angularVelocity);
        float deformForce =
            30f
            / (slowness * slowness)
            * MathF.Max(deltaVelocity * velocityMultiplier, spin * angularVelocityMultiplier)
            * dt
            * deformMultiplier;
        float displaceForce = 6f * displaceMultiplier * MathF.Min(spin * dt * 0.25f, dt);
        float footprint = width * 0.5f * WHEEL_WIDTH_MODIFIER;
        return ImpactData.Circle(
            body.Mass * 0.25f,
            footprint,
            footprint * WHEEL_WIDTH_MODIFIER,
            signedHubForward,
            deformForce,
            displaceForce
        );
    }

    // Keeps the fan pointing down while the chassis rolls, up to the corner of the tyre.
    private Quaternion FanTilt()
    {
        Vector3 ahead = Vectors.Normalise(new Vector3(hubForward.X, 0f, hubForward.Z));
        Vector3 down = Vectors.Normalise(Vectors.ProjectOnPlane(-hubUp, ahead));
        float angle = MathF.Acos(Numbers.Clamp(MathF.Max(-down.Y, boundsDot), -1f, 1f));
        return Quaternion.CreateFromAxisAngle(hubForward, hubRight.Y > 0f ? -angle : angle);
    }

    // The middle ray looks at the whole world, the others only at the ground it has found. But a slow wheel also looks
    // for a ledge in its way, which it could never climb if it met it with its axle.
    private bool Feel(int ray, Vector3 direction, in ImpactData impact)
    {
        if (ray == 0 || !surfaceHit.surface.Exists())
            return Surfaces.Raycast(pos, direction, wheelRadius, OVERCAST, layerMask, impact, ref surfaceHit);
        bool leads = ray * angularVelocity > 0f || velo < WalkingPace;
        if (
            leads
            && velo < FastestClimb
            && PhysicsWorld.Raycast(new Ray(pos, direction), wheelRadius, out var ledge, LedgeLayers)
        )
            return Surfaces.GetSurfaceHit(ref ledge, ref surfaceHit, pos, direction, wheelRadius, ImpactData.None);
        return surfaceHit.surface.SurfaceCollider.Raycast(new Ray(pos, direction), wheelRadius + OVERCAST, out var hit)
            && surfaceHit.surface.GetSurfaceHit(ref hit, ref surfaceHit, pos, direction, wheelRadius, ImpactData.None);
    }

    private void AddContact(
        int ray,
        Vector3 direction,
        RayData data,
        float dt,
        ref Vector3 tyre,
        ref ForceSum bounce,
        ref ForceSum bump,
        ref ForceSum road
    )
    {
        var hit = surfaceHit.rayCastHit;
        averageNormal += hit.Normal;
        onGroundDown = true;
        float massFactor = hit.Body is { } hitBody ? Numbers.Clamp01(hitBody.Mass / mass) : 1f;
        // Rays that lean ahead count only as far as they point down, those that lean back count more.
        float angleFactor = MathF.Max(
            MathF.Max(-Vector3.Dot(direction, hubUp), -Vector3.Dot(direction, hubForward)),
            0.25f
        );
        float contactFactor = massFactor * MathF.Max(surfaceHit.hitData.viscosity, angleFactor);

        groundNormal = hit.Normal;
        cos = Vector3.Dot(groundNormal, hubUp);
        roadDistance = Numbers.Clamp(hit.Distance - (wheelRadius - sidewallHeight), 0f, wheelRadius);
        normalVelocity = cos >= 0f ? -Vector3.Dot(wheelVelo, groundNormal) * cos : -Vector3.Dot(wheelVelo, hubUp);
        deltaVelocity = normalVelocity - data.oldNormalVelocity;
        compression = roadDistance < sidewallHeight ? MathF.Sqrt(1f - roadDistance / sidewallHeight) : 0f;

        tireDeflection = compression * compression;
        float tyreForce = MathF.Max(0f, tireDeflection * tireRate + data.deflectionVelocity * tireDampingRate);
        tyre += groundNormal * (contactFactor * tyreForce);
        float bounceForce = BounceForce(compression, contactFactor * tyreForce, data, dt);
        bounce.Add(groundNormal * (contactFactor * bounceForce));
        float stopForce = MathF.Max(0f, OverTravelStopForce(tireDeflection));
        bump.Add(groundNormal * (contactFactor * stopForce));

        normalForce = contactFactor * (tyreForce + bounceForce + stopForce);
        road.Add(RoadForce(normalForce, groundNormal, dt) * angleFactor);
        data.oldNormalVelocity = normalVelocity;
        if (ray != 0)
            return;

        LaySkidMark(hit);
        gripMaterial = m_gripMaterial = surfaceHit.hitData.grip;
        body.Drag = surfaceHit.hitData.drag / displacement;
        if (surfaceHit.surface is not { IsSoft: true })
            body.Drag *= tireDampingFactor; // rubber that swallows little rolls easily, but in mud only floating helps
        SetTireStaticFriction();
        SetAngularVelocity();
        SetLateralTireDeflection();
    }

    /// <summary>Spring and damper of the suspension, in series with the spring of the tyre.</summary>
    private float BounceForce(float compressed, float tyreForce, RayData data, float dt)
    {
        springForce = bounceRate * compressed;
        normalVelocity -= data.deflectionVelocity;
        float damping = normalVelocity * (normalVelocity > 0f ? bumpRate : reboundRate);
        float force = MathF.Max(0f, springForce + damping + antiRollBarForce);
        float springMass = MathF.Max(mass, 150f * cardynamics.invFixedTimeStepScalar);
        data.deflectionVelocity += (force - tyreForce) / springMass * dt;
        data.tireSpringLength += (data.deflectionVelocity - normalVelocity) * dt;

        float bottomed = 0f;
        if (data.tireSpringLength <= 0f)
        {
            data.tireSpringLength = 0f;
            bottomed = MathF.Max(0f, damping + tyreForce - force);
        }
        else if (data.tireSpringLength > wheelRadius)
            data.tireSpringLength = sidewallHeight;
        if (cardynamics.invFixedTimeStepScalar >= 1f) // which the game's own steps always reach
            data.deflectionVelocity = 0f;
        return force + bottomed;
    }

    private float OverTravelStopForce(float overtravel)
    {
        // Divides by all axles, although the body is that of one: the tyres' stop rates are tuned to it.
        float share = body.Mass / axlesNumber / axleWheelsLength;
        float rate =
            -overTravelStopForce
            * PhysicsWorld.Gravity.Y
            * share
            * Numbers.Clamp01(2f * cardynamics.fixedTimeStepScalar)
            * axleWheelsLength;
        float damping = MathF.Sqrt(share * rate);
        float speed = cos >= 0.8f ? Vector3.Dot(wheelVelo, groundNormal) * cos : Vector3.Dot(wheelVelo, hubUp);
        return (overtravel + 0.01f) * rate - speed * 2f * damping * cardynamics.fixedTimeStepScalar;
    }

    private void SpinFreely()
    {
        LeaveGround();
        angularVelocity = Slowed(angularVelocity + lockingTorqueImpulse / totalRotationalInertia);
    }

    private void LeaveGround()
    {
        compression =
            normalForce =
            roadTorqueImpulse =
            wheelImpulse =
            roadDistance =
            tireDeflection =
            lateralTireDeflection =
                0f;
        relaxLong = relaxLat = Fx = Fy = idealSlipAngle = idealSlipRatio = 0f;
        slipVelo = slipVeloSmoke = slipRatio = slipAngle = longitudinalSlip = lateralSlip = 0f;
        rimScraping = false;
        EndSkidMark();
    }

    private float Slowed(float speed) =>
        MathF.Abs(speed) > frictionAngularDelta ? speed - frictionAngularDelta * Numbers.Sign(speed) : 0f;

    /// <summary>
    /// The ray that carries the most load. Its push moves the truck, so it must also be the one that loads the engine:
    /// with a ray that only grazes the ground, a loaded wheel would drive for free.
    /// </summary>
    private readonly record struct MainContact(float Load, float Compression, float Push, float Impulse);

    /// <summary>
    /// The sum of the forces of all rays, limited to the range of the single ones, so that a wheel in a groove gets no
    /// double support.
    /// </summary>
    private struct ForceSum
    {
        public Vector3 Total;
        private Vector3 lowest,
            highest;

        public readonly Vector3 Limited => Vector3.Clamp(Total, lowest, highest);

        public void Add(Vector3 force)
        {
            Total += force;
            lowest = Vector3.Min(lowest, force);
            highest = Vector3.Max(highest, force);
        }
    }
}
