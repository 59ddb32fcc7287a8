using System.Numerics;

namespace EngineLayer;

/// <summary>Applies a profile of effects everywhere, or within a box around its object.</summary>
public sealed class PostVolume : Component
{
    [Stored] private EffectProfile? profile;
    [Stored] private bool isGlobal = true;
    [Stored] private Vector3 size = Vector3.One;
    [Stored] private float blendDistance, weight = 1f, priority;

    /// <summary>Changing it changes every volume that uses it.</summary>
    public EffectProfile? SharedProfile { get => profile; set => profile = value; }

    public bool IsGlobal { get => isGlobal; set => isGlobal = value; }

    /// <summary>Of the box in the object's own space, when the volume is not global.</summary>
    public Vector3 Size { get => size; set => size = value; }

    /// <summary>Metres outside the box in which the effects fade in.</summary>
    public float BlendDistance { get => blendDistance; set => blendDistance = value; }

    public float Weight { get => weight; set => weight = value; }

    /// <summary>Volumes with a high one have the last word.</summary>
    public float Priority { get => priority; set => priority = value; }

    /// <summary>How strongly the effects act at a point, 0..1.</summary>
    internal float WeightAt(Vector3 point)
    {
        if (isGlobal) return Numbers.Clamp01(weight);
        var box = new Bounds(Vector3.Zero, size);
        Vector3 local = Placement.InversePoint(point);
        // Measured in the box's own space first: there and back again, rounding would put a point inside a hair outside.
        float distance = Placement.Vector(box.ClosestPoint(local) - local).Length();
        float near = blendDistance > 0f ? 1f - distance / blendDistance : distance > 0f ? 0f : 1f;
        return Numbers.Clamp01(weight) * Numbers.Clamp01(near);
    }

    private protected override void WhenActivated() => DrawnObjects.Volumes.Add(this);
    private protected override void WhenDeactivated() => DrawnObjects.Volumes.Remove(this);
}
