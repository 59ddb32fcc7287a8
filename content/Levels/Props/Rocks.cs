using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using JUXFramework;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>Stone from a clod to a cliff.</summary>
public static class Rocks
{
    /// <summary>
    /// A clod of the size of a fist, no two sides alike. It is lit as one round thing, since it is too small for edges.
    /// </summary>
    public static Prop Clod(int seed, Color color)
    {
        const int Sides = 6;
        var random = new SeededRandom(seed);
        Vector3 top = new(random.Next(-0.05f, 0.05f), random.Next(0.08f, 0.14f), random.Next(-0.05f, 0.05f));
        Vector3[] rim =
        [
            .. Enumerable
                .Range(0, Sides)
                .Select(i =>
                    GroundPath.Direction(i * 360f / Sides + random.Next(-18f, 18f)).MapXZ() * random.Next(0.09f, 0.19f)
                    - Vector3.UnitY * 0.03f
                ),
        ];
        Vector3[] shoulder =
        [
            .. rim.Where((_, i) => i % 2 == 0)
                .Select(corner => corner * random.Next(0.5f, 0.72f) + top * random.Next(0.6f, 0.95f)),
        ];
        Vector3[] points = [.. rim, .. shoulder, top];
        var mesh = new Mesh("Clod")
        {
            Positions = points,
            Normals =
            [
                .. points.Select(point =>
                    Vectors.Normalise(point with { Y = 0f } * 4f + Vector3.UnitY * (point.Y < 0f ? 0.5f : 1f))
                ),
            ],
            // Nearly as bright as the ground that it broke from, or it would look like a splinter from afar.
            Colors = [.. points.Select((_, i) => (Color32)(color * (i < Sides ? 0.72f : 1f)))],
            Uvs = [.. points.Select(point => new Vector2(point.X, point.Z))],
            Triangles =
            [
                .. Enumerable
                    .Range(0, Sides / 2)
                    .SelectMany(i =>
                    {
                        int corner = i * 2,
                            next = (corner + 2) % Sides,
                            high = Sides + i,
                            nextHigh = Sides + (i + 1) % (Sides / 2);
                        return (int[])
                            [
                                corner,
                                corner + 1,
                                high,
                                corner + 1,
                                nextHigh,
                                high,
                                corner + 1,
                                next,
                                nextHigh,
                                high,
                                nextHigh,
                                points.Length - 1,
                            ];
                    }),
            ],
        };
        mesh.RecalculateTangents();
        mesh.RecalculateBounds();
        return new Prop().Add(mesh, LevelMaterials.Concrete);
    }

    /// <summary>A boulder that broke from a rock face, and has sunk a little into the ground.</summary>
    public static Prop Boulder(int seed, Vector3 size, Color color)
    {
        var random = new SeededRandom(seed);
        Shape ball = Ball(0.5f, 8)
            .Warp(point =>
                (
                    Vector3.Clamp(point * random.Next(0.95f, 1.4f), new Vector3(-0.48f), new Vector3(0.48f))
                    + Vector3.UnitY * 0.36f
                ) * size
            );
        var rock = new FacetMesh();
        foreach (var face in ball.Faces)
            for (int i = 2; i < face.Corners.Length; i++)
                rock.Triangle(
                    ball.Points[face.Corners[0]],
                    ball.Points[face.Corners[i - 1]],
                    ball.Points[face.Corners[i]],
                    color * random.Next(0.9f, 1.04f)
                );
        return new Prop().Add(rock.Build(texture: 6f), LevelMaterials.Rock);
    }

    /// <summary>Faces and benches along a way, to the right of it. Both ends run down to the ground.</summary>
    /// <param name="section">Metres outwards and up, from the foot.</param>
    /// <param name="colorAt">The colour by the place, and by how level it is there from 0 to 1.</param>
    /// <param name="detail">Metres between corners.</param>
    public static Mesh Cliff(
        Way foot,
        (float Out, float Up)[] section,
        Func<Vector3, float, Color> colorAt,
        float detail
    )
    {
        const float Texture = 15f; // metres
        float[] columns = [.. Way.Marks(0f, foot.Length, detail)];
        return Mesh.Combine([
            .. section.Zip(section[1..], (low, high) =>
                (Band(new(low.Out, low.Up), new(high.Out, high.Up)), Matrix4x4.Identity)
            ),
        ]);

        Mesh Band(Vector2 low, Vector2 high)
        {
            Vector2[] rows =
            [
                .. Way.Marks(0f, 1f, detail * 0.9f / MathF.Max(high.Y - low.Y, 0.1f))
                    .Select(share => Vector2.Lerp(low, high, share)),
            ];
            var corners = rows.SelectMany(row => columns.Select(along => (Along: along, Row: row))).ToArray();
            var band = new Mesh("Cliff")
            {
                Positions = [.. corners.Select(corner => PointAt(corner.Along, corner.Row))],
                Uvs =
                [
                    .. corners.Select(corner =>
                        new Vector2(corner.Along * (1f + low.X / 150f), corner.Row.X + corner.Row.Y) / Texture
                    ),
                ],
                Triangles =
                [
                    .. Enumerable
                        .Range(0, corners.Length - columns.Length)
                        .Where(i => i % columns.Length > 0)
                        .SelectMany(i =>
                            (int[])[i - 1, i, i + columns.Length, i - 1, i + columns.Length, i - 1 + columns.Length]
                        ),
                ],
            };
            band.RecalculateNormals();
            band.RecalculateTangents();
            // Every face is darkest at its foot, which shows the benches even where the sun shines straight at them.
            band.Colors =
            [
                .. corners.Select(
                    (corner, i) =>
                        (Color32)
                            (
                                colorAt(band.Positions[i], Lie.Between(0.6f, 0.92f, band.Normals[i].Y))
                                * (
                                    high.Y - low.Y < 5f
                                        ? 1f
                                        : 0.62f + 0.38f * MathF.Sqrt(Numbers.InverseLerp(low.Y, high.Y, corner.Row.Y))
                                )
                            ).WithAlpha(1f)
                ),
            ];
            return band;
        }

        Vector3 PointAt(float along, Vector2 row)
        {
            // Buttresses run up the whole wall; each bench breaks off in its own way.
            float rough =
                Lie.Noise(new(along, row.Y * 0.25f), 24f) * 7f
                + Lie.Noise(new(along, row.Y * 0.7f + row.X), 6f, 3f) * 3.2f;
            float ends = Lie.Between(0f, 16f + row.Y * 0.8f, MathF.Min(along, foot.Length - along));
            float height = row.Y * (1f + Lie.Noise(new(along, row.X), 60f, 7f) * 0.16f * Lie.Between(12f, 40f, row.Y));
            return foot.At(along).At(0f, row.X + rough).Place.MapXZ() + Vector3.UnitY * (height * ends - 0.4f);
        }
    }
}
