using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Finds a place near a truck that got stuck, and a way from there that it can drive off: as wide as the truck, and not
/// too steep.
/// </summary>
internal static class WayOut
{
    // Metres. Room is measured from the tail on: some is needed to set off, and more keeps the truck from getting stuck
    // at the next obstacle.
    private const float HalfLength = 3.5f,
        HalfWidth = 1.9f,
        RoomNeeded = 2f * HalfLength + 10f,
        RoomWanted = 45f,
        Step = 1f,
        FurthestStep = 6f,
        Ring = 3f,
        FurthestRing = 45f;
    private const float HighestStep = 0.4f; // a kerb or a bale; slopes up to 22 degrees will do
    private const float Underside = 0.3f,
        Roof = 2.6f;
    private const float SteepestRamp = 0.6f; // cosine of an angle
    private const float NearlyAhead = 30f; // degrees

    private static readonly int groundLayers = GameLayers.Masks.GroundingLayers,
        wallLayers = LayerTable.Mask(
            LayerTable.Default,
            ArenaFence.Layer,
            LayerTable.Destructable,
            LayerTable.DestructableIgnoreAxle,
            LayerTable.Dynamic,
            LayerTable.Piece
        ),
        solidLayers = LayerTable.Mask(LayerTable.Default, ArenaFence.Layer);

    private static readonly Collider[] found = new Collider[1];

    // Degrees from the best direction, in the order in which they are tried.
    private static ReadOnlySpan<float> Turns => [0f, 30f, -30f, 60f, -60f, 90f, -90f, 120f, -120f, 150f, -150f, 180f];

    /// <param name="from">Where the truck is stuck, or has only fallen over.</param>
    /// <param name="ahead">The direction in which it points. It only goes on that way if nothing stands there.</param>
    /// <param name="isStuck">
    /// Whether the truck can't go on. A free one may be meant to take a ramp or smash things, so only walls turn it
    /// away.
    /// </param>
    /// <param name="leastDistance">Metres that the place must be away from there.</param>
    /// <param name="inside">Any place within the fence of the arena.</param>
    /// <returns>False when all places within reach are blocked.</returns>
    public static bool TryFind(
        Vector3 from,
        Vector3 ahead,
        bool isStuck,
        float leastDistance,
        Vector3 inside,
        out Vector3 place,
        out Vector3 way
    )
    {
        place = from;
        way = ahead = ahead.FlattenAndNormalize();
        if (ahead == Vector3.Zero)
            way = ahead = Vector3.UnitZ;
        if (
            leastDistance <= 0f
            && (
                isStuck
                    ? !ArenaFence.IsBetween(inside, from) && RoomTowards(from, ahead, RoomNeeded) >= RoomNeeded
                    : FindRoomAhead(from, ahead, inside, out place)
            )
        )
            return true;

        Vector3 back = -ahead; // what stopped it lies ahead
        for (float distance = leastDistance; distance <= FurthestRing; distance += Ring)
            foreach (float side in distance > 0f ? Turns : [0f])
            {
                Vector3 away = Turned(back, side);
                if (!FindGround(from + away * distance, from.Y, out place) || ArenaFence.IsBetween(inside, place))
                    continue;
                float most = 0f;
                foreach (float turn in Turns)
                {
                    Vector3 tried = Turned(away, turn);
                    if (distance < RoomNeeded && Vectors.Angle(tried, ahead) < NearlyAhead)
                        continue; // it leads back there
                    if (RoomTowards(place, tried, RoomWanted) is var room && room > most)
                        (way, most) = (tried, room);
                    if (most >= RoomWanted)
                        break;
                }
                if (most >= RoomNeeded)
                    return true;
            }
        return false;
    }

    /// <summary>
    /// Finds the nearest place from which a truck can go on as it points. One that lies along a wall, or with its tail
    /// against it, only has to get clear of it.
    /// </summary>
    private static bool FindRoomAhead(Vector3 from, Vector3 ahead, Vector3 inside, out Vector3 place)
    {
        for (float distance = 0f; distance <= FurthestStep; distance += Step)
            foreach (float side in distance > 0f ? Turns : [0f])
            {
                Vector3 off = Turned(ahead, side) * distance;
                float back = MathF.Max(0f, -Vector3.Dot(off, ahead)); // metres until it is here again
                if (
                    FindGround(from + off, from.Y, out place)
                    && !ArenaFence.IsBetween(inside, place)
                    && IsEven(place, ahead)
                    && !IsTaken(place, ahead)
                    && !IsBeforeWall(place, ahead, RoomNeeded + back)
                )
                    return true;
            }
        place = from;
        return false;
    }

