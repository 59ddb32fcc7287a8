using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>
/// A piece of work on the bench: points joined by polygons, before it is cut into triangles. Every method changes the
/// piece and returns it, so that steps can be written one after another. A finished solid is closed: each edge belongs
/// to two faces.
/// </summary>
public sealed partial class Shape
{
    public List<Vector3> Points { get; } = [];
    public List<Face> Faces { get; } = [];

    public Bounds Bounds => Bounds.Around(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Points));

    public int Add(Vector3 point)
    {
        Points.Add(point);
        return Points.Count - 1;
    }

    public Shape Clone()
    {
        var copy = new Shape();
        copy.Points.AddRange(Points);
        foreach (var face in Faces)
            copy.Faces.Add(new Face([.. face.Corners], face.Finish, face.Uvs is null ? null : [.. face.Uvs]));
        return copy;
    }

    /// <summary>Takes in the faces of others. They stay pieces of their own: nothing is welded.</summary>
    public Shape Join(params ReadOnlySpan<Shape> others)
    {
        foreach (var other in others)
        {
            int first = Points.Count;
            Points.AddRange(other.Points);
            foreach (var face in other.Faces)
                Faces.Add(new Face(Array.ConvertAll(face.Corners, corner => corner + first), face.Finish, face.Uvs));
        }
        return this;
    }

    /// <summary>Takes some faces out, and returns them as a piece of their own.</summary>
    public Shape Take(Predicate<Face> which)
    {
        var taken = Clone();
        taken.Faces.RemoveAll(face => !which(face));
        Faces.RemoveAll(which);
        DropLoosePoints();
        return taken.DropLoosePoints();
    }

    public Shape Paint(Finish finish)
    {
        foreach (var face in Faces)
            face.Finish = finish;
        return this;
    }

    /// <summary>Paints the faces whose middle and outward direction pass the test.</summary>
    public Shape Paint(Finish finish, Func<Vector3, Vector3, bool> where)
    {
        foreach (var face in Faces)
            if (where(Middle(face), Normal(face)))
                face.Finish = finish;
        return this;
    }

    public Shape Move(float x, float y, float z) => Move(new Vector3(x, y, z));

    public Shape Move(Vector3 by) => Warp(point => point + by);

    public Shape Turn(float x, float y, float z) => Turn(Rotations.Euler(x, y, z));

    public Shape Turn(Quaternion rotation) => Warp(point => Vector3.Transform(point, rotation));

    /// <summary>Stands a piece that lies along z on its end.</summary>
    public Shape Upright() => Turn(-90f, 0f, 0f);

    /// <summary>
    /// Scales along each axis; a negative factor mirrors, and the faces are turned right side out again.
    /// </summary>
    public Shape Scale(float x, float y, float z)
    {
        var factors = new Vector3(x, y, z);
        Warp(point => point * factors);
        return x * y * z < 0f ? Flip() : this;
    }

    /// <summary>Moves each point by a rule of its own: bends, tapers, dents.</summary>
    public Shape Warp(Func<Vector3, Vector3> rule)
    {
        for (int i = 0; i < Points.Count; i++)
            Points[i] = rule(Points[i]);
        return this;
    }

    /// <summary>Puts the piece where a mount point is: its z axis along <paramref name="forward"/>.</summary>
    public Shape Place(Vector3 position, Vector3 forward, Vector3 up)
    {
        Quaternion turn = Rotations.Look(forward, up);
        return Warp(point => position + Vector3.Transform(point, turn));
    }

    /// <summary>Returns a copy for the other side of the truck.</summary>
    public Shape Mirrored() => Clone().Scale(-1f, 1f, 1f);

    /// <summary>Adds the mirror image, for things that stand on both sides.</summary>
    public Shape BothSides() => Join(Mirrored());

    /// <summary>Turns the piece inside out.</summary>
    public Shape Flip()
    {
        foreach (var face in Faces)
        {
            Array.Reverse(face.Corners);
            if (face.Uvs is not null)
                face.Uvs = [.. System.Linq.Enumerable.Reverse(face.Uvs)];
        }
        return this;
    }

    /// <summary>Joins points that lie together into one, and drops faces that vanish by it.</summary>
    public Shape Weld(float distance = 0.0001f)
    {
        var cells = new Dictionary<(int, int, int), int>();
        var points = new List<Vector3>();
        var moved = new int[Points.Count];
        for (int i = 0; i < Points.Count; i++)
        {
            var cell = (
                (int)MathF.Round(Points[i].X / distance),
                (int)MathF.Round(Points[i].Y / distance),
                (int)MathF.Round(Points[i].Z / distance)
            );
            moved[i] = Find(cell, Points[i]);
            if (moved[i] >= 0)
                continue;
            moved[i] = cells[cell] = points.Count;
            points.Add(Points[i]);
        }
        Points.Clear();
        Points.AddRange(points);
        foreach (var face in Faces)
            face.Corners = Array.ConvertAll(face.Corners, corner => moved[corner]);
        return DropThinFaces();

        int Find((int X, int Y, int Z) cell, Vector3 point) // rounding may have put a close one into a neighbouring cell
        {
            for (int x = -1; x <= 1; x++)
            for (int y = -1; y <= 1; y++)
            for (int z = -1; z <= 1; z++)
                if (
                    cells.TryGetValue((cell.X + x, cell.Y + y, cell.Z + z), out int other)
                    && Vector3.DistanceSquared(points[other], point) <= distance * distance
                )
                    return other;
            return -1;
        }
    }

    public Vector3 Normal(Face face) => Vectors.Normalise(AreaVector(face));

    public Vector3 Middle(Face face)
    {
        Vector3 sum = default;
        foreach (int corner in face.Corners)
            sum += Points[corner];
        return sum / face.Corners.Length;
    }

    /// <summary>Twice the face's area, along its outward direction; also right for hollow outlines.</summary>
    internal Vector3 AreaVector(Face face)
    {
        Vector3 sum = default,
            origin = Points[face.Corners[0]];
        for (int i = 1; i + 1 < face.Corners.Length; i++)
            sum += Vector3.Cross(Points[face.Corners[i]] - origin, Points[face.Corners[i + 1]] - origin);
        return sum;
    }

    /// <summary>Removes corners that repeat their neighbour, and faces left with fewer than three.</summary>
    private Shape DropThinFaces()
    {
        for (int f = Faces.Count - 1; f >= 0; f--)
        {
            var face = Faces[f];
            var corners = new List<int>();
            var uvs = new List<Vector2>();
            for (int i = 0; i < face.Corners.Length; i++)
            {
                if (face.Corners[i] == face.Corners[(i + 1) % face.Corners.Length])
                    continue;
                corners.Add(face.Corners[i]);
                if (face.Uvs is not null)
                    uvs.Add(face.Uvs[i]);
            }
            if (corners.Count < 3)
                Faces.RemoveAt(f);
            else if (corners.Count < face.Corners.Length)
                Faces[f] = new Face([.. corners], face.Finish, face.Uvs is null ? null : [.. uvs]);
        }
        return this;
    }
}
