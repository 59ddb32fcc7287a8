using System;
using System.Numerics;
using Jitter2.Collision;

namespace EngineLayer;

public sealed class BoxCollider : Collider
{
    [Stored]
    private Vector3 center;

    [Stored]
    private Vector3 size = Vector3.One;

    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            Rebuild();
        }
    }

    /// <summary>The full lengths of the sides, before the object's scale.</summary>
    public Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            Rebuild();
        }
    }

    /// <summary>Puts the box around the object's mesh.</summary>
    public void FitToMesh()
    {
        var mesh = GetComponent<MeshHolder>()?.SharedMesh;
        if (!mesh.Exists())
            throw new InvalidOperationException($"\"{Name}\" has no mesh to fit its box to.");
        center = mesh.Bounds.Center;
        Size = mesh.Bounds.Size;
    }

    private protected override Bounds ShapeBounds =>
        new(center * Scale, Vector3.Max(Vector3.Abs(size * Scale), new Vector3(ShortestSide)));

    internal override ColliderShape MakeShape()
    {
        var box = ShapeBounds;
        return new ConvexShape<SupportPrimitives.Box>(
            this,
            ShapeMass.Box(box.Size, box.Center),
            SupportPrimitives.CreateBox(box.Extents.ToJitter()),
            box.Center,
            MathF.Min(box.Extents.X, MathF.Min(box.Extents.Y, box.Extents.Z))
        );
    }

    internal override bool RaycastShape(Vector3 origin, Vector3 direction, float length, out SurfaceHit hit)
    {
        hit = default;
        var box = ShapeBounds;
        // Where the ray enters and leaves the space between each pair of sides.
        var along = WithoutZeros(direction);
        Vector3 toMin = (box.Min - origin) / along,
            toMax = (box.Max - origin) / along;
        Vector3 near = Vector3.Min(toMin, toMax),
            far = Vector3.Max(toMin, toMax);
        float enter = MathF.Max(MathF.Max(near.X, near.Y), near.Z);
        if (!(enter >= 0f) || enter > length || enter > MathF.Min(MathF.Min(far.X, far.Y), far.Z))
            return false;
        Vector3 normal =
            enter == near.X ? Vector3.UnitX
            : enter == near.Y ? Vector3.UnitY
            : Vector3.UnitZ;
        hit = new SurfaceHit(enter, Vector3.Dot(normal, direction) > 0f ? -normal : normal);
        return true;
    }

    /// <summary>
    /// Makes a direction safe to divide by. A ray along a side mustn't divide 0 by 0: on the seam of two boxes it would
    /// miss both.
    /// </summary>
    internal static Vector3 WithoutZeros(Vector3 direction)
    {
        return new Vector3(NotZero(direction.X), NotZero(direction.Y), NotZero(direction.Z));

        static float NotZero(float value) => value == 0f ? 1e-20f : value;
    }
}
