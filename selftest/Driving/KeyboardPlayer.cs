using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// A simulated player that drives a truck by real events of the keys W, A, S, D and R. It knows the course but reacts
/// late, and a key is only up or down. Now and then it brakes late, misses a bend or touches a pole. In an arena, it
/// drives rounds and circles for a while after each, unless it knows better.
/// </summary>
[CallOrder(-1)]
public sealed partial class KeyboardPlayer : Component
{
    /// <param name="Reaction">The reaction time in seconds.</param>
    /// <param name="Nerve">Factor on the speeds of a good driver.</param>
    /// <param name="Circling">Seconds of circling after each round of an arena.</param>
    /// <param name="SlipsEvery">The average time from one mistake of a kind to the next, in seconds.</param>
    public sealed record Manner(float Reaction, float Nerve, float Circling, float SlipsEvery)
    {
        /// <summary>Holds the throttle and does nothing else. Anything won this way takes no skill.</summary>
        public static Manner Throttle { get; } = new(0.3f, 1f, 0f, float.PositiveInfinity) { Steers = false };

        /// <summary>Holds the throttle and one direction and never looks, which makes one donut after the other.</summary>
        public static Manner Circles { get; } = Throttle with { HoldsRight = true };

        /// <summary>Follows the line, and slows down for its bends, but for no jump, pond or mud.</summary>
        public static Manner FlatOut { get; } = new(0.15f, 1f, 0f, float.PositiveInfinity) { MindsObstacles = false };

        public static Manner Newcomer { get; } = new(0.3f, 0.8f, 4f, 12f);
        public static Manner Practised { get; } = new(0.2f, 0.9f, 5f, 25f) { KnowsTips = true };
        public static Manner Expert { get; } = new(0.15f, 1f, 6f, 60f) { KnowsTips = true };

        /// <summary>Steers right for three seconds, lets go for two, and never looks.</summary>
        public static Manner Swerves { get; } = Throttle with { HoldsRight = true, LetsGo = true };

        public bool Steers { get; private init; } = true;
        public bool HoldsRight { get; private init; }

        /// <summary>Whether somebody who holds a direction lets go of it now and then.</summary>
        public bool LetsGo { get; private init; }

        /// <summary>
        /// Whether the player keeps combos going in an arena as the tips say: slides from one ramp to the next, smashes
        /// what stands beside the way, and now and then takes the steep ramp for a backflip.
        /// </summary>
        public bool KnowsTips { get; private init; }

        public bool MindsObstacles { get; private init; } = true;

        public static Manner? Named(string name) =>
            name switch
            {
                "throttle" => Throttle,
                "circling" => Circles,
                "swerving" => Swerves,
                "newcomer" => Newcomer,
                "practised" => Practised,
                "expert" => Expert,
                _ => null,
            };
    }

    [Flags]
    private enum Keys
    {
        None = 0,
        W = 1,
        S = 2,
        A = 4,
        D = 8,
        R = 16,
    }

    private const float Braking = 5f, // metres per second squared
        TooFast = 3f; // metres a second
    private const float LostTurn = 45f, // degrees: a player who has to turn this far is lost, and drives slowly
        LostSpeed = 7f; // metres a second
    private const float Patience = 2f,
        RockingPatience = 4f,
        BackingUp = 1.8f,
        Tap = 0.12f; // seconds
    private const float Holding = 3f,
        LettingGo = 2f; // seconds, of somebody who swerves
    private const float LateBraking = 0.6f,
        MissingBend = 0.5f,
        NotSeeingPole = 1.2f; // seconds
    private const float NearestPole = 6f,
        FurthestPole = 16f; // metres: where the truck may begin to drift towards one
    private const float StripWidth = 5f, // metres that a strip may leave the straight line
        FarSight = 40f; // metres to look ahead there
    private const float StraightOn = 0.9997f; // cosine of the largest angle that is not a bend
    private const float WidestBend = 45f; // metres: the largest radius to slow down for, while the swerves of a strip are wider

    // Parsed once, so that driving creates no garbage.
    private static readonly (Keys Key, Action Down, Action Up)[] allKeys = Array.ConvertAll(
        [Keys.W, Keys.S, Keys.A, Keys.D, Keys.R],
        static key => (key, DeviceScript.ParseEvent($"key down {key}"), DeviceScript.ParseEvent($"key up {key}"))
    );

    public Manner Style = Manner.Newcomer;
    public RacingLine Line = null!;

    /// <summary>The seed of the mistakes, and of how long a swerving player steers. Nothing else here is random.</summary>
    public int Seed = 1;

    private readonly Queue<Keys> inMind = new();
    private VehicleTruck truck = null!;
    private Keys held;
    private int next,
        attempts;
    private float stuck,
        backingUp,
        circling,
        tapped;
    private Slip lateBrake = null!,
        missedBend = null!,
        touchedPole = null!;
    private Vector3[] poles = [];
    private Vector3? pole; // the one that would be touched
    private bool driftsAside;
    private SeededRandom? luck;
    private float untilChange;
    private bool isLettingGo = true;
    private int stripEnd; // the sample of the finish, or 0 on a course that turns round
    private Vector3 alongStrip;

