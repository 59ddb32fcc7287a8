using System;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Putting the truck back on its wheels. Its callers decide when and about where; it finds free and even ground there.
public sealed partial class VehicleTruck
{
    /// <summary>How parallel the ground under the two axles must be, as a dot product.</summary>
    public const float STABLE_GROUND_DOT = 0.9f;

    /// <summary>Metres: the widest ring that is searched, and the step from one to the next.</summary>
    public const float MAX_RESPAWN_DISTANCE_CHECK = 8f,
        RESPAWN_CHECK_INCREMENT = 2f;

    // Relative to the truck's heading. Backwards first, since what stopped it lies ahead.
    private static readonly Vector3[] checkDirections =
    [
        new(0f, 0f, -1f),
        new(0.5f, 0f, -0.866f),
        new(-0.5f, 0f, -0.866f),
        new(0.866f, 0f, -0.5f),
        new(-0.866f, 0f, -0.5f),
        Vector3.Zero,
        new(0.866f, 0f, 0.5f),
        new(-0.866f, 0f, 0.5f),
    ];

    private static readonly int groundMask = LayerTable.Mask(LayerTable.T4m, LayerTable.Garage),
        blockingMask = 1 << LayerTable.Default,
        clearanceMask = LayerTable.Mask(
            LayerTable.Default,
            LayerTable.Piece,
            LayerTable.Destructable,
            LayerTable.DestructableIgnoreAxle,
            LayerTable.Vehicle, // this and the next are the other truck
            LayerTable.NoGround
        );

    private readonly Collider[] colliderCache = new Collider[1];

    public bool Respawn() => Respawn(Placement.Position, Placement.Forward);

    public bool Respawn(Vector3 position, Vector3 forward) => Respawn(position, Rotations.Look(forward, Vector3.UnitY));

    /// <returns>False when there is no free ground near: the truck then stands level where it was asked to.</returns>
    public bool Respawn(Vector3 position, Quaternion rotation)
    {
        waterColliders.OnRespawn();
        // Level from the first: the corners of a truck that hangs nose down would all find the same spot.
        Vector3 heading = Vector3.Cross(rotation.Rotate(Vector3.UnitX), Vector3.UnitY);
        Quaternion level = Rotations.Look(
            Vectors.Same(heading, Vector3.Zero) ? rotation.Rotate(Vector3.UnitZ) : heading,
            Vector3.UnitY
        );
        Placement.SetPose(position, level);
        ResetRigidbodyRestingPositions();

        SceneObject.SetActive(false); // or it would be in its own way
        bool isFound = FindSpawnLocation(level, out Footprint ground);
        SceneObject.SetActive(true);
        if (!isFound)
        {
            RespawnFlat(GroundRay(position, out Vector3 below) ? below : position, Placement.Forward);
            return false;
        }

        Vector3 up = ground.SteeperNormal;
        Placement.Rotation = Rotations.Look(Vector3.Cross(Placement.Right, up), up);
        LevelOut((TyreBottom(0) + TyreBottom(1)) / 2f, (TyreBottom(2) + TyreBottom(3)) / 2f);
        float height = float.MinValue;
        for (int i = 0; i < Wheels.Length; i++)
            height = MathF.Max(height, Placement.Position.Y - TyreBottom(i).Y);
        Placement.Position = ground.Centre + Vector3.UnitY * height;
        ComeToRest();
        return true;
    }

    /// <summary>
    /// Only respawns a truck that is more than so many metres from the position, or points too far away from that
    /// direction.
    /// </summary>
    public bool RespawnIf(Vector3 position, Vector3 forward, float positionDistanceMoreThan, float forwardDotLessThan)
    {
        bool isAway = (Placement.Position - position).XZ().Length() > positionDistanceMoreThan;
        bool isTurned = Vector3.Dot(Placement.Forward, forward) < forwardDotLessThan;
        return (isAway || isTurned) && Respawn(position, forward);
    }

