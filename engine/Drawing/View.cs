using System.Numerics;

namespace EngineLayer;

/// <summary>A viewpoint with its frustum: that of a camera, a side of the reflection picture, or a light.</summary>
internal sealed class View
{
    private readonly Vector4[] planes = new Vector4[6];

    public Matrix4x4 ToView { get; private set; }
    public Matrix4x4 Projection { get; private set; }
    public Matrix4x4 ToClip { get; private set; }
    public Vector3 Position { get; private set; }
    public Vector3 Forward { get; private set; }

    /// <summary>Whether left and right are exchanged, which reverses the winding of triangles.</summary>
    public bool IsMirrored { get; private set; }

    public bool IsOrthographic => Projection.M44 == 1f;

    public void Set(Vector3 position, Vector3 forward, Vector3 up, in Matrix4x4 projection)
    {
        (Position, Forward) = (position, forward);
        ToView = Matrix4x4.CreateLookToLeftHanded(position, forward, up);
        Projection = projection;
        ToClip = ToView * projection;
        IsMirrored = projection.M11 * projection.M22 < 0f;
        FindPlanes();
    }

    /// <summary>Moves the whole picture, by shares of half its size.</summary>
    public void Shift(Vector2 way)
    {
        Matrix4x4 shifted = Projection;
        if (IsOrthographic)
            (shifted.M41, shifted.M42) = (shifted.M41 + way.X, shifted.M42 + way.Y);
        else
            (shifted.M31, shifted.M32) = (shifted.M31 + way.X, shifted.M32 + way.Y);
        ToClip = ToView * shifted;
    }

    /// <summary>Converts the depths of System.Numerics, from 0 to 1, to those of OpenGL, from -1 to 1.</summary>
    public static Matrix4x4 ForOpenGl(Matrix4x4 projection)
    {
        var depth = Matrix4x4.Identity;
        depth.M33 = 2f;
        depth.M43 = -1f;
        return projection * depth;
    }

    public bool Sees(in Bounds box)
    {
        Vector3 centre = box.Center,
            half = box.Size * 0.5f;
        for (int i = 0; i < planes.Length; i++)
        {
            ref readonly Vector4 plane = ref planes[i];
            var normal = new Vector3(plane.X, plane.Y, plane.Z);
            if (Vector3.Dot(normal, centre) + Vector3.Dot(Vector3.Abs(normal), half) + plane.W < 0f)
                return false;
        }
        return true;
    }

    /// <summary>
    /// Whether a box lies between the left, right, lower and upper edges, with a little room to spare.
    /// </summary>
    public bool Holds(in Bounds box)
    {
        Vector3 centre = box.Center,
            half = box.Size * 0.5f;
        for (int i = 0; i < 4; i++)
        {
            ref readonly Vector4 plane = ref planes[i];
            var normal = new Vector3(plane.X, plane.Y, plane.Z);
            if (Vector3.Dot(normal, centre) - Vector3.Dot(Vector3.Abs(normal), half) + plane.W < 0.05f)
                return false;
        }
        return true;
    }

    /// <summary>
    /// Includes whatever lies in front of the near plane, as it may still cast a shadow into the view.
    /// </summary>
    public void OpenNearPlane() => planes[4] = new Vector4(0f, 0f, 0f, 1f);

    private void FindPlanes()
    {
        Matrix4x4 m = ToClip;
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        planes[0] = w + x;
        planes[1] = w - x;
        planes[2] = w + y;
        planes[3] = w - y;
        planes[4] = w + z;
        planes[5] = w - z;
    }
}
