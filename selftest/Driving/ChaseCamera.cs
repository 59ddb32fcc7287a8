using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// Low and wide behind a truck. It looks where the truck goes, not only where it points, so a slide is seen from the side and
/// a spin doesn't whirl the world round. Bumps are left to the truck; only a hard landing shakes the picture.
/// </summary>
public sealed class ChaseCamera : Cameras.Behaviour
{
    private const float Middle = 1.7f; // metres from the bottom of the truck to what the camera follows
    private const float Above = 1.7f, Distance = 8.6f, LookAhead = 5f, LookAbove = 0.1f;
    private const float Lens = 50f, WidestLens = 64f, FastAt = 30f; // degrees; metres a second
    private const float SecondsToTurnRound = 0.9f, ReverseSpeed = -2.5f;
    private const float Clearance = 1.1f, Headroom = 8f; // above the ground; from where it is looked for
    private const float ShakeStiffness = 420f, ShakeDamping = 13f, LongestShakeStep = 1f / 120f;

    private static readonly int groundMask = 1 << LayerTable.T4m;
    private static readonly int wallMask = 1 << LayerTable.T4m | 1 << LayerTable.Default | 1 << LayerTable.Destructable;

    private readonly VehicleTruck truck;
    private float yaw, wantedYaw, yawSpeed, height, heightSpeed, speedSeen, speedChange, lift, reach = Distance;
    private float secondsInReverse, fallSpeed, shake, shakeSpeed;

    public ChaseCamera(VehicleTruck truck) : base("Chase")
    {
        this.truck = truck;
        NearClipPlane = 0.2f;
    }

    private Vector3 Centre => truck.Placement.Position + truck.Placement.Up * Middle;

    public override void OnSelect()
    {
        yaw = wantedYaw = FollowMaths.YawOf(truck.Placement.Forward);
        height = Centre.Y;
        yawSpeed = 0f;
        heightSpeed = 0f;
        speedSeen = 0f;
        speedChange = 0f;
        lift = 0f;
        shake = 0f;
        shakeSpeed = 0f;
        reach = Distance;
        Update(0f);
    }

    public override void Update(float timeDeltaTime)
    {
        if (timeDeltaTime > 0f) Follow(timeDeltaTime);
        float fast = Numbers.Clamp01(speedSeen / FastAt);
        FieldOfView = Numbers.Lerp(Lens, WidestLens, fast);

        Vector3 centre = Centre, ahead = Rotations.About(Vector3.UnitY, yaw).Rotate(Vector3.UnitZ);
        Vector3 followed = centre with { Y = height };
        // The wider lens would make the truck small: the camera closes up as the speed rises.
        Vector3 place = followed - ahead * (Distance - 1.2f * fast) + Vector3.UnitY * Above;
        place = BeforeWalls(centre + Vector3.UnitY, AboveGround(place, timeDeltaTime), timeDeltaTime);
        Position = place + Vector3.UnitY * shake;
        LookAt(followed with { Y = (height + centre.Y) * 0.5f + LookAbove + shake * 0.4f } + ahead * LookAhead);
    }

    private void Follow(float delta)
    {
        Vector3 velocity = truck.rigidbody.Velocity;
        float speed = (velocity with { Y = 0f }).Length();
        speedSeen = Numbers.SmoothDamp(speedSeen, speed, ref speedChange, 0.5f, delta);
        bool isOnGround = truck.GetOnGround();

        secondsInReverse = truck.Speed < ReverseSpeed && isOnGround ? secondsInReverse + delta : 0f;
        // While it tumbles, the way it faces means nothing.
        if (truck.Placement.Up.Y > 0.4f) wantedYaw = YawToFollow(velocity, speed, isOnGround);
        yaw = Numbers.SmoothDampAngle(yaw, wantedYaw, ref yawSpeed, 0.22f, delta);
        height = Numbers.SmoothDamp(height, Centre.Y, ref heightSpeed, isOnGround ? 0.2f : 0.12f, delta);
        Shake(isOnGround, velocity.Y, delta);
    }

    private float YawToFollow(Vector3 velocity, float speed, bool isOnGround)
    {
        float facing = FollowMaths.YawOf(truck.Placement.Forward);
        if (speed < 2f) return secondsInReverse > 0f ? wantedYaw : facing;
        float going = FollowMaths.YawOf(velocity);
        if (truck.Speed < 0f) return secondsInReverse > SecondsToTurnRound ? going : facing;
        float share = isOnGround ? 0.5f * Numbers.Clamp01((speed - 4f) / 8f) : 1f;
        return Numbers.LerpAngle(facing, going, share);
    }

    private void Shake(bool isOnGround, float climb, float delta)
    {
        if (!isOnGround) fallSpeed = MathF.Max(0f, -climb);
        else if (fallSpeed > 0f)
        {
            shakeSpeed -= MathF.Max(0f, fallSpeed - 3f) * 0.9f;
            fallSpeed = 0f;
        }
        // Short steps of its own, so that it is the same shake at 30 and at 144 frames a second.
        for (float left = delta; left > 0f; left -= LongestShakeStep)
        {
            float step = MathF.Min(left, LongestShakeStep);
            shakeSpeed -= (shake * ShakeStiffness + shakeSpeed * ShakeDamping) * step;
            shake += shakeSpeed * step;
        }
    }

    // Rises ahead of a slope quickly, and sinks back slowly.
    private Vector3 AboveGround(Vector3 place, float delta)
    {
        if (!PhysicsWorld.Raycast(new Ray(place + Vector3.UnitY * Headroom, -Vector3.UnitY), Headroom + Clearance, out var hit, groundMask))
        {
            lift *= MathF.Exp(-3f * delta);
            return place with { Y = place.Y + lift };
        }
        float needed = hit.Point.Y + Clearance - place.Y;
        lift += (needed - lift) * (1f - MathF.Exp((needed > lift ? -14f : -3f) * delta));
        return place with { Y = MathF.Max(place.Y + lift, hit.Point.Y + Clearance * 0.5f) };
    }

    private Vector3 BeforeWalls(Vector3 from, Vector3 place, float delta)
    {
        Vector3 way = place - from;
        float length = way.Length();
        float free = PhysicsWorld.Raycast(new Ray(from, way / length), length + 0.4f, out var hit, wallMask) ? MathF.Max(hit.Distance - 0.4f, 1f) : length;
        reach = MathF.Min(free, reach + 6f * delta);
        if (reach > length - 0.01f) reach = length;
        return from + way * (reach / length);
    }
}
