using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Turns a place behind a truck into a view that is good to drive by. It looks over the truck at the way ahead, stays
/// down when the truck flies, climbs over what would come between the two, and never leaves the arena.
/// </summary>
internal sealed class ChaseFraming(VehicleTruck truck)
{
    private const float Lens = 60f, // degrees
        WidestLens = 68f,
        FastAt = 30f; // metres a second, at which the lens is widest
    private const float LookAhead = 7f,
        LookAbove = 0.4f; // metres from the middle of the truck
    private const float LeastSlant = 0.36f; // metres ahead for each metre that the camera stands above
    private const float SecondsToLookDown = 0.7f; // at a truck that lies on its side or roof
    private const float SecondsToTurnRound = 0.9f,
        LeastSpeed = 3f;
    private const float JustRespawned = 0.5f; // seconds

    // As shares of a flight's height: how far the camera stays below the truck, how far it backs off, and how much its
    // aim lags.
    private const float StaysDown = 0.62f,
        BacksOff = 0.45f,
        AimLags = 0.3f,
        HighestFlight = 9f;
    private const float RideHeight = 2.2f; // metres from the middle of the truck down to the ground, with room for its springs
    private const float Radius = 0.45f,
        GroundClearance = 1.2f,
        HighestClimb = 5f,
        ClimbStep = 1f;
    private const float FenceClearance = 1.6f; // metres; its posts lean in
    private const float RisesAtFence = 0.9f; // for each metre that the fence takes from the distance
    private const float ShakeStiffness = 420f,
        ShakeDamping = 13f,
        LongestShakeStep = 1f / 120f;

    // Most of what can be smashed is soon gone, and is not worth a move of the camera. Heaps are as high as the camera,
    // so they have an outline on the layer of the trees.
    private static readonly int solidLayers = LayerTable.Mask(LayerTable.T4m, LayerTable.Default, LayerTable.Trees);

    private readonly Placement middle = CameraFocus.Of(truck);
    private Vector3 trailingPlace;
    private float yaw,
        reversingFor,
        speed,
        speedChange,
        flight,
        flightChange,
        climb,
        climbChange,
        reach,
        lying,
        lyingChange;
    private float fallSpeed,
        shake,
        shakeSpeed;

    private Vector3 Pivot => middle.Position + Vector3.UnitY * LookAbove;

    /// <summary>Begins anew from the place that the behaviour has just taken.</summary>
    public void Reset(Cameras.Behaviour camera)
    {
        yaw = FollowMaths.YawOf(truck.Placement.Forward);
        reversingFor =
            speed =
            speedChange =
            flight =
            flightChange =
            climbChange =
            lying =
            lyingChange =
            fallSpeed =
            shake =
            shakeSpeed =
                0f;
        climb = ClimbNeeded(camera.Position);
        reach = 1f;
        Frame(camera, 0f);
    }

    /// <summary>Restores the place that the behaviour chose itself, for it to go on from.</summary>
    public void Undo(Cameras.Behaviour camera) => camera.Position = trailingPlace;

    /// <summary>
    /// The direction in which the truck moves rather than points, so that a slide is seen from the side, and a flip
    /// doesn't whirl the world round.
    /// </summary>
    public float Yaw(bool isReversing)
    {
        Vector3 going = truck.GetVelocity().RemoveY();
        bool isMoving = going.Length() > LeastSpeed;
        if (!truck.GetOnGround() || truck.Placement.Up.Y < 0.4f)
            return yaw = isMoving && !isReversing ? FollowMaths.YawOf(going) : yaw;

        // A truck that has come to rest still counts as reversing until it drives forwards. After a respawn, the player
        // must see the way ahead before that.
        if (!isReversing || truck.GetRespawnTime() < JustRespawned)
            reversingFor = 0f;
        else if (isMoving)
            reversingFor += Clock.Delta;
        float facing = FollowMaths.YawOf(truck.Placement.Forward);
        if (reversingFor > SecondsToTurnRound)
            return yaw = facing + 180f;
        float slide = 0.4f * Numbers.InverseLerp(4f, 12f, truck.GetRelativeVelocity().Z);
        return yaw = Numbers.LerpAngle(facing, FollowMaths.YawOf(going), slide);
    }

