using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Moves like another transition, but rises over the trucks in its way. Only where it begins or ends within a truck, to
/// show its engine for example, does it lead through that one.
/// </summary>
public sealed class OverTrucksTransition(Transition way, Bounds[] trucks) : Transition
{
    private const float AboveRoof = 0.4f,
        GentleSlope = 1f;

    public override bool Update(Cameras.State start, Cameras.State end, ref Cameras.State current)
    {
        bool hasArrived = way.Update(start, end, ref current);
        Vector3 place = current.Position;
        foreach (Bounds truck in trucks)
        {
            if (IsWithin(start.Position, truck) || IsWithin(end.Position, truck))
                continue;
            // Close to the truck, the slope must be steeper, or the flight would begin or end with a jump.
            float slope = MathF.Max(SlopeFrom(start.Position, truck), SlopeFrom(end.Position, truck));
            float height = truck.Max.Y + AboveRoof - MathF.Max(slope, GentleSlope) * DistanceBeside(truck, place);
            place.Y = MathF.Max(place.Y, height);
        }
        current.Position = place;
        return hasArrived;
    }

    // Also just above it, but not where a flight that was broken off passed over it.
    private static bool IsWithin(Vector3 place, Bounds truck) =>
        DistanceBeside(truck, place) == 0f && place.Y < truck.Max.Y + 0.99f * AboveRoof;

    private static float SlopeFrom(Vector3 place, Bounds truck) =>
        (truck.Max.Y + AboveRoof - place.Y) / MathF.Max(DistanceBeside(truck, place), 0.01f);

    private static float DistanceBeside(Bounds truck, Vector3 place) =>
        Vector3.Distance(place, truck.ClosestPoint(place) with { Y = place.Y });
}
