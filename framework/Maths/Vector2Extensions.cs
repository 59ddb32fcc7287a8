/*
 * Widens two-component vectors to three or four components, or clears one component. The letters
 * in a Map name are the target slots, filled with X and then Y, while the optional arguments fill
 * the remaining slots. The Map overloads leave the arrangement to a delegate that returns a tuple.
 */
using System.Numerics;

namespace JUXFramework;

public delegate (float x, float y, float z) Vector2ToVector3TupleAction(float x, float y);
public delegate (float x, float y, float z, float w) Vector2ToVector4TupleAction(float x, float y);

/// <summary>Places the two components in a larger vector; the others are given or 0.</summary>
public static class Vector2Extensions
{
    /// <summary>
    /// Sets the component to 0; the result still has two.
    /// </summary>
    public static Vector2 RemoveX(this Vector2 vector) => new(0f, vector.Y);

    public static Vector2 RemoveY(this Vector2 vector) => new(vector.X, 0f);

    public static Vector3 MapXY(this Vector2 vector, float z = 0f) => new(vector.X, vector.Y, z);

    public static Vector3 MapXZ(this Vector2 vector, float y = 0f) => new(vector.X, y, vector.Y);

    /// <summary>
    /// X moves to the Y slot and Y to Z: (3, 4) with x = 1 gives (1, 3, 4).
    /// </summary>
    public static Vector3 MapYZ(this Vector2 vector, float x = 0f) => new(x, vector.X, vector.Y);

    public static Vector4 MapXW(this Vector2 vector, float y = 0f, float z = 0f) => new(vector.X, y, z, vector.Y);

    public static Vector4 MapYW(this Vector2 vector, float x = 0f, float z = 0f) => new(x, vector.X, z, vector.Y);

    public static Vector4 MapZW(this Vector2 vector, float x = 0f, float y = 0f) => new(x, y, vector.X, vector.Y);

    /// <summary>
    /// A lambda selects the overload by the size of the tuple it returns, three or four values.
    /// </summary>
    public static Vector3 Map(this Vector2 vector, Vector2ToVector3TupleAction toVector3)
    {
        var (x, y, z) = toVector3(vector.X, vector.Y);
        return new Vector3(x, y, z);
    }

    /// <summary>The fourth component is dropped.</summary>
    public static Vector3 Map(this Vector2 vector, Vector2ToVector4TupleAction toVector4)
    {
        var (x, y, z, _) = toVector4(vector.X, vector.Y);
        return new Vector3(x, y, z);
    }
}