    public void Frame(Cameras.Behaviour camera, float seconds)
    {
        trailingPlace = camera.Position;
        Vector3 pivot = Pivot,
            ahead = Vectors.Normalise((pivot - trailingPlace).RemoveY());
        if (seconds > 0f)
            Follow(seconds);

        Vector3 place = trailingPlace - Vector3.UnitY * (flight * StaysDown) - ahead * (flight * BacksOff);
        place = AboveGround(WithinFence(place));
        if (seconds > 0f)
        {
            float needed = ClimbNeeded(place);
            climb = Numbers.SmoothDamp(climb, needed, ref climbChange, needed > climb ? 0.15f : 0.6f, seconds);
        }
        place = BeforeWalls(place + Vector3.UnitY * climb, seconds);

        // Squeezed against a wall, the camera can't show the way ahead, only the truck, but never from straight above.
        // The same goes for a truck that lies on its side or roof.
        float room = Numbers.InverseLerp(3.5f, 7f, (place - pivot).RemoveY().Length());
        float aim = MathF.Max(
            LookAhead * room * room * (1f - flight / HighestFlight) * (1f - lying),
            (place.Y - pivot.Y) * LeastSlant
        );
        camera.Position = place + Vector3.UnitY * shake;
        camera.LookAt(pivot + ahead * aim + Vector3.UnitY * (shake * 0.4f - flight * AimLags));
        camera.FieldOfView = Numbers.Lerp(Lens, WidestLens, speed / FastAt);
    }

    private static Vector3 AboveGround(Vector3 place) => FollowMaths.AboveGround(place, GroundClearance);

    // Slides along the fence. Where that brings it near to the truck it rises, and looks down on it.
    private Vector3 WithinFence(Vector3 place)
    {
        Vector3 start = Pivot,
            within = place with { Y = start.Y };
        float wanted = Vector3.Distance(start, within);
        for (int side = 0; side < 3; side++) // in a corner there are several
        {
            float length = Vector3.Distance(start, within);
            if (length < 0.01f)
                break;
            var outwards = new Ray(start, within - start);
            if (!PhysicsWorld.Raycast(outwards, length + FenceClearance, out var fence, 1 << ArenaFence.Layer))
                break;
            float beyond = FenceClearance - Vector3.Dot(within - fence.Point, fence.Normal);
            if (beyond <= 0f)
                break;
            within += fence.Normal * beyond;
        }
        return within with { Y = place.Y + (wanted - Vector3.Distance(start, within)) * RisesAtFence };
    }

    private void Follow(float seconds)
    {
        Vector3 velocity = truck.GetVelocity();
        bool isOnGround = truck.GetOnGround();
        speed = Numbers.SmoothDamp(speed, velocity.RemoveY().Length(), ref speedChange, 0.5f, seconds);
        flight = Numbers.SmoothDamp(flight, isOnGround ? 0f : HeightOfFlight(), ref flightChange, 0.22f, seconds);
        bool lies = truck.Placement.Up.Y < 0.4f && velocity.Length() < LeastSpeed;
        lying = Numbers.SmoothDamp(lying, lies ? 1f : 0f, ref lyingChange, SecondsToLookDown, seconds);

        if (!isOnGround)
            fallSpeed = -velocity.Y;
        else
            (shakeSpeed, fallSpeed) = (shakeSpeed - MathF.Max(0f, fallSpeed - 4f) * 0.8f, 0f);
        // Short steps of its own, so that a landing shakes alike at 30 and at 144 frames a second.
        for (float left = seconds; left > 0f; left -= LongestShakeStep)
        {
            float step = MathF.Min(left, LongestShakeStep);
            shakeSpeed -= (shake * ShakeStiffness + shakeSpeed * ShakeDamping) * step;
            shake += shakeSpeed * step;
        }
    }

    private float HeightOfFlight() =>
        PhysicsWorld.Raycast(
            new Ray(middle.Position, -Vector3.UnitY),
            RideHeight + HighestFlight,
            out var ground,
            solidLayers
        )
            ? MathF.Max(0f, ground.Distance - RideHeight)
            : HighestFlight;

    // The least rise from which the truck can be seen. Before a high wall there is none: then the camera goes all the
    // way up and closes in.
    private float ClimbNeeded(Vector3 place)
    {
        float rise = 0f;
        while (rise < HighestClimb && FreeShare(place + Vector3.UnitY * rise) < 1f)
            rise += ClimbStep;
        return rise;
    }

    // Comes in at once and goes out slowly. It keeps its height while it does, and so ends above the truck instead of
    // in it.
    private Vector3 BeforeWalls(Vector3 place, float seconds)
    {
        reach = MathF.Min(FreeShare(place), reach + 0.9f * seconds);
        if (reach >= 1f)
            return place;
        Vector3 near = Vector3.Lerp(Pivot, place, reach);
        return Vector3.Lerp(near, near with { Y = place.Y }, FreeShare(near, near with { Y = place.Y }));
    }

    private float FreeShare(Vector3 place) => FreeShare(Pivot, place);

    private static float FreeShare(Vector3 from, Vector3 to)
    {
        float length = Vector3.Distance(from, to);
        if (length <= 0.01f)
            return 1f;
        var way = new Ray(from, to - from);
        return PhysicsWorld.SphereCast(way, Radius, length, out var hit, solidLayers) ? hit.Distance / length : 1f;
    }
}
