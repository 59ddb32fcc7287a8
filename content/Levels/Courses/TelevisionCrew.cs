using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// Moves the television cameras of a dressed course to where they have a clear view. The one nearest to a truck films
/// it, whatever stands in between. So each goes up, or a few steps aside, until it sees the trucks that it is nearest
/// to. Low places are the best: from there a truck looks big.
/// </summary>
/// <param name="isFree">Whether a camera may stand at a place.</param>
internal sealed class TelevisionCrew(
    Ground ground,
    Sightlines sight,
    TelevisionCrew.Subject[] trucks,
    Func<Vector2, bool> isFree
)
{
    private const float Lowest = 2.4f,
        Highest = 11f,
        Step = 1.2f; // metres above the ground
    private const float Reach = 60f; // metres within which a camera may be the nearest
    private const float HalfTruck = 1.6f; // metres
    private const float PriceOfMetre = 0.1f; // what it costs to move a camera by a metre, in trucks
    private const int Rounds = 2; // since one that moves leaves trucks to its neighbours

    private static readonly float[] stepsAside = [5f, 10f]; // metres

    private readonly Subject[] trucks = [.. trucks.Where(truck => !sight.IsFull(Middle(truck.Foot)))]; // none drives through a rock

    public void Place(List<LevelPlan.View> cameras)
    {
        Vector3[][] spots = [.. cameras.Select(camera => Spots(camera.Position).ToArray())];
        for (int round = 0; round < Rounds; round++)
        for (int i = 0; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            Vector3 first = spots[i][0];
            Vector3[] others = [.. cameras.Where((_, other) => other != i).Select(other => other.Position)];
            Choice[] near =
            [
                .. trucks.Where(truck => Distance(truck.Foot, first) < Reach).Select(truck => Without(others, truck)),
            ];
            camera.Position = spots[i]
                .MaxBy(eye => near.Sum(choice => Gain(eye, choice)) - Vector3.Distance(first, eye) * PriceOfMetre);
            cameras[i] = camera;
        }
    }

    private static float Distance(Vector3 one, Vector3 other) => Vector2.Distance(one.XZ(), other.XZ());

    private static Vector3 Middle(Vector3 foot) => foot + Vector3.UnitY * HalfTruck;

    private IEnumerable<Vector3> Spots(Vector3 first)
    {
        yield return first;
        var places = stepsAside
            .SelectMany(away =>
                Enumerable.Range(0, 8).Select(turn => first.XZ() + GroundPath.Direction(turn * 45f) * away)
            )
            .Where(isFree);
        foreach (Vector2 place in places.Prepend(first.XZ()))
            for (float height = Lowest; height < Highest; height += Step)
                if (ground.OnGround(place.X, place.Y) + Vector3.UnitY * height is var eye && HasRoom(eye))
                    yield return eye;
    }

    private bool HasRoom(Vector3 eye)
    {
        const float Room = 0.9f; // metres to each side
        for (int i = 0; i < 27; i++)
            if (sight.IsFull(eye + new Vector3(i % 3 - 1, i / 3 % 3 - 1, i / 9 - 1) * Room))
                return false;
        return true;
    }

    private Choice Without(Vector3[] others, Subject truck)
    {
        if (others.Length == 0)
            return new(truck, float.PositiveInfinity, 0f);
        Vector3 nearest = others.MinBy(other => Distance(other, truck.Foot));
        return new(truck, Distance(nearest, truck.Foot), Worth(nearest, truck.Foot));
    }

    private float Gain(Vector3 eye, Choice choice)
    {
        const float Overlap = 12f, // metres for which a camera films on before the next cut
            Later = 0.3f; // how much these count
        float distance = Distance(eye, choice.Truck.Foot);
        if (distance > choice.Distance + Overlap)
            return 0f;
        float worth = Worth(eye, choice.Truck.Foot);
        return choice.Truck.Weight * (distance < choice.Distance ? worth - choice.Worth : worth * Later);
    }

    /// <summary>0 for a truck that is hidden, and up to 2 for a good picture of it.</summary>
    private float Worth(Vector3 eye, Vector3 foot)
    {
        const float Steep = 15f,
            Steepest = 60f; // degrees
        Vector3 middle = Middle(foot),
            across = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, middle - eye)) * HalfTruck;
        int seen = 0;
        foreach (Vector3 part in (ReadOnlySpan<Vector3>)[middle + Vector3.UnitY, middle + across, middle - across])
            if (sight.Sees(eye, part))
                seen++;
        if (seen < 2)
            return 0f;
        float looksDown = MathF.Atan2(eye.Y - middle.Y, Distance(eye, middle)) * Numbers.RadiansToDegrees;
        return (seen == 2 ? 1.5f : 2f) - Numbers.Clamp01((looksDown - Steep) / (Steepest - Steep)) * 0.6f;
    }

    /// <summary>A truck that may come by.</summary>
    /// <param name="Foot">The point on the ground below its middle.</param>
    /// <param name="Weight">How much it matters.</param>
    public readonly record struct Subject(Vector3 Foot, float Weight);

    /// <summary>
    /// A truck, how far the nearest of the other cameras is from it, and what that one's picture is worth.
    /// </summary>
    private readonly record struct Choice(Subject Truck, float Distance, float Worth);
}
