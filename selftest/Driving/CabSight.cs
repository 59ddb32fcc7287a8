using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>
/// Measures what a truck leaves free of a picture taken from inside it. It needs no window, since it fills in the
/// truck's triangles itself.
/// </summary>
public sealed class CabSight
{
    private const int Width = 256,
        Height = 144;
    private const float Near = 0.05f,
        HalfRoad = 3f,
        Farthest = 200f; // metres

    private readonly bool[] hidden = new bool[Width * Height];
    private readonly Vector3 eye;
    private readonly Quaternion toEye;
    private readonly float scale; // pixels at a distance of one metre

    /// <param name="truck">Stands on ground at height 0 and points along z.</param>
    /// <param name="eye">Where the picture is taken from.</param>
    /// <param name="lens">Degrees from the top of the picture to its bottom.</param>
    public CabSight(VehicleTruck truck, Placement eye, float lens)
    {
        this.eye = eye.Position;
        toEye = Quaternion.Conjugate(eye.Rotation);
        scale = Height / 2f / MathF.Tan(lens / 2f * Numbers.DegreesToRadians);
        foreach (var renderer in truck.GetComponentsInChildren<MeshRenderer>())
            if (
                renderer.Enabled
                && renderer.SceneObject.Layer is not (LayerTable.ThirdPersonOnly or LayerTable.Shadow)
                && renderer.GetComponent<MeshHolder>()?.SharedMesh is { } mesh
            )
                Fill(mesh, renderer.Placement.ToWorld);
        NearestRoad = FindRoad();
    }

    /// <summary>The share of the picture that shows the world.</summary>
    public float World => 1f - (float)hidden.AsSpan().Count(true) / hidden.Length;

    /// <summary>Metres before the truck's middle from which on most of a lane's width can be seen.</summary>
    public float NearestRoad { get; }

    /// <summary>Puts a truck on the ground, with a driver in it who has settled.</summary>
    public static (VehicleTruck Truck, Placement Eyes) Seat(Truck truck)
    {
        VehicleTruck driven = TestTrucks.Make(truck, Vector3.Zero);
        driven.AssignDriver(Info.ByKey<DriverInfo>("driver_default"));
        driven.EnableDriver(true);
        EngineLoop.Advance(1.5f);
        return (driven, driven.GetComponentInChildren<DriverEntity>()!.HeadBone);
    }

    private float FindRoad()
    {
        float nearest = Farthest;
        for (float ahead = Farthest; ahead > 3f; ahead -= 0.5f)
        {
            int seen = 0;
            for (int i = 0; i <= 12; i++)
                if (IsFree(new Vector3((i / 6f - 1f) * HalfRoad, 0f, ahead)))
                    seen++;
            if (seen < 7)
                break;
            nearest = ahead;
        }
        return nearest;
    }

    private bool IsFree(Vector3 world)
    {
        Vector3 seen = toEye.Rotate(world - eye);
        int x = (int)MathF.Floor(Width / 2f + seen.X / seen.Z * scale);
        int y = (int)MathF.Floor(Height / 2f + seen.Y / seen.Z * scale);
        return seen.Z > 0f && x is >= 0 and < Width && y is >= 0 and < Height && !hidden[y * Width + x];
    }

    private void Fill(Mesh mesh, Matrix4x4 toWorld)
    {
        float visibleSide = toWorld.GetDeterminant() < 0f ? -1f : 1f;
        Vector3[] points = Array.ConvertAll(mesh.Positions, point =>
            toEye.Rotate(Vector3.Transform(point, toWorld) - eye)
        );
        Span<Vector3> face = stackalloc Vector3[3],
            cut = stackalloc Vector3[4];
        for (int list = 0; list < mesh.TriangleListCount; list++)
        {
            int[] corners = mesh.GetTriangles(list);
            for (int i = 0; i < corners.Length; i += 3)
            {
                for (int k = 0; k < 3; k++)
                    face[k] = points[corners[i + k]];
                if (Vector3.Dot(Vector3.Cross(face[1] - face[0], face[2] - face[0]), face[0]) * visibleSide >= 0f)
                    continue; // seen from behind
                int count = CutNear(face, cut);
                for (int k = 2; k < count; k++)
                    Fill(OnPicture(cut[0]), OnPicture(cut[k - 1]), OnPicture(cut[k]));
            }
        }
    }

    /// <returns>How many corners of the triangle are left in front of the eye.</returns>
    private static int CutNear(ReadOnlySpan<Vector3> face, Span<Vector3> into)
    {
        int count = 0;
        for (int i = 0; i < 3; i++)
        {
            Vector3 here = face[i],
                next = face[(i + 1) % 3];
            if (here.Z >= Near)
                into[count++] = here;
            if (here.Z >= Near != next.Z >= Near)
                into[count++] = Vector3.Lerp(here, next, (Near - here.Z) / (next.Z - here.Z));
        }
        return count;
    }

    private Vector2 OnPicture(Vector3 seen) =>
        new(Width / 2f + seen.X / seen.Z * scale, Height / 2f + seen.Y / seen.Z * scale);

    private void Fill(Vector2 a, Vector2 b, Vector2 c)
    {
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c)),
            high = Vector2.Max(a, Vector2.Max(b, c));
        int left = (int)Numbers.Clamp(low.X, 0f, Width),
            right = (int)Numbers.Clamp(high.X, -1f, Width - 1f);
        int bottom = (int)Numbers.Clamp(low.Y, 0f, Height),
            top = (int)Numbers.Clamp(high.Y, -1f, Height - 1f);
        float way = Numbers.Sign(Cross(b - a, c - a));
        for (int y = bottom; y <= top; y++)
        for (int x = left; x <= right; x++)
        {
            var middle = new Vector2(x + 0.5f, y + 0.5f);
            if (
                Cross(b - a, middle - a) * way >= 0f
                && Cross(c - b, middle - b) * way >= 0f
                && Cross(a - c, middle - c) * way >= 0f
            )
                hidden[y * Width + x] = true;
        }

        static float Cross(Vector2 first, Vector2 second) => first.X * second.Y - first.Y * second.X;
    }
}
