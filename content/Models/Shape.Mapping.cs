using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

public sealed partial class Shape
{
    /// <summary>Lays a repeating picture on each face from the side that it faces most. For walls, crates and rocks.</summary>
    /// <param name="size">Metres that one repeat covers.</param>
    public Shape MapBox(float size)
    {
        foreach (var face in Faces)
        {
            Vector3 normal = Normal(face), share = Vector3.Abs(normal);
            face.Uvs = Array.ConvertAll(face.Corners, corner =>
            {
                Vector3 point = Points[corner] / size;
                if (share.X >= share.Y && share.X >= share.Z) return new Vector2(point.Z * Numbers.Sign(normal.X), point.Y);
                if (share.Y >= share.Z) return new Vector2(point.X, point.Z * Numbers.Sign(normal.Y));
                return new Vector2(-point.X * Numbers.Sign(normal.Z), point.Y);
            });
        }
        return this;
    }

    /// <summary>Wraps a repeating picture round the z axis, with its upper edge towards +z. For barrels, trunks and pillars.</summary>
    /// <param name="repeats">How often it goes round.</param>
    /// <param name="length">Metres along the axis that one repeat covers.</param>
    public Shape MapCylinder(int repeats, float length)
    {
        foreach (var face in Faces)
        {
            float middle = Turn(Middle(face));
            face.Uvs = Array.ConvertAll(face.Corners, corner =>
            {
                float turn = Turn(Points[corner]);
                if (Points[corner] is { X: 0f, Y: 0f }) turn = middle; // on the axis, every direction is as good
                turn += turn - middle > 0.5f ? -1f : middle - turn > 0.5f ? 1f : 0f; // faces across the seam stay in one piece
                return new Vector2(turn * repeats, Points[corner].Z / length);
            });
        }
        return this;

        static float Turn(Vector3 point) => MathF.Atan2(point.Y, point.X) / MathF.Tau;
    }
}
