using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The paint of a truck as it is seen in one view, in cells of a few centimetres. It tells where there is room for a
/// decal, among windows, wheel arches, bumpers and the gaps of lost panels.
/// </summary>
internal sealed class PaintInView
{
    private const float CellSize = 0.05f; // metres
    private const float LargestDent = 0.3f;
    private const float FullView = 0.5f; // a surface turned farther away, unlike a door at first, shows less of a decal
    private const float LossByDistance = 0.1f; // per metre: how much of a decal may be lost to keep it near the middle
    private const float LargestStep = 0.15f; // from one panel to the next, within a decal that still looks whole
    private const int Samples = 12; // of a decal, in either direction

    private static readonly Vector2 reach = DecalExtensions.PROJECTOR_OFFSET_FROM_CAMERA;
    private static readonly int columns = (int)(2f * (reach.X + 1f) / CellSize), // decals reach beyond their middle
        rows = (int)(2f * (reach.Y + 1f) / CellSize);

    private readonly float[] distances = new float[columns * rows];
    private readonly Vector2[] slopes = new Vector2[columns * rows]; // how the distances grow to the right and upwards
    private readonly float[] paint = new float[columns * rows]; // from 0, none, to 1

    /// <param name="shell">A collider around the truck, close to where the panels are or were.</param>
    public PaintInView(Vehicle truck, Collider shell, Vector3 eye, Quaternion view)
    {
        Array.Fill(distances, float.PositiveInfinity);
        Quaternion toView = Quaternion.Inverse(view);
        MeshHolder[] panels = truck.GetTruckBodyMeshFilters();
        MeshHolder[] others = truck.SceneObject.GetComponentsInChildren<MeshHolder>(); // they may stand before the panels
        foreach (MeshHolder part in panels.Union(others))
            if (
                part.SceneObject.Layer != GameLayers.ShadowLayer
                && part.SharedMesh is { } mesh
                && part.GetComponent<MeshRenderer>() is { Enabled: true } renderer
            )
                Draw(
                    mesh,
                    panels.Contains(part) ? renderer.PaintedLists : 0,
                    Array.ConvertAll(mesh.Positions, point => toView.Rotate(part.Placement.Point(point) - eye))
                );

        // Through a gap or a window, the inside of the far side may be seen.
        for (int cell = 0; cell < paint.Length; cell++)
        {
            if (paint[cell] == 0f)
                continue;
            var ray = new Ray(eye + view.Rotate(new Vector3(MiddleOf(cell), 0f)), view.Rotate(Vector3.UnitZ));
            if (shell.Raycast(ray, distances[cell], out RayHit hit) && hit.Distance < distances[cell] - LargestDent)
                paint[cell] = 0f;
        }
    }

    /// <summary>
    /// How far beside the middle of the view a decal is best placed, in metres: where all of it is seen, or else as
    /// much as possible, and not farther away than necessary. The rating is 1 for all of it in the middle.
    /// </summary>
    /// <param name="halfSize">Half the width and height of the decal, in metres.</param>
    /// <param name="degrees">Its rotation in the view, anticlockwise.</param>
    public (Vector2 Metres, float Rating) FindRoom(Vector2 halfSize, float degrees)
    {
        var points = new Vector2[Samples * Samples];
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(degrees));
        for (int i = 0; i < points.Length; i++)
        {
            var place = new Vector2(i % Samples, i / Samples) / (Samples - 1) * 2f - Vector2.One;
            points[i] = Vector2.Transform(place * halfSize, turn);
        }

        Vector2 best = Vector2.Zero;
        float most = Rate(Vector2.Zero, points);
        for (int cell = 0; cell < paint.Length; cell++)
        {
            Vector2 middle = MiddleOf(cell);
            if (paint[cell] == 0f || MathF.Abs(middle.X) > reach.X || MathF.Abs(middle.Y) > reach.Y)
                continue;
            float rating = Rate(middle, points) - LossByDistance * middle.Length();
            if (rating > most)
                (best, most) = (middle, rating);
        }
        return (best, most);
    }

    private static Vector2 MiddleOf(int cell) =>
        new Vector2(cell % columns + 0.5f - columns / 2f, cell / columns + 0.5f - rows / 2f) * CellSize;

    private static int CellAt(Vector2 place)
    {
        int column = (int)MathF.Floor(place.X / CellSize + columns / 2f),
            row = (int)MathF.Floor(place.Y / CellSize + rows / 2f);
        return column >= 0 && column < columns && row >= 0 && row < rows ? row * columns + column : -1;
    }

    /// <summary>
    /// How much of a decal is seen, from 0 to 1. What lies before or behind the surface in its middle counts half: from
    /// elsewhere, the decal would look broken there.
    /// </summary>
    private float Rate(Vector2 middle, Vector2[] points)
    {
        int centre = CellAt(middle);
        float sum = 0f;
        foreach (Vector2 point in points)
        {
            int cell = CellAt(middle + point);
            if (cell < 0 || paint[cell] == 0f)
                continue;
            float step = distances[cell] - distances[centre] - Vector2.Dot(slopes[centre], point);
            sum += MathF.Abs(step) > LargestStep ? paint[cell] / 2f : paint[cell];
        }
        return sum / points.Length;
    }

    private void Draw(Mesh mesh, int paintedLists, Vector3[] points)
    {
        for (int list = 0; list < mesh.TriangleListCount; list++)
        {
            int[] corners = mesh.GetTriangles(list);
            for (int i = 0; i + 2 < corners.Length; i += 3)
            {
                var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                // The bare inside of a panel lies on a single point of the texture.
                bool isPaint = (paintedLists & 1 << list) != 0 && mesh.Uvs[a] != mesh.Uvs[b];
                Draw(points[a], points[b], points[c], isPaint);
            }
        }
    }

    private void Draw(Vector3 a, Vector3 b, Vector3 c, bool isPaint)
    {
        Vector3 normal = Vector3.Cross(b - a, c - a);
        if (normal.Z >= 0f)
            return; // turned away
        float shown = isPaint ? MathF.Min(-normal.Z / normal.Length() / FullView, 1f) : 0f;
        Vector2 slope = -normal.XY() / normal.Z;
        Vector2 half = new Vector2(columns, rows) / 2f;
        Vector2 low = Vector2.Min(Vector2.Min(a.XY(), b.XY()), c.XY()) / CellSize + half,
            high = Vector2.Max(Vector2.Max(a.XY(), b.XY()), c.XY()) / CellSize + half;
        for (int row = Math.Max((int)low.Y, 0); row <= Math.Min((int)high.Y, rows - 1); row++)
        for (int column = Math.Max((int)low.X, 0); column <= Math.Min((int)high.X, columns - 1); column++)
        {
            int cell = row * columns + column;
            Vector2 middle = MiddleOf(cell);
            if (!IsRightOf(a, b, middle) || !IsRightOf(b, c, middle) || !IsRightOf(c, a, middle))
                continue;
            float distance = a.Z + Vector2.Dot(middle - a.XY(), slope);
            if (distance < distances[cell])
                (distances[cell], slopes[cell], paint[cell]) = (distance, slope, shown);
        }
    }

    private static bool IsRightOf(Vector3 from, Vector3 to, Vector2 point) =>
        (to.X - from.X) * (point.Y - from.Y) <= (to.Y - from.Y) * (point.X - from.X);
}
