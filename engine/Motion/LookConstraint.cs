using System.Numerics;

namespace EngineLayer;

public enum LockedAxis
{
    None,
    X,
    Y,
    Z,
}

/// <summary>Keeps an object facing another one, such as the rods between a truck and its axles.</summary>
public class LookConstraint : Component
{
    public Placement? Target;

    /// <summary>The axis of the root object that stays up, so that parts of a leaning truck lean with it. None is the
    /// world's up.</summary>
    public LockedAxis Lock;

    /// <summary>Turns the object at once, if its pose is needed before the next frame.</summary>
    public void ApplyNow()
    {
        if (Target == null)
            return;
        var root = Placement.Root;
        Placement.LookAt(
            Target.Position,
            Lock switch
            {
                LockedAxis.X => root.Right,
                LockedAxis.Y => root.Up,
                LockedAxis.Z => root.Forward,
                _ => Vector3.UnitY,
            }
        );
    }

    protected internal override void OnStarted() => ApplyNow();

    protected internal override void OnFrame() => ApplyNow();
}
