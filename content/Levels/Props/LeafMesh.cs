using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// Gathers leaves and blades of grass: loose triangles with free normals, since a crown is lit as a whole and not leaf
/// by leaf. Both sides are drawn. The colours' alpha says how firmly a point stands in the wind. Texture coordinates
/// say where on a twig it lies; the shader cuts out the small leaves by them.
/// </summary>
public sealed class LeafMesh
{
    // The middle of a twig in texture coordinates. Its corners lie 1 away from there; points that belong to no twig
    // stay at 0.
    private static readonly Vector2 twig = new(2f),
        needles = new(6f, 2f);

    private readonly List<Vector3> positions = [],
        normals = [];
    private readonly List<Vector2> uvs = [];
    private readonly List<Color32> colors = [];
    private readonly List<int> triangles = [];

    /// <summary>A twig folded along its middle. Where nobody sees its leaves it is one large leaf.</summary>
    public void Leaf(
        Vector3 centre,
        Vector3 facing,
        Vector3 along,
        float length,
        float width,
        Vector3 light,
        Color color
    )
    {
        Vector3 side = Vectors.Normalise(Vector3.Cross(facing, along)) * (width / 2f);
        along = Vectors.Normalise(Vector3.Cross(side, facing)) * (length / 2f);
        int first = Add(centre - along, light, Darker(color, 0.85f));
        Add(centre + side + facing * (width * 0.12f), light, color);
        Add(centre + along, light, Darker(color, 1.08f));
        Add(centre - side + facing * (width * 0.12f), light, color);
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        LayOut(first, twig);
    }

    /// <summary>A bough that hangs from a trunk: dark where it begins, in the given colour at its tip.</summary>
    public void Bough(Vector3 root, Vector3 left, Vector3 tip, Vector3 right, Color color)
    {
        Vector3 light = Vectors.Normalise(Vectors.Normalise(tip with { Y = 0f }) + Vector3.UnitY * 0.8f);
        int first = Add(root, light, (color * 0.5f).WithAlpha(1f));
        Add(left, light, (color * 0.62f).WithAlpha(0.9f));
        Add(tip, light, color.WithAlpha(0.6f));
        Add(right, light, (color * 0.62f).WithAlpha(0.9f));
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        LayOut(first, needles);
    }

    /// <summary>A blade that stands on the ground.</summary>
    public void Blade(Vector3 foot, Vector3 tip, Vector3 side, Color low, Color high)
    {
        int first = Add(foot - side, Vector3.UnitY, low);
        Add(foot + side, Vector3.UnitY, low);
        Add(tip, Vector3.UnitY, high);
        triangles.AddRange([first, first + 1, first + 2]);
    }

    /// <summary>A length of cloth between two upright edges.</summary>
    /// <param name="half">The way from the middle of an edge to its top.</param>
    public void Strip(Vector3 from, Vector3 to, Vector3 half, Color atFrom, Color atTo)
    {
        int first = Add(from - half, Vector3.UnitY, atFrom);
        Add(from + half, Vector3.UnitY, atFrom);
        Add(to + half, Vector3.UnitY, atTo);
        Add(to - half, Vector3.UnitY, atTo);
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    /// <summary>An uneven ball: the inside of a crown, or a whole one far away.</summary>
    /// <param name="colorAt">The colour for a direction seen from its centre.</param>
    public void Cloud(Vector3 centre, Vector3 radius, int sides, int seed, Func<Vector3, Color> colorAt)
    {
        int rings = Math.Max(3, sides / 2),
            first = positions.Count;
        for (int ring = 0; ring <= rings; ring++)
        for (int side = 0; side <= sides; side++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * ring / rings);
            var (east, north) = MathF.SinCos(MathF.Tau * (side % sides) / sides);
            Vector3 way = new(sin * north, -cos, sin * east);
            float bumps =
                1f
                + 0.32f
                    * GradientNoise.Sample(
                        way.X * 1.7f + way.Y * 0.9f + seed * 3.7f,
                        way.Z * 1.7f - way.Y * 1.3f + seed
                    );
            Add(centre + way * radius * bumps, way, colorAt(way));
        }
        for (int ring = 0; ring < rings; ring++)
        for (int side = 0; side < sides; side++)
        {
            int a = first + ring * (sides + 1) + side,
                b = a + sides + 1;
            if (ring > 0)
                triangles.AddRange([a, b, a + 1]);
            if (ring < rings - 1)
                triangles.AddRange([b, b + 1, a + 1]);
        }
    }

    public Mesh Build(string name)
    {
        var mesh = new Mesh(name)
        {
            Positions = [.. positions],
            Normals = [.. normals],
            Uvs = [.. uvs],
            Colors = [.. colors],
            Triangles = [.. triangles],
        };
        mesh.RecalculateBounds();
        return mesh;
    }

    internal static Color Darker(Color color, float light) => (color * light).WithAlpha(color.a);

    // Gives texture coordinates to four corners: the foot, one side, the tip and the other side.
    private void LayOut(int first, Vector2 middle)
    {
        (uvs[first], uvs[first + 1]) = (middle - Vector2.UnitY, middle + Vector2.UnitX);
        (uvs[first + 2], uvs[first + 3]) = (middle + Vector2.UnitY, middle - Vector2.UnitX);
    }

    private int Add(Vector3 position, Vector3 normal, Color color)
    {
        positions.Add(position);
        normals.Add(normal);
        uvs.Add(default);
        colors.Add(color);
        return positions.Count - 1;
    }
}
