using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// A flock that circles round the z axis, which points up for the birds. Their wings beat by themselves.
/// </summary>
public static class Birds
{
    /// <param name="radius">The radius of the circle in which most birds fly.</param>
    /// <param name="span">
    /// The wingspan in metres, a little larger than life, since the birds are seen from far away.
    /// </param>
    public static Prop Flock(int count, float radius, float span, Color color, SeededRandom random)
    {
        List<Vector3> positions = [];
        List<Color32> colors = [];
        List<int> triangles = [];
        for (int i = 0; i < count; i++)
        {
            Vector2 outwards = GroundPath.Direction(random.Next(0f, 360f));
            Vector3 right = new(outwards, 0f),
                ahead = new(-outwards.Y, outwards.X, 0f);
            Vector3 middle =
                right * radius * random.Next(0.6f, 1.25f) + Vector3.UnitZ * random.Next(-0.16f, 0.16f) * radius;
            float own = span * random.Next(0.8f, 1.15f);
            Color dark = (color * random.Next(0.8f, 1.1f)).WithAlpha(1f);
            int body = Add(middle + ahead * own * 0.24f, dark);
            Add(middle - ahead * own * 0.3f, dark);
            foreach (int side in (int[])[-1, 1])
            {
                int wrist = Add(middle + (right * side * 0.25f + ahead * 0.13f) * own, dark.WithAlpha(0.6f));
                Add(middle + (right * side * 0.52f - ahead * 0.06f) * own, (dark * 0.8f).WithAlpha(0f));
                Add(middle + (right * side * 0.2f - ahead * 0.1f) * own, dark.WithAlpha(0.75f));
                triangles.AddRange([body, wrist, wrist + 2, wrist, wrist + 1, wrist + 2, body, wrist + 2, body + 1]);
            }
        }
        var mesh = new Mesh("Flock")
        {
            Positions = [.. positions],
            Colors = [.. colors],
            Triangles = [.. triangles],
            Normals = [.. positions.Select(_ => Vector3.UnitZ)],
            Uvs = [.. positions.Select(_ => new Vector2(span, 0f))],
        };
        mesh.RecalculateBounds();
        return new Prop().Add(mesh, LevelMaterials.Birds);

        int Add(Vector3 position, Color color)
        {
            positions.Add(position);
            colors.Add(color);
            return positions.Count - 1;
        }
    }
}
