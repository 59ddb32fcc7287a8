/*
 * Moves the particles of an emitter and makes new ones. AdvanceAll calls Move once a frame for the
 * emitters that WhenActivated has listed; Move measures the emitter's own velocity, moves the
 * living particles and then, while playing, lets MakeNew add to them through Emit. Living
 * particles fill the first Count places of the array without gaps, which ParticleRenderer relies
 * on. The lists flights and hits are shared by all emitters, so only one may be moving at a time.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

public sealed partial class ParticleEmitter
{
    private const float LongestStep = 0.05f;
    private const int FirstRoom = 200;
    private static readonly Vector3 fall = new(0f, -9.81f, 0f);
    private static readonly List<Flight> flights = new(256); // of the emitter that is being moved, as are the hits
    private static readonly List<RayHit> hits = new(256);
    private static uint lastSeed;

    private readonly List<ParticleEmitter> family = new(4);
    /// <summary>
    /// Each emitter takes the next number of the counter. The product wraps in uint, and as the
    /// factor is odd, different numbers give different seeds.
    /// </summary>
    private readonly SeededRandom random = new(++lastSeed * 2654435761u);
    private Particle[] particles = [];
    private Vector3 formerPlace,
        ownVelocity;
    private float time,
        owed; // seconds of this round; share of the next particle
    /// <summary>
    /// Index of the first burst not yet thrown in this round. Bursts must be in order of time, as
    /// MakeNew stops at the first that is still to come.
    /// </summary>
    private int nextBurst;
    private bool hasFormerPlace;
    private State state;

    private enum State
    {
        Stopped,
        Playing,
        Paused,
    }

    /// <summary>Raised when a particle meets something on the layers of <see cref="HitMask"/>.</summary>
    public event Action<RayHit>? ParticleHit;

    /// <summary>The number of particles alive.</summary>
    public int Count { get; private set; }

    /// <summary>
    /// Use the span at once: Emit may replace the array, and a move reorders it.
    /// </summary>
    internal ReadOnlySpan<Particle> Particles => particles.AsSpan(0, Count);

    /// <summary>Throws particles at once, whatever the emitter is doing.</summary>
    public void Emit(int count)
    {
        for (int i = 0; i < count; i++)
            Emit(default(ParticleStart));
    }

    public void Emit(in ParticleStart start)
    {
        if (Count >= Maximum)
            return;
        // With a Maximum of 500, room for 200 grows to 400 and then to 500. Past the maximum, new
        // particles are dropped silently.
        if (Count == particles.Length)
            Array.Resize(ref particles, Math.Min(Maximum, Math.Max(16, particles.Length * 2)));
        var (place, way) = Begin();
        Color own = start.Color ?? Color.Pick(random);
        // Values given in start replace the drawn ones. A given position must be in the emitter's
        // space, world or local, and a given velocity gets no inherited share, as the sum belongs
        // to the right side of the ??. The least lifetime keeps Age / Lifetime from dividing by 0.
        particles[Count++] = new Particle
        {
            Position = start.Position ?? place,
            Velocity = start.Velocity ?? way * Speed.Pick(random) + Inherited(),
            Lifetime = MathF.Max(start.Lifetime ?? Lifetime.Pick(random), 0.001f),
            Size = start.Size ?? Size.Pick(random),
            Color = own,
            Turn = random.Next(0f, MathF.Tau),
            Seed = random.NextFloat(),
        };
    }

    /// <summary>
    /// Moves all emitters after the game's own work in a frame. They stand still while the game is paused.
    /// </summary>
    internal static void AdvanceAll()
    {
        float seconds = Clock.Delta;
        if (seconds <= 0f)
            return;
        var all = DrawnObjects.Emitters;
        // Goes by index, as a hit handler may activate or deactivate emitters and so change this
        // list during the walk.
        for (int i = 0; i < all.Count; i++)
        {
            var emitter = all[i];
            // Handlers of its particles' hits may throw.
            try
            {
                emitter.Move(seconds);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, emitter);
            }
        }
    }

    private protected override void WhenActivated()
    {
        DrawnObjects.Emitters.Add(this);
        // Memory is taken now, not with the first puff in the middle of a race. Only large clouds take more as they
        // grow.
        if (particles.Length == 0)
            particles = new Particle[Math.Min(Maximum, FirstRoom)];
        // Children are left out, as they decide by their own PlaysOnStart when they are activated.
        if (PlaysOnStart)
            Play(withChildren: false);
    }

    private protected override void WhenDeactivated()
    {
        DrawnObjects.Emitters.Remove(this);
        state = State.Stopped;
        Count = 0;
    }

    private void Move(float seconds)
    {
        if (state == State.Paused)
            return;
        Vector3 place = Placement.Position;
        // 0.5 m in 0.02 s gives 25 m/s. Play clears hasFormerPlace, so an emitter that was moved
        // elsewhere before it plays does not count that jump as speed.
        ownVelocity = hasFormerPlace && seconds > 0f ? (place - formerPlace) / seconds : Vector3.Zero;
        formerPlace = place;
        hasFormerPlace = true;
        if (Count > 0)
            MoveLiving(seconds);
        if (state == State.Playing)
            MakeNew(seconds);
    }

    private void MoveLiving(float seconds)
    {
        // The exponent makes drag independent of the frame rate: two steps of 0.01 s slow as much
        // as one of 0.02 s. A Drag of 1 leaves 37 % after a second.
        float keep = MathF.Exp(-Drag * seconds);
        Vector3 pull = fall * Gravity * seconds;
        flights.Clear();
        for (int i = 0; i < Count; i++)
        {
            ref Particle particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                // Stepping i back lets the loop treat the moved particle, which has not aged yet
                // in this step. Indexes already in flights are lower than i, so they stay valid.
                particles[i--] = particles[--Count]; // the last one moves into the gap
                continue;
            }
            particle.Velocity = particle.Velocity * keep + pull;
            Vector3 way =
                (particle.Velocity + Drift * (DriftOverLife?.Evaluate(particle.Age / particle.Lifetime) ?? 1f))
                * seconds;
            // Seed is fixed at birth, so with a HitShare of 0.25 the same quarter or so of the
            // particles is tested in each frame.
            if (HitMask != 0 && particle.Seed <= HitShare)
                flights.Add(new Flight(i, way));
            else
                particle.Position += way;
        }
        if (flights.Count > 0)
            MoveUntilHits();
    }

    // All rays of a cloud are short and close together, and most clouds have nothing near that could stop them.
    private void MoveUntilHits()
    {
        Vector3 low = new(float.PositiveInfinity),
            high = new(float.NegativeInfinity);
        foreach (var (index, way) in flights)
        {
            Vector3 from = InWorld(particles[index].Position),
                to = InWorld(particles[index].Position + way);
            low = Vector3.Min(low, Vector3.Min(from, to));
            high = Vector3.Max(high, Vector3.Max(from, to));
        }
        // One query for a box around all flights; if it finds nothing, no ray is cast.
        bool canHit = PhysicsWorld.FindNear(Bounds.FromMinMax(low, high), HitMask);
        hits.Clear();
        foreach (var (index, way) in flights)
        {
            ref Particle particle = ref particles[index];
            if (
                canHit
                && PhysicsWorld.LinecastNear(InWorld(particle.Position), InWorld(particle.Position + way), out var hit)
            )
            {
                hits.Add(hit);
                particle.Age = particle.Lifetime; // ends with the next move
            }
            else
                particle.Position += way;
        }
        // Handlers run after the loop, as they may call Emit, which can replace the array that the
        // ref above points into.
        for (int i = 0; i < hits.Count; i++)
            ParticleHit?.Invoke(hits[i]);
        hits.Clear();
    }

    private Vector3 InWorld(Vector3 place) => IsWorldSpace ? place : Placement.Point(place);

    private void MakeNew(float seconds)
    {
        time += seconds;
        if (IsEmitting)
        {
            // Carries fractions over: a Rate of 14 at 0.02 s adds 0.28, so the fourth step makes a
            // particle and keeps 0.12.
            owed += Rate * seconds;
            while (owed >= 1f)
            {
                owed--;
                Emit(default(ParticleStart));
            }
            while (nextBurst < Bursts.Length && Bursts[nextBurst].Time <= time)
                Emit(Bursts[nextBurst++].Count);
        }
        if (time < Duration)
            return;
        // The remainder keeps the rhythm: 1.02 s of a 1 s round begins the next at 0.02 s.
        if (IsLooping)
            (time, nextBurst) = (time % Duration, 0);
        else
            state = State.Stopped;
    }

    private (Vector3 Place, Vector3 Way) Begin()
    {
        Vector3 local,
            way;
        if (Shape == ParticleShape.Sphere)
        {
            local = random.InsideSphere();
            way = Vectors.Normalise(local);
            local *= ShapeScale * 0.5f;
        }
        else
        {
            local =
                new Vector3(random.Next(-0.5f, 0.5f), random.Next(-0.5f, 0.5f), random.Next(-0.5f, 0.5f)) * ShapeScale;
            way = Vector3.UnitZ;
        }
        return IsWorldSpace ? (Placement.Point(local), Placement.Direction(way)) : (local, way);
    }

    /// <summary>
    /// Particles in local space already move with the emitter, so they get nothing extra.
    /// </summary>
    private Vector3 Inherited() =>
        InheritedVelocity == 0f || !IsWorldSpace
            ? Vector3.Zero
            : ownVelocity * InheritedVelocity * (InheritedOverDuration?.Evaluate(time / Duration) ?? 1f);

    /// <summary>The next movement of a particle that can meet something.</summary>
    private readonly record struct Flight(int Particle, Vector3 Way);

    internal struct Particle
    {
        public Vector3 Position,
            Velocity;
        public float Age,
            Lifetime,
            Size,
            Turn,
            Seed;
        public Color Color;
    }
}
