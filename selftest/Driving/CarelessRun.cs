using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// Somebody on the loaded course who looks at nothing: always at full throttle, steering at random, and back on the
/// course by key only once the truck has stood or lain there for a while. Notes every trouble on the way.
/// </summary>
public sealed class CarelessRun : IDisposable
{
    private const float StandingRoom = 1.5f,
        StandingPatience = 5f,
        SteeringPatience = 2.5f,
        LyingPatience = 3f; // metres, seconds
    private const float LyingUp = 0.5f; // the up vector's height

    private readonly TrackSpawn start;
    private readonly bool hasCourse;
    private readonly Random random;
    private readonly PushWatch pushes;
    private readonly PhysicsBody[] bodies;
    private readonly Dictionary<string, int> touched = []; // in how many steps, since the truck has been there
    private Vector3 standsAt,
        putDownAt;
    private float standing,
        steered, // seconds of it
        lying,
        untilNextTurn,
        steering;
    private int attempts;

    /// <param name="hasCourse">Whether the truck is put back on the line of the course, and not just near by.</param>
    public CarelessRun(Truck record, TrackSpawn start, bool hasCourse, int seed)
    {
        (this.start, this.hasCourse) = (start, hasCourse);
        random = new Random(seed);
        Truck = TestTrucks.Make(record, start.Spawn.Position, start.Spawn.EulerAngles.Y);
        pushes = new PushWatch(Truck);
        bodies = [Truck.rigidbody, Truck.axles.frontAxle!.rigidbody, Truck.axles.rearAxle!.rigidbody];
        standsAt = putDownAt = Truck.Placement.Position;
    }

    /// <param name="Kind">What happened.</param>
    /// <param name="Place">Where, with the heading and the height of the nose in degrees.</param>
    /// <param name="Cause">What the truck touched most.</param>
    public sealed record Trouble(TroubleKind Kind, string Place, string Cause);

    public enum TroubleKind
    {
        /// <summary>The truck couldn't get on.</summary>
        Stood,

        /// <summary>It lay on its side or roof.</summary>
        Lay,

        /// <summary>The help against obstacles hurled it away or lifted it.</summary>
        Thrown,

        /// <summary>The same help turned it where nobody had steered it.</summary>
        Turned,

        /// <summary>The same help pushed it on a slope that it was climbing.</summary>
        PushedOnSlope,
    }

    public VehicleTruck Truck { get; }
    public List<Trouble> Troubles { get; } = [];

    /// <summary>How long the truck was held longer than a second, all in all.</summary>
    public float SecondsHeld { get; private set; }

    /// <summary>Drives on until the time is over or the truck has lost too many wheels.</summary>
    /// <returns>The seconds driven.</returns>
    public float Drive(float seconds)
    {
        float driven = 0f;
        for (; driven < seconds && Truck.CanDriveOn; driven += Clock.StepLength)
        {
            Steer();
            EngineLoop.Frame(Clock.StepLength);
            if (pushes.Notice(steering) is { } fault)
                Note(fault);
            WatchForStandstill();
        }
        return driven;
    }

    public void Dispose() => EngineObject.Destroy(Truck.SceneObject);

    private void Steer()
    {
        untilNextTurn -= Clock.StepLength;
        if (untilNextTurn < 0f)
        {
            steering = random.Next(3) - 1;
            untilNextTurn = 0.5f + 2f * random.NextSingle();
        }
        Truck.Hold(throttle: 1f, steering);
    }

    private void WatchForStandstill()
    {
        bool isUpright = Truck.Placement.Up.Y > LyingUp;
        lying = isUpright ? 0f : lying + Clock.StepLength;
        standing += Clock.StepLength;
        if (!isUpright || Vector3.Distance(standsAt, Truck.Placement.Position) > StandingRoom)
        {
            standsAt = Truck.Placement.Position;
            standing = steered = 0f;
            touched.Clear();
        }
        if (steering != 0f)
            steered += Clock.StepLength;
        if (standing > 1f)
            SecondsHeld += Clock.StepLength;
        foreach (Contact contact in bodies.SelectMany(body => body.TouchingNow))
            touched[NameOf(contact.Other)] = touched.GetValueOrDefault(NameOf(contact.Other)) + 1;

        bool hasTried = standing > StandingPatience && steered > SteeringPatience; // or steering might still free it
        if (!hasTried && lying <= LyingPatience)
            return;
        Note(lying > 0f ? TroubleKind.Lay : TroubleKind.Stood);
        PutBack();
    }

    private void Note(TroubleKind kind)
    {
        Placement place = Truck.Placement;
        float heading = MathF.Atan2(place.Forward.X, place.Forward.Z) * Numbers.RadiansToDegrees;
        float nose = MathF.Asin(Numbers.Clamp(place.Forward.Y, -1f, 1f)) * Numbers.RadiansToDegrees;
        Troubles.Add(
            new(
                kind,
                FormattableString.Invariant(
                    $"({place.Position.X:0}, {place.Position.Z:0}) heading {heading:0}, nose {nose:0}"
                ),
                touched.Count == 0
                    ? "nothing"
                    : string.Join(
                        " + ",
                        touched.OrderByDescending(thing => thing.Value).Take(2).Select(thing => thing.Key)
                    )
            )
        );
    }

    // As the events do it: further away each time that the truck is in trouble again near by.
    private void PutBack()
    {
        Placement place = Truck.Placement;
        attempts = Vector3.Distance(putDownAt, place.Position) < StuckWatch.SamePlace ? attempts + 1 : 0;
        if (hasCourse)
        {
            float progress =
                start.Track.GetTrackDistanceToPoint(place.Position) - attempts * StuckWatch.FurtherEachTime;
            var point = start.Track.GetClosestRespawnNode(MathF.Max(progress, 0f), lookBehind: true);
            Truck.Respawn(Event.FindClosestTerrainLocation(point.Position), point.Forward);
        }
        else if (
            WayOut.TryFind(
                place.Position,
                place.Forward,
                lying == 0f,
                attempts * StuckWatch.FurtherEachTime,
                start.Spawn.Position,
                out Vector3 to,
                out Vector3 way
            )
        )
            Truck.Respawn(to, way);
        else
            Truck.Respawn(start.Spawn.Position, start.Spawn.Forward);
        pushes.Forget();
        standsAt = putDownAt = place.Position;
        standing = steered = lying = 0f;
        touched.Clear();
    }

    // Many things are made of unnamed blocks, which only their size and place tell apart.
    private static string NameOf(Collider thing)
    {
        Bounds room = thing.Bounds;
        string name = thing.Placement.Parent is { } parent ? $"{parent.Name}/{thing.Name}" : thing.Name;
        return thing is MeshCollider && thing.SceneObject.Layer == LayerTable.T4m // the ground
            ? name
            : FormattableString.Invariant(
                $"{name} {room.Size.X:0.#}x{room.Size.Y:0.#}x{room.Size.Z:0.#} at ({room.Center.X:0}, {room.Center.Z:0})"
            );
    }
}
