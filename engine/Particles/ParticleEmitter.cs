using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>Throws particles: dust, smoke, sparks. Its children can belong to the same effect and then follow its commands.</summary>
public sealed partial class ParticleEmitter : Component
{
    [Stored] private float duration = 1f, rate = 10f, gravity, sizeFactor = 1f, inherited, drag, stretch;
    [Stored] private bool isLooping = true, isEmitting = true, isWorldSpace = true, playsOnStart = true;
    [Stored] private ParticleRange lifetime = 1f, speed = 1f, size = 1f;
    [Stored] private ParticleColorRange color = EngineLayer.Color.White;
    [Stored] private ParticleShape shape;
    [Stored] private Vector3 shapeScale = Vector3.One, drift;
    [Stored] private KeyCurve? sizeOverLife, alphaOverLife, driftOverLife, inheritedOverLife;
    [Stored] private ParticleBurst[] bursts = [];
    [Stored] private int hitMask, maximum = 500;
    [Stored] private float hitShare = 1f, lead;
    [Stored] private Material? material;
    [Stored] private Color tint = EngineLayer.Color.White;

    internal override bool IsForDisplay => true;

    // When and how many

    /// <summary>Seconds of one round; a looping emitter then begins again.</summary>
    public float Duration { get => duration; set => duration = MathF.Max(value, 0.01f); }
    public bool IsLooping { get => isLooping; set => isLooping = value; }

    /// <summary>Off lets the living ones end and makes no new ones.</summary>
    public bool IsEmitting { get => isEmitting; set => isEmitting = value; }
    public bool PlaysOnStart { get => playsOnStart; set => playsOnStart = value; }

    /// <summary>Particles a second.</summary>
    public float Rate { get => rate; set => rate = value; }
    public ParticleBurst[] Bursts { get => bursts; set => bursts = value; }

    /// <summary>No more than so many are alive at once.</summary>
    public int Maximum { get => maximum; set => maximum = value; }

    // How they begin

    public ParticleRange Lifetime { get => lifetime; set => lifetime = value; }
    public ParticleRange Speed { get => speed; set => speed = value; }

    /// <summary>Across, in metres.</summary>
    public ParticleRange Size { get => size; set => size = value; }
    public ParticleColorRange Color { get => color; set => color = value; }
    public ParticleShape Shape { get => shape; set => shape = value; }
    public Vector3 ShapeScale { get => shapeScale; set => shapeScale = value; }

    /// <summary>World space leaves them behind when the emitter moves on; else they move with it.</summary>
    public bool IsWorldSpace { get => isWorldSpace; set => isWorldSpace = value; }

    /// <summary>The share of the emitter's own speed that they begin with.</summary>
    public float InheritedVelocity { get => inherited; set => inherited = value; }

    /// <summary>That share over the emitter's round, 0..1.</summary>
    public KeyCurve? InheritedOverDuration { get => inheritedOverLife; set => inheritedOverLife = value; }

    // How they live

    /// <summary>Multiplies all sizes, also of those alive; below 0 nothing is drawn.</summary>
    public float SizeFactor { get => sizeFactor; set => sizeFactor = value; }

    /// <summary>Factors over the life of a particle, 0..1.</summary>
    public KeyCurve? SizeOverLife { get => sizeOverLife; set => sizeOverLife = value; }
    public KeyCurve? AlphaOverLife { get => alphaOverLife; set => alphaOverLife = value; }

    /// <summary>Added to the velocity in world space, times its curve over life.</summary>
    public Vector3 Drift { get => drift; set => drift = value; }
    public KeyCurve? DriftOverLife { get => driftOverLife; set => driftOverLife = value; }

    /// <summary>As a factor of the world's own; smoke has a little below 0.</summary>
    public float Gravity { get => gravity; set => gravity = value; }

    /// <summary>The share of its speed that air takes from a particle each second.</summary>
    public float Drag { get => drag; set => drag = value; }

    /// <summary>Draws fast ones longer, by so many seconds of their way.</summary>
    public float Stretch { get => stretch; set => stretch = value; }

    /// <summary>Layers at which particles end; 0 costs nothing.</summary>
    public int HitMask { get => hitMask; set => hitMask = value; }

    /// <summary>The share of the particles that can meet anything; the others fly through. Each that can costs a ray a frame.</summary>
    public float HitShare { get => hitShare; set => hitShare = value; }

    /// <summary>Emitters are drawn one after the other, the farthest first. This one counts as so many metres nearer, as what flies out of a cloud.</summary>
    public float Lead { get => lead; set => lead = value; }

    public Material? Material { get => material; set => material = value; }

    /// <summary>Over the colours of this emitter and those below it.</summary>
    public Color Tint
    {
        get => tint;
        set
        {
            if (tint != value) SetTint(value, withChildren: true);
        }
    }

    public void SetTint(Color color, bool withChildren)
    {
        foreach (var emitter in Family(withChildren)) emitter.tint = color;
    }

    // Commands

    public bool IsPlaying => state == State.Playing;
    public bool IsPaused => state == State.Paused;

    /// <summary>Neither playing nor paused, and nothing left alive.</summary>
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

    /// <summary>Makes no new ones; the living go on to their end.</summary>
    public void Stop(bool withChildren = true)
    {
        foreach (var emitter in Family(withChildren)) emitter.state = State.Stopped;
    }

    public void Pause(bool withChildren = true)
    {
        foreach (var emitter in Family(withChildren))
            if (emitter.state == State.Playing) emitter.state = State.Paused;
    }

    /// <summary>Removes all that are alive.</summary>
    public void Clear(bool withChildren = true)
    {
        foreach (var emitter in Family(withChildren)) emitter.Count = 0;
    }

    /// <summary>Moves on by a time at once, such as to begin with a full cloud.</summary>
    public void Advance(float seconds, bool withChildren = true)
    {
        foreach (var emitter in Family(withChildren))
            for (float left = seconds; left > 0f; left -= LongestStep) emitter.Move(MathF.Min(left, LongestStep));
    }

    // A list that is kept: commands come every few frames while a truck drives.
    private List<ParticleEmitter> Family(bool withChildren = true)
    {
        family.Clear();
        if (withChildren) Gather(SceneObject, family);
        else family.Add(this);
        return family;
    }

    private static void Gather(SceneObject from, List<ParticleEmitter> into)
    {
        var components = from.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is ParticleEmitter { IsMarked: false } emitter) into.Add(emitter);
        var children = from.OwnPlacement.ChildList;
        for (int i = 0; i < children.Count; i++) Gather(children[i].Owner, into);
    }
}
