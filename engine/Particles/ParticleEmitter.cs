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
    private float duration = 1f,
        rate = 10f,
        gravity,
        sizeFactor = 1f,
        inherited,
        drag,
        stretch;

    [Stored]
    private bool isLooping = true,
        isEmitting = true,
        isWorldSpace = true,
        playsOnStart = true;

    [Stored]
    private ParticleRange lifetime = 1f,
        speed = 1f,
        size = 1f;

    [Stored]
    private ParticleColorRange color = EngineLayer.Color.White;

    [Stored]
    private ParticleShape shape;

    [Stored]
    private Vector3 shapeScale = Vector3.One,
        drift;

    [Stored]
    private KeyCurve? sizeOverLife,
        alphaOverLife,
        driftOverLife,
        inheritedOverLife;

    [Stored]
    private ParticleBurst[] bursts = [];

    [Stored]
    private int hitMask,
        maximum = 500;

    [Stored]
    private float hitShare = 1f,
        lead;

    [Stored]
    private Material? material;

    [Stored]
    private Color tint = EngineLayer.Color.White;

    internal override bool IsForDisplay => true;

    // When and how many

    /// <summary>Seconds of one round; a looping emitter then begins again.</summary>
    public float Duration
    {
        get => duration;
        set => duration = MathF.Max(value, 0.01f);
    }
    public bool IsLooping
    {
        get => isLooping;
        set => isLooping = value;
    }

    /// <summary>Whether new particles are made. If not, the living ones go on to their end.</summary>
    public bool IsEmitting
    {
        get => isEmitting;
        set => isEmitting = value;
    }
    public bool PlaysOnStart
    {
        get => playsOnStart;
        set => playsOnStart = value;
    }

    /// <summary>Particles a second.</summary>
    public float Rate
    {
        get => rate;
        set => rate = value;
    }
    public ParticleBurst[] Bursts
    {
        get => bursts;
        set => bursts = value;
    }

    /// <summary>The most particles that are alive at once.</summary>
    public int Maximum
    {
        get => maximum;
        set => maximum = value;
    }

    // How they begin

    public ParticleRange Lifetime
    {
        get => lifetime;
        set => lifetime = value;
    }
    public ParticleRange Speed
    {
        get => speed;
        set => speed = value;
    }

    /// <summary>The diameter of particles, in metres.</summary>
    public ParticleRange Size
    {
        get => size;
        set => size = value;
    }
    public ParticleColorRange Color
    {
        get => color;
        set => color = value;
    }
    public ParticleShape Shape
    {
        get => shape;
        set => shape = value;
    }
    public Vector3 ShapeScale
    {
        get => shapeScale;
        set => shapeScale = value;
    }

    /// <summary>Whether particles stay behind when the emitter moves on, instead of moving with it.</summary>
    public bool IsWorldSpace
    {
        get => isWorldSpace;
        set => isWorldSpace = value;
    }

    /// <summary>The share of the emitter's own speed that particles begin with.</summary>
    public float InheritedVelocity
    {
        get => inherited;
        set => inherited = value;
    }

    /// <summary>A factor for <see cref="InheritedVelocity"/> over the emitter's round, 0..1.</summary>
    public KeyCurve? InheritedOverDuration
    {
        get => inheritedOverLife;
        set => inheritedOverLife = value;
    }

    // How they live

    /// <summary>Multiplies all sizes, including those of living particles; below 0 nothing is drawn.</summary>
    public float SizeFactor
    {
        get => sizeFactor;
        set => sizeFactor = value;
    }

    /// <summary>Factors over the life of a particle, 0..1.</summary>
    public KeyCurve? SizeOverLife
    {
        get => sizeOverLife;
        set => sizeOverLife = value;
    }
    public KeyCurve? AlphaOverLife
    {
        get => alphaOverLife;
        set => alphaOverLife = value;
    }

    /// <summary>A velocity in world space that is added to the particles' own, times its curve over life.</summary>
    public Vector3 Drift
    {
        get => drift;
        set => drift = value;
    }
    public KeyCurve? DriftOverLife
    {
        get => driftOverLife;
        set => driftOverLife = value;
    }

    /// <summary>Gravity as a factor of the world's own; smoke has a little below 0.</summary>
    public float Gravity
    {
        get => gravity;
        set => gravity = value;
    }

    /// <summary>The share of its speed that air takes from a particle each second.</summary>
    public float Drag
    {
        get => drag;
        set => drag = value;
    }

    /// <summary>Draws fast particles longer, by the distance that they cover in this many seconds.</summary>
    public float Stretch
    {
        get => stretch;
        set => stretch = value;
    }

    /// <summary>The layers at which particles end; 0 costs nothing.</summary>
    public int HitMask
    {
        get => hitMask;
        set => hitMask = value;
    }

    /// <summary>
    /// The share of the particles that can meet anything; the others fly through. Each one that can costs a ray a
    /// frame.
    /// </summary>
    public float HitShare
    {
        get => hitShare;
        set => hitShare = value;
    }

    /// <summary>
    /// How many metres nearer the emitter counts in the drawing order, the farthest first. For lumps that fly out of a
    /// cloud.
    /// </summary>
    public float Lead
    {
        get => lead;
        set => lead = value;
    }

    public Material? Material
    {
        get => material;
        set => material = value;
    }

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