    /// <summary>Respawns the truck, hidden until it has settled on its springs.</summary>
    public Task<bool> RespawnWaitForRigidbodyRestingPositions(Vector3 position, Vector3 forward)
    {
        SetVisibility(false);
        bool isFound = Respawn(position, forward);
        if (isFound)
            WaitForRigidbodyRestingPositions(SettlingTime);
        SetVisibility(true);
        return Task.FromResult(isFound);
    }

    /// <summary>Sets the truck down on level ground at a point, whatever else stands there.</summary>
    public bool RespawnFlat(Vector3 position, Vector3 forward)
    {
        Quaternion level = Rotations.Look(forward.RemoveY(), Vector3.UnitY);
        Placement front = FrontAxle.Placement,
            rear = RearAxle.Placement;
        Placement.SetPose(position, level);
        ResetRigidbodyRestingPositions();
        if (HasAxleAttached(front: true) && HasAxleAttached(front: false))
        {
            front.Rotation = rear.Rotation = level;
            Vector3 frontBefore = front.Position;
            float lift =
                MathF.Max(Wheels[0].radius - front.Position.Y, Wheels[2].radius - rear.Position.Y) + position.Y;
            Placement.Position += Vector3.UnitY * lift;
            LevelOut(front.Position, rear.Position);
            Vector3 axleHeightDifferentialOffset = (front.Position - frontBefore).RemoveY();
            Placement.Position -= axleHeightDifferentialOffset;
        }
        ComeToRest();
        return true;
    }

    /// <summary>Whether the truck could stand at this offset from where it is.</summary>
    public bool CheckSpawnLocation(
        Vector3 offset,
        out Vector3 flHit,
        out Vector3 frHit,
        out Vector3 rlHit,
        out Vector3 rrHit
    )
    {
        if (
            GroundRay(RespawnCorner(0) + offset, out flHit)
            && GroundRay(RespawnCorner(1) + offset, out frHit)
            && GroundRay(RespawnCorner(2) + offset, out rlHit)
            && GroundRay(RespawnCorner(3) + offset, out rrHit)
        )
        {
            var ground = new Footprint(flHit, frHit, rlHit, rrHit);
            Vector3 target = Placement.Position + offset;
            return IsEven(ground)
                && !ArenaFence.IsBetween(Placement.Position, target)
                && IsInSight(target)
                && IsClear(ground.Centre);
        }
        flHit = frHit = rlHit = rrHit = Vector3.Zero;
        return false;
    }

    /// <summary>
    /// The highest point of a collider under the wheels of the truck, if the truck were at this pose.
    /// </summary>
    public float GetHighestPointWithinBounds(float centreHeight, Vector3 position, Quaternion rotation, Collider? col)
    {
        if (col == null)
            return centreHeight;
        Vector3 front = Placement.InversePoint(wheelFrontR.Placement.Position),
            rear = Placement.InversePoint(wheelBackR.Placement.Position);
        foreach (float z in (ReadOnlySpan<float>)[front.Z, rear.Z])
        foreach (float x in (ReadOnlySpan<float>)[front.X, -front.X])
            if (
                col.Raycast(
                    new Ray(position + rotation.Rotate(new Vector3(x, 0f, z)), -Vector3.UnitY),
                    float.PositiveInfinity,
                    out var hit
                )
            )
                centreHeight = MathF.Max(centreHeight, hit.Point.Y);
        return centreHeight;
    }

    public void ResetVelocity()
    {
        SetVelocity(Vector3.Zero, Vector3.Zero); // also of what hangs on hinges
        axleDamageController?.OnRespawn();
        wearController.OnRespawn();
    }

    private bool FindSpawnLocation(Quaternion heading, out Footprint ground)
    {
        for (float radius = 0f; radius <= MAX_RESPAWN_DISTANCE_CHECK; radius += RESPAWN_CHECK_INCREMENT)
            foreach (Vector3 direction in checkDirections.AsSpan(0, radius == 0f ? 1 : checkDirections.Length))
            {
                if (
                    !CheckSpawnLocation(
                        heading.Rotate(direction) * radius,
                        out var fl,
                        out var fr,
                        out var rl,
                        out var rr
                    )
                )
                    continue;
                ground = new Footprint(fl, fr, rl, rr);
                return true;
            }
        ground = default;
        return false;
    }