    /// <summary>
    /// False while the lights of a start are on and not yet green, since an early start is penalised. Once they are
    /// gone, there is nothing to wait for.
    /// </summary>
    public static bool MayStart =>
        SceneObject.FindFirst<DragLightsUI>() is not { } gantry
        || SceneObject
            .FindAll<DragLightUI>()
            .Any(lamp => lamp.lights.Enabled && lamp.lights.Sprite == gantry.greenLightsOn);

    public int Rounds { get; private set; }

    /// <summary>Drives the player's truck in a race.</summary>
    public static KeyboardPlayer Join(Phases.Drag race, Manner style, int seed = 1)
    {
        var player = race.playerLane.Truck.SceneObject.AddComponent<KeyboardPlayer>();
        player.Style = style;
        player.Line = race.playerLane.Line;
        player.Seed = seed;
        return player;
    }

    public void LetGo() => Press(Keys.None);

    protected override void OnStarted()
    {
        truck = GetComponent<VehicleTruck>()!;
        next = Line.Path.GetClosestInterpolatedNodeIndex(truck.Placement.Position.RemoveY());
        for (float time = 0f; time < Style.Reaction; time += Clock.StepLength)
            inMind.Enqueue(Keys.None);
        lateBrake = NewSlip(0, LateBraking);
        missedBend = NewSlip(1, MissingBend);
        touchedPole = NewSlip(2, NotSeeingPole);
        poles = [.. SceneObject.FindAll<MudBoggingPole>().Select(pole => pole.Placement.Position.RemoveY())];
        Vector3 start = Line.Nodes[0].position;
        alongStrip = (Line.Nodes[^1].position - start).FlattenAndNormalize();
        if (Line.Nodes.All(node => Vector3.Cross((node.position - start).RemoveY(), alongStrip).Length() < StripWidth))
            stripEnd = Line.Path.GetInterpolatedPointIndex(Array.FindIndex(Line.Nodes, node => node.isFinishLine));

        Slip NewSlip(int kind, float lasting) => new(Style.SlipsEvery, lasting, (uint)(Seed * 3 + kind));
    }

    protected override void OnStep()
    {
        inMind.Enqueue(Decide());
        Press(inMind.Dequeue());
    }

    protected override void OnDisabled() => LetGo();

    protected override void OnDestroyed() => combo?.Forget();

    private Keys Decide()
    {
        if (!Style.Steers)
            return HoldsDirection() ? Keys.W | Keys.D : Keys.W;
        bool isAtLights = (held & Keys.W) != 0 && truck.Controls.Accelerator <= 0f; // the throttle is held, but does nothing yet
        stuck = truck.Speed is > -1f and < 1f && backingUp <= 0f && !isAtLights ? stuck + Clock.StepLength : 0f;
        if (IsInShow && truck.Placement.Up.Y < 0.5f && stuck is > 0f and < RockingPatience)
            return Keys.W | Keys.D; // a reset would cost the combo, and steering rocks the truck back onto its wheels
        if (stuck > Patience || truck.Placement.Up.Y < 0.2f && stuck > 0.5f)
        {
            stuck = 0f;
            if (attempts++ % 2 == 1 || truck.Placement.Up.Y < 0.5f)
                return Keys.R;
            backingUp = BackingUp;
        }
        if (backingUp > 0f)
        {
            backingUp -= Clock.StepLength;
            return Keys.S | (attempts % 4 < 2 ? Keys.A : Keys.D);
        }
        if (circling > 0f)
        {
            circling -= Clock.StepLength;
            return Keys.D | (truck.Speed > LostSpeed ? Keys.S : Keys.W); // any faster, and the wall would end the circle
        }
        return IsInShow ? DriveShow() : Follow();
    }

    // Steers right for a while, then lets go for a while, never quite as long as the last time.
    private bool HoldsDirection()
    {
        if (!Style.LetsGo)
            return Style.HoldsRight;
        luck ??= new SeededRandom((uint)Seed);
        untilChange -= Clock.StepLength;
        if (untilChange <= 0f)
        {
            isLettingGo = !isLettingGo;
            untilChange = (isLettingGo ? LettingGo : Holding) * luck.Next(0.75f, 1.25f);
        }
        return !isLettingGo;
    }

