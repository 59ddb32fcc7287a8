using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2;
using Jitter2.Dynamics;

namespace EngineLayer;

/// <summary>The rigid-body world: steps and queries.</summary>
public static partial class PhysicsWorld
{
    private const int PartsPerStep = 2;

    private static readonly List<PhysicsBody> bodies = []; // parents before their children
    private static readonly List<PhysicsBody> movedBodies = [];
    private static readonly List<Collider> movedColliders = [];
    private static readonly List<Collider> collidersOnBodies = [];
    private static readonly List<Arbiter> arbiters = [];
    private static readonly Dictionary<ulong, Collider> collidersByShape = [];
    private static World? world;
    private static int part;
    private static int changesSeen,
        scaleChangesSeen; // of placements

    public static Vector3 Gravity => new(0f, -9.81f, 0f);

    /// <summary>
    /// Whether the clock makes the steps. Switch it off to make them by hand, and back on in a finally block.
    /// </summary>
    public static bool AutoStep { get; set; } = true;

    /// <summary>
    /// Makes one step of the world outside the clock: starts that are due, forces, movement, events, but no OnStep.
    /// </summary>
    public static void StepNow()
    {
        ShowTruePoses();
        CallPasses.RunStartsDue();
        StepOnce();
    }

    internal static bool IsRunning => world is not null;

    internal static World World => world ?? throw new InvalidOperationException("The engine is not running.");

    internal static TriggerTracker Triggers { get; } = new();
    internal static ContactTracker Contacts { get; } = new();
    internal static LinkTracker Links { get; } = new();

    /// <summary>Bodies with forces for the next step.</summary>
    internal static List<PhysicsBody> Pushed { get; } = [];

    /// <summary>
    /// The body whose object is being placed after a step, so that this isn't taken for a move by code.
    /// </summary>
    internal static PhysicsBody? Placing { get; set; }

    internal static void Start()
    {
        AutoStep = true;
        world = new World
        {
            Gravity = Gravity.ToJitter(),
            SubstepCount = PartsPerStep,
            // Otherwise steps would differ from one start of the program to the next, even on one thread.
            SolveMode = SolveMode.Deterministic,
            BroadPhaseFilter = new CollisionRules(),
        };
        world.PreSubStep += BeforePart;
        world.PostSubStep += AfterPart;
    }

    internal static void Stop()
    {
        world?.Dispose();
        world = null;
        bodies.Clear();
        movedBodies.Clear();
        movedColliders.Clear();
        collidersOnBodies.Clear();
        collidersByShape.Clear();
        Pushed.Clear();
        Contacts.Clear();
        Triggers.Clear();
        Links.Clear();
    }

    /// <summary>Places interpolated bodies where they really are, for step code.</summary>
    internal static void ShowTruePoses()
    {
        ApplyMoves();
        foreach (var body in bodies)
            body.ShowTrue();
    }

    /// <summary>Makes one step of the world: new poses, then contacts, triggers and torn joints.</summary>
    internal static void StepOnce()
    {
        ApplyMoves();
        foreach (var body in bodies)
            body.PrepareStep();
        Links.PrepareStep();
        part = 0;
        World.Step(Clock.StepLength, multiThread: false);
        foreach (var body in Pushed)
            body.ClearForces();
        Pushed.Clear();
        foreach (var body in bodies)
            body.TakeStep();
        ApplyMoves();

        Contacts.FinishStep();
        Triggers.Test();
        Links.FinishStep();
        Contacts.Raise();
        Triggers.Raise();
        Links.Raise();
    }

    /// <summary>Places interpolated bodies between their last two steps, for drawing.</summary>
    internal static void ShowBlendedPoses()
    {
        ApplyMoves();
        float share = Numbers.Clamp01(Clock.SinceStep / Clock.StepLength);
        foreach (var body in bodies)
            body.ShowBlended(share);
    }

    // Moves by code

    internal static void ListAsMoved(PhysicsBody body) => movedBodies.Add(body);

    internal static void ListAsMoved(Collider collider) => movedColliders.Add(collider);

