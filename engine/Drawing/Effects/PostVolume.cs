using System.Numerics;

namespace EngineLayer;

/// <summary>Applies a profile of effects everywhere, or within a box around its object.</summary>
public sealed class PostVolume : Component
{
    /// <summary>The effects. Changing a profile affects every volume that uses it.</summary>
    [field: Stored]
    public EffectProfile? SharedProfile { get; set; }

    [field: Stored]
    public bool IsGlobal { get; set; } = true;

    /// <summary>The size of the box in the object's own space, unless the volume is global.</summary>
    [field: Stored]
    public Vector3 Size { get; set; } = Vector3.One;

    [field: Stored]
    public float Weight { get; set; } = 1f;

    /// <summary>Volumes with a higher priority override others.</summary>
    [field: Stored]
    public float Priority { get; set; }

    /// <summary>How strongly the effects act at a point, 0..1.</summary>
    internal float WeightAt(Vector3 point)
    {
        bool acts = IsGlobal || new Bounds(Vector3.Zero, Size).Contains(Placement.InversePoint(point));
        return acts ? Numbers.Clamp01(Weight) : 0f;
    }

    private protected override void WhenActivated() => DrawnObjects.Volumes.Add(this);

    private protected override void WhenDeactivated() => DrawnObjects.Volumes.Remove(this);
}