    private Keys Follow()
    {
        InterpolatedPoint[] points = Line.InterpolatedPoints;
        Vector3 place = truck.Placement.Position.RemoveY(),
            forward = truck.Placement.Forward.FlattenAndNormalize();
        while (next < points.Length && IsPassed(points[next]))
            next++;
        if (next >= points.Length)
        {
            next = 0;
            circling = Style.Circling;
            Rounds++;
            return Keys.W;
        }

        bool isStraightOn = IsStraightOn();
        float speed = MathF.Max(truck.Speed, 0f),
            allowed = float.MaxValue,
            way = Vector3.Distance(place, points[next].Position);
        float ahead = MathF.Max(
            points[next].LookAhead,
            isStraightOn ? FarSight
                : next < stripEnd ? 8f + 0.9f * speed
                : 4f + 0.6f * speed
        );
        Vector3 aim = points[next].Position;
        for (int i = next; i < points.Length && way < 60f; i++)
        {
            float advised =
                IsFlatOut(i) || !Style.MindsObstacles && !IsInBend(i)
                    ? float.MaxValue
                    : points[i].GoodSpeed * Style.Nerve;
            allowed = MathF.Min(allowed, MathF.Sqrt(advised * advised + 2f * Braking * way));
            if (way < ahead)
                aim = points[i].Position;
            if (i + 1 < points.Length)
                way += Vector3.Distance(points[i].Position, points[i + 1].Position);
        }

        if (!driftsAside)
            pole = PoleAhead();
        driftsAside = touchedPole.Happens(pole is not null);
        if (driftsAside && IsAhead(pole!.Value))
            aim = pole.Value;
        return HeadFor(aim, allowed, slides: isStraightOn);

        bool IsPassed(InterpolatedPoint point)
        {
            Vector3 to = point.Position - place;
            return to.Length() < 3f || (to.Length() < 15f && Vector3.Dot(to, point.Forward) < 0f);
        }

        // On a strip, players only lift for a bend, and don't brake before its finish.
        bool IsFlatOut(int i) =>
            next < stripEnd
            && (i >= stripEnd || Vector3.Dot(points[i].Forward.FlattenAndNormalize(), alongStrip) > StraightOn);

        bool IsInBend(int i)
        {
            var here = points[i];
            var before = points[Math.Max(i - 1, 0)];
            float turned = Vectors.Angle(before.Forward.RemoveY(), here.Forward.RemoveY()) * Numbers.DegreesToRadians;
            return turned * WidestBend > Vector3.Distance(before.Position, here.Position);
        }

        bool IsStraightOn()
        {
            int i = next;
            while (i < points.Length - 1 && IsFlatOut(i) && Vector3.Distance(place, points[i].Position) < FarSight)
                i++;
            return IsFlatOut(i);
        }

        Vector3? PoleAhead()
        {
            foreach (Vector3 pole in poles)
                if ((pole - place).Length() is > NearestPole and < FurthestPole && IsAhead(pole))
                    return pole;
            return null;
        }

        bool IsAhead(Vector3 thing) => Vector3.Dot(thing - place, forward) > 0f;
    }

    /// <param name="slides">Whether the player stays on the throttle in a bend.</param>
    private Keys HeadFor(Vector3 aim, float allowed, bool slides)
    {
        Vector3 place = truck.Placement.Position.RemoveY(),
            forward = truck.Placement.Forward.FlattenAndNormalize();
        float speed = MathF.Max(truck.Speed, 0f);

        // Allows for the turn that the truck makes during the reaction time.
        float turn =
            Vectors.AngleSigned(forward, aim - place, Vector3.UnitY)
            - truck.GetAngularVelocity().Y * Numbers.RadiansToDegrees * Style.Reaction;
        float wanted = Numbers.Clamp(turn / 25f, -1f, 1f),
            steering = truck.Controls.Steering;
        if (MathF.Abs(turn) > LostTurn)
            allowed = MathF.Min(allowed, LostSpeed);
        bool eases = !slides && MathF.Abs(wanted) > 0.6f && speed > LostSpeed; // with the throttle on the floor, the tail would come round
        Keys keys =
            speed < allowed && !eases ? Keys.W
            : speed > allowed + TooFast ? Keys.S
            : Keys.None;
        if (lateBrake.Happens(speed > allowed))
            keys = Keys.W;
        bool isOnStrip = next < stripEnd;
        if (missedBend.Happens(MathF.Abs(wanted) > (isOnStrip ? 0.1f : 0.5f)))
            return keys;
        if (isOnStrip && MathF.Abs(wanted) < 0.5f && IsBetweenTaps(MathF.Abs(wanted) > 0.1f))
            return keys;
        if (wanted > 0.1f && wanted > steering - 0.1f)
            keys |= Keys.D;
        if (wanted < -0.1f && wanted < steering + 0.1f)
            keys |= Keys.A;
        return keys;
    }

    // At full speed the keys are only tapped, with time to see the effect before the next tap.
    private bool IsBetweenTaps(bool steers)
    {
        if (tapped > Tap + Style.Reaction)
            tapped = 0f;
        if (steers || tapped > 0f)
            tapped += Clock.StepLength;
        return tapped > Tap;
    }

    private void Press(Keys keys)
    {
        foreach (var (key, down, up) in allKeys)
            if (((keys ^ held) & key) != 0)
                ((keys & key) != 0 ? down : up)();
        held = keys;
    }
}