    private static bool GroundRay(Vector3 from, out Vector3 ground)
    {
        bool isHit = JUXPhysics.RaycastStepped(
            from + Vector3.UnitY,
            -Vector3.UnitY,
            out var hit,
            50f,
            groundMask,
            interval: 1f,
            iterations: 15
        );
        ground = hit.Point;
        return isHit;
    }

    // Whether the ground is neither twisted nor humped between the axles.
    private bool IsEven(in Footprint ground)
    {
        if (
            Vector3.Dot(Vectors.Normalise(ground.FR - ground.FL), Vectors.Normalise(ground.RR - ground.RL))
            < STABLE_GROUND_DOT
        )
            return false;
        Vector3 front = (ground.FL + ground.FR) / 2f + Vector3.UnitY * Wheels[0].radius;
        Vector3 rear = (ground.RL + ground.RR) / 2f + Vector3.UnitY * Wheels[2].radius;
        return !PhysicsWorld.Linecast(rear, front, out _, groundMask);
    }

    // Walls are solid from one side: a line that is stopped only on its way there ends behind one.
    private bool IsInSight(Vector3 target) =>
        !PhysicsWorld.Linecast(Placement.Position, target, out _, blockingMask)
        || PhysicsWorld.Linecast(target, Placement.Position, out _, blockingMask);

    // Checks a box as wide as the tyres stand and as long as the body, because the frame is far smaller.
    private bool IsClear(Vector3 centre)
    {
        Bounds hull = bodyCollider.Mesh!.Bounds;
        var size = new Vector3(
            FrontAxle.underBodyCollider!.Height,
            2f * hull.Max.Y,
            MathF.Max(hull.Size.Z, GetChassisBounds().Size.Z)
        );
        return PhysicsWorld.OverlapBox(
                centre,
                size,
                Rotations.Look(Placement.Forward.RemoveY(), Vector3.UnitY),
                colliderCache,
                clearanceMask
            ) == 0;
    }

    private Vector3 RespawnCorner(int wheel) =>
        Placement.Point(
            wheel switch
            {
                0 => frontLeftRespawnPos,
                1 => frontRightRespawnPos,
                2 => rearLeftRespawnPos,
                _ => rearRightRespawnPos,
            }
        );

    private Vector3 TyreBottom(int wheel) =>
        Wheels[wheel].broken
            ? RespawnCorner(wheel)
            : TyreEntityAt(wheel).Placement.Position - Vector3.UnitY * Wheels[wheel].radius;

    /// <summary>
    /// Pitches the truck about the lower of two of its points, until the line between them points where the truck did.
    /// </summary>
    private void LevelOut(Vector3 front, Vector3 rear)
    {
        Vector3 right = Placement.Right;
        Placement.RotateAround(
            front.Y < rear.Y ? front : rear,
            right,
            -Vectors.AngleSigned(Placement.Forward, front - rear, right)
        );
    }

    private void ComeToRest()
    {
        respawnTime = Clock.Time;
        ResetVelocity();
        truckPhysicsController.StopWheels();
        ChassisEntity.ForceUpdateRods();
        ForceUpdateSuspension();
        effects?.ClearDust();
    }

    /// <summary>The ground under the four wheels.</summary>
    private readonly record struct Footprint(Vector3 FL, Vector3 FR, Vector3 RL, Vector3 RR)
    {
        public Vector3 Centre => (FL + FR + RL + RR) / 4f;

        public Vector3 SteeperNormal
        {
            get
            {
                Vector3 right = Vectors.Normalise(Vector3.Cross(RR - FR, FL - FR)),
                    left = Vectors.Normalise(Vector3.Cross(FL - RL, RR - RL));
                return right.Y < left.Y ? right : left;
            }
        }
    }
}