    /// <summary>Applies the moves that code has made to objects. Called before each step and query.</summary>
    internal static void ApplyMoves()
    {
        // By index: a follower may list others.
        for (int i = 0; i < movedBodies.Count; i++)
            movedBodies[i].Follow();
        if (changesSeen != Placement.Changes)
            FindMovedOnBodies();
        for (int i = 0; i < movedColliders.Count; i++)
            movedColliders[i].Follow();
        movedBodies.Clear();
        movedColliders.Clear();
    }

    /// <summary>
    /// Colliders go with their bodies. Only changes between the two matter, and few colliders have any at a time.
    /// </summary>
    private static void FindMovedOnBodies()
    {
        bool isRescaled = scaleChangesSeen != Placement.ScaleChanges;
        (changesSeen, scaleChangesSeen) = (Placement.Changes, Placement.ScaleChanges);
        foreach (var collider in collidersOnBodies)
            if (collider.HasMovedOnBody() || isRescaled && collider.Placement.WorldScale != collider.Scale)
                movedColliders.Add(collider);
    }

    internal static void AddOnBody(Collider collider) => collidersOnBodies.Add(collider);

    internal static void RemoveOnBody(Collider collider) => collidersOnBodies.Remove(collider);

    internal static void Teleport(RigidBody rigid, Vector3 position, Quaternion rotation)
    {
        rigid.Position = position.ToJitter();
        rigid.Orientation = Quaternion.Normalize(rotation).ToJitter();
    }

    // Bodies and shapes

    /// <summary>The library names the sides of a contact by the numbers of their shapes.</summary>
    internal static Collider? ColliderOf(ulong shape) => collidersByShape.GetValueOrDefault(shape);

    internal static void Register(ulong shape, Collider collider) => collidersByShape.Add(shape, collider);

    internal static void Unregister(ulong shape) => collidersByShape.Remove(shape);

    /// <summary>Adds the body to the ordered list, or moves it to its new place there.</summary>
    internal static void Place(PhysicsBody body)
    {
        bodies.Remove(body);
        int place = bodies.Count;
        while (place > 0 && bodies[place - 1].Depth > body.Depth)
            place--;
        bodies.Insert(place, body);
    }

    internal static void Remove(PhysicsBody body) => bodies.Remove(body);

    internal static RigidBody MakeFixedBody(Vector3 position, Quaternion rotation)
    {
        var rigid = World.CreateRigidBody();
        rigid.MotionType = MotionType.Static;
        Teleport(rigid, position, rotation);
        return rigid;
    }

    internal static void RemoveBody(RigidBody rigid)
    {
        if (world is null)
            return;
        WakeNeighbours(rigid);
        world.Remove(rigid);
    }

    /// <summary>Drops the body's contacts and wakes what it touched: something there has changed.</summary>
    internal static void WakeNeighbours(RigidBody rigid)
    {
        arbiters.Clear();
        foreach (var arbiter in rigid.Contacts)
            arbiters.Add(arbiter);
        foreach (var arbiter in arbiters)
        {
            var other = arbiter.Body1 == rigid ? arbiter.Body2 : arbiter.Body1;
            if (other.MotionType != MotionType.Static)
                other.SetActivationState(true);
            World.Remove(arbiter);
        }
    }

    private static void BeforePart(TimeStep step)
    {
        if (part == 0)
            Contacts.BeginStep(World.RawData.ActiveContacts);
        foreach (var body in Pushed)
            if (body.IsInWorld)
                body.ApplyForces(Clock.StepLength / PartsPerStep, part == 0);
        Links.BeforePart(Clock.StepLength / PartsPerStep);
        foreach (var body in bodies)
            body.BeforePart();
        part++;
    }

    private static void AfterPart(TimeStep step)
    {
        Contacts.AddImpulses(World.RawData.ActiveContacts);
        Links.AfterPart();
        foreach (var body in bodies)
            body.LimitPushOut(Clock.StepLength / PartsPerStep);
    }
}