    /// <summary>Whether a truck would neither lean against something there, nor sit astride it.</summary>
    private static bool IsEven(Vector3 place, Vector3 way)
    {
        foreach (float size in (ReadOnlySpan<float>)[0.5f, 1f]) // a gap may lie between the outermost points
        {
            Vector3 nose = way * HalfLength * size,
                right = Vector3.Cross(Vector3.UnitY, way) * HalfWidth * size;
            foreach (float share in (ReadOnlySpan<float>)[-1f, 0f, 1f])
                if (!IsStraight(place + right * share, nose) || !IsStraight(place + nose * share, right))
                    return false;
        }
        return true;
    }

    /// <summary>Whether the ground runs straight to both sides of a place, and not too steeply.</summary>
    private static bool IsStraight(Vector3 place, Vector3 side) =>
        FindGround(place, place.Y, out Vector3 middle)
        && FindGround(place - side, place.Y, out Vector3 start)
        && FindGround(place + side, place.Y, out Vector3 end)
        && MathF.Abs(start.Y + end.Y - 2f * middle.Y) <= 2f * HighestStep
        && MathF.Abs(start.Y - end.Y) <= side.Length();

    /// <summary>
    /// Whether anything stands there, even if a truck could smash it. The truck would be put down beside that, where a
    /// wall may be ahead.
    /// </summary>
    private static bool IsTaken(Vector3 place, Vector3 way) =>
        PhysicsWorld.OverlapBox(
            place,
            new Vector3(2f * HalfWidth, 2f * Roof, 2f * HalfLength),
            Rotations.Look(way),
            found,
            wallLayers
        ) > 0;

    private static bool IsBeforeWall(Vector3 place, Vector3 way, float room)
    {
        // A slope may be a ramp, but nobody drives up the side of a wagon that lies between two ramps.
        Vector3 right = Vector3.Cross(Vector3.UnitY, way) * HalfWidth;
        foreach (float share in (ReadOnlySpan<float>)[-1f, 0f, 1f])
        {
            Vector3 eye = place + Vector3.UnitY + right * share;
            if (
                PhysicsWorld.Linecast(eye, eye + way * (room - HalfLength), out var side, groundLayers)
                && side.Normal.Y < SteepestRamp
            )
                return true;
        }
        return PhysicsWorld.OverlapBox(
                place + way * (room / 2f - HalfLength) + Vector3.UnitY * (Underside + Roof) / 2f,
                new Vector3(2f * HalfWidth, Roof - Underside, room),
                Rotations.Look(way),
                found,
                solidLayers
            ) > 0;
    }

    /// <summary>
    /// How far a truck can go that way, from its tail on and up to a limit; 0 if it doesn't fit there.
    /// </summary>
    private static float RoomTowards(Vector3 place, Vector3 way, float limit)
    {
        Vector3 right = Vector3.Cross(Vector3.UnitY, way),
            tail = place - way * HalfLength;
        if (
            !FindGround(tail - right * HalfWidth, place.Y, out Vector3 left)
            || !FindGround(tail, place.Y, out Vector3 middle)
            || !FindGround(tail + right * HalfWidth, place.Y, out Vector3 other)
        )
            return 0f;
        Quaternion rotation = Rotations.Look(way);
        float gone = 0f;
        for (; gone < limit; gone += Step)
        {
            if (!Follow(ref left, way) || !Follow(ref middle, way) || !Follow(ref other, way))
                break;
            if (MathF.Abs(left.Y - other.Y) > HalfWidth)
                break; // it would tip over
            float height = MathF.Max(middle.Y, MathF.Max(left.Y, other.Y));
            var centre = middle with { Y = height + (Underside + Roof) / 2f };
            if (
                PhysicsWorld.OverlapBox(
                    centre,
                    new Vector3(2f * HalfWidth, Roof - Underside, Step),
                    rotation,
                    found,
                    wallLayers
                ) > 0
            )
                break;
        }
        return gone;
    }

    /// <summary>Takes one step along the ground, unless that rises or falls away there.</summary>
    private static bool Follow(ref Vector3 foot, Vector3 way)
    {
        Vector3 before = foot;
        return FindGround(before + way * Step, before.Y, out foot)
            && MathF.Abs(foot.Y - before.Y) <= HighestStep
            && !PhysicsWorld.Linecast(before + Vector3.UnitY, foot + Vector3.UnitY, out _, groundLayers);
    }

    private static bool FindGround(Vector3 place, float height, out Vector3 ground)
    {
        const float Above = 6f,
            Below = 50f; // good trucks jump up to 20 m high
        bool isHit = PhysicsWorld.Raycast(
            new Ray(place with { Y = height + Above }, -Vector3.UnitY),
            Above + Below,
            out var hit,
            groundLayers
        );
        ground = hit.Point;
        return isHit;
    }

    private static Vector3 Turned(Vector3 way, float degrees) => Rotations.About(Vector3.UnitY, degrees).Rotate(way);
}
