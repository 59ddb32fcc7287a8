using System.Numerics;

namespace EngineLayer;

/// <summary>Applies a profile of effects everywhere, or within a box around its object.</summary>
public sealed class PostVolume : Component
{
    [Stored]
    private EffectProfile? profile;

    [Stored]
    private bool isGlobal = true;

    [Stored]
    private Vector3 size = Vector3.One;

    [Stored]
    private float weight = 1f,
        priority;

    /// <summary>The effects. Changing a profile affects every volume that uses it.</summary>
    public EffectProfile? SharedProfile
    {
        get => profile;
        set => profile = value;
    }

    public bool IsGlobal
    {
        get => isGlobal;
        set => isGlobal = value;
    }

    /// <summary>The size of the box in the object's own space, unless the volume is global.</summary>
    public Vector3 Size
    {
        get => size;
        set => size = value;
    }

    public float Weight
    {
        get => weight;
        set => weight = value;
    }

    /// <summary>Volumes with a higher priority override others.</summary>
    public float Priority
    {
        get => priority;
        set => priority = value;
    }

    /// <summary>How strongly the effects act at a point, 0..1.</summary>
    internal float WeightAt(Vector3 point)
    {
        bool acts = isGlobal || new Bounds(Vector3.Zero, size).Contains(Placement.InversePoint(point));
        return acts ? Numbers.Clamp01(weight) : 0f;
    }

    private protected override void WhenActivated() => DrawnObjects.Volumes.Add(this);

    private protected override void WhenDeactivated() => DrawnObjects.Volumes.Remove(this);
}
