using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Throws particles: dust, smoke, sparks. Its children can belong to the same effect and then follow its commands.
/// </summary>
public sealed partial class ParticleEmitter : Component
{
    [Stored]
    private Color tint = EngineLayer.Color.White;

    internal override bool IsForDisplay => true;

    // When and how many

    /// <summary>Seconds of one round; a looping emitter then begins again.</summary>
    [field: Stored]
    public float Duration
    {
        get;
        set => field = MathF.Max(value, 0.01f);
    } = 1f;

    [field: Stored]
    public bool IsLooping { get; set; } = true;

    /// <summary>Whether new particles are made. If not, the living ones go on to their end.</summary>
    [field: Stored]
    public bool IsEmitting { get; set; } = true;

    [field: Stored]
    public bool PlaysOnStart { get; set; } = true;

    /// <summary>Particles a second.</summary>
    [field: Stored]
    public float Rate { get; set; } = 10f;

    [field: Stored]
    public ParticleBurst[] Bursts { get; set; } = [];

    /// <summary>The most particles that are alive at once.</summary>
    [field: Stored]
    public int Maximum { get; set; } = 500;

    // How they begin

    [field: Stored]
    public ParticleRange Lifetime { get; set; } = 1f;

    [field: Stored]
    public ParticleRange Speed { get; set; } = 1f;

    /// <summary>The diameter of particles, in metres.</summary>
    [field: Stored]
    public ParticleRange Size { get; set; } = 1f;

    [field: Stored]
    public ParticleColorRange Color { get; set; } = EngineLayer.Color.White;

    [field: Stored]
    public ParticleShape Shape { get; set; }

    [field: Stored]
    public Vector3 ShapeScale { get; set; } = Vector3.One;

    /// <summary>Whether particles stay behind when the emitter moves on, instead of moving with it.</summary>
    [field: Stored]
    public bool IsWorldSpace { get; set; } = true;

    /// <summary>The share of the emitter's own speed that particles begin with.</summary>
    [field: Stored]
    public float InheritedVelocity { get; set; }

    /// <summary>A factor for <see cref="InheritedVelocity"/> over the emitter's round, 0..1.</summary>
    [field: Stored]
    public KeyCurve? InheritedOverDuration { get; set; }

    // How they live

    /// <summary>Multiplies all sizes, including those of living particles; below 0 nothing is drawn.</summary>
    [field: Stored]
    public float SizeFactor { get; set; } = 1f;

    /// <summary>Factors over the life of a particle, 0..1.</summary>
    [field: Stored]
    public KeyCurve? SizeOverLife { get; set; }

    [field: Stored]
    public KeyCurve? AlphaOverLife { get; set; }

    /// <summary>A velocity in world space that is added to the particles' own, times its curve over life.</summary>
    [field: Stored]
    public Vector3 Drift { get; set; }

    [field: Stored]
    public KeyCurve? DriftOverLife { get; set; }

    /// <summary>Gravity as a factor of the world's own; smoke has a little below 0.</summary>
    [field: Stored]
    public float Gravity { get; set; }

    /// <summary>The share of its speed that air takes from a particle each second.</summary>
    [field: Stored]
    public float Drag { get; set; }

    /// <summary>Draws fast particles longer, by the distance that they cover in this many seconds.</summary>
    [field: Stored]
    public float Stretch { get; set; }

    /// <summary>The layers at which particles end; 0 costs nothing.</summary>
    [field: Stored]
    public int HitMask { get; set; }

    /// <summary>
    /// The share of the particles that can meet anything; the others fly through. Each one that can costs a ray a
    /// frame.
    /// </summary>
    [field: Stored]
    public float HitShare { get; set; } = 1f;

    /// <summary>
    /// How many metres nearer the emitter counts in the drawing order, the farthest first. For lumps that fly out of a
    /// cloud.
    /// </summary>
    [field: Stored]
    public float Lead { get; set; }

    [field: Stored]
    public Material? Material { get; set; }

    /// <summary>A colour that multiplies those of this emitter and the ones below it.</summary>
    public Color Tint
    {
        get => tint;
        set
        {
            if (tint != value)
                SetTint(value, withChildren: true);
        }
    }

    public void SetTint(Color color, bool withChildren)
    {
        foreach (var emitter in Family(withChildren))
            emitter.tint = color;
    }

    // Commands

    public bool IsPlaying => state == State.Playing;
    public bool IsPaused => state == State.Paused;

    /// <summary>Whether the emitter is neither playing nor paused, and none of its particles is alive.</summary>
    public bool IsStopped => state == State.Stopped && Count == 0;

    public void Play(bool withChildren = true)
    {
        foreach (var emitter in Family(withChildren))
        {
            if (emitter.state == State.Stopped)
            {
                emitter.time = 0f;
                emitter.owed = 0f;
                emitter.nextBurst = 0;
            }
            emitter.state = State.Playing;
            emitter.hasFormerPlace = false;
        }
    }

    /// <summary>Makes no new particles; the living ones go on to their end.</summary>
    public void Stop(bool withChildren = true)
    {
        foreach (var emitter in Family(withChildren))
            emitter.state = State.Stopped;
    }

    public void Pause(bool withChildren = true)
    {
        foreach (var emitter in Family(withChildren))
            if (emitter.state == State.Playing)
                emitter.state = State.Paused;
    }

    /// <summary>Removes all living particles.</summary>
    public void Clear(bool withChildren = true)
    {
        foreach (var emitter in Family(withChildren))
            emitter.Count = 0;
    }

    /// <summary>Advances by a time at once, for example to begin with a full cloud.</summary>
    public void Advance(float seconds, bool withChildren = true)
    {
        foreach (var emitter in Family(withChildren))
            for (float left = seconds; left > 0f; left -= LongestStep)
                emitter.Move(MathF.Min(left, LongestStep));
    }

    // The list is reused, as commands come every few frames while a truck drives.
    private List<ParticleEmitter> Family(bool withChildren = true)
    {
        family.Clear();
        if (withChildren)
            Gather(SceneObject, family);
        else
            family.Add(this);
        return family;
    }

    private static void Gather(SceneObject from, List<ParticleEmitter> into)
    {
        var components = from.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is ParticleEmitter { IsMarked: false } emitter)
                into.Add(emitter);
        var children = from.OwnPlacement.ChildList;
        for (int i = 0; i < children.Count; i++)
            Gather(children[i].Owner, into);
    }
}
