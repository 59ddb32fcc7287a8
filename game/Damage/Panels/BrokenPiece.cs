using EngineLayer;

namespace FOZ.Damage;

/// <summary>A piece that has come out of a panel, on the truck or off it.</summary>
public class BrokenPiece(SceneObject gameObject)
{
    public readonly SceneObject gameObject = gameObject;

    /// <summary>The hinge that the piece hangs on. Null if it never had one, or has torn it.</summary>
    public HingeLink? hingeJoint;

    /// <summary>-1 if the hit that broke it came from the left, 1 from the right.</summary>
    internal float side;
}
