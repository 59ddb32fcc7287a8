using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

public sealed partial class Shape
{
    /// <summary>
    /// Lays a repeating picture on each face from the side that it faces most. For walls, crates and rocks.
    /// </summary>
    /// <param name="size">Metres that one repeat covers.</param>
    public Shape MapBox(float size)
    {
        foreach (var face in Faces)
        {
            Vector3 normal = Normal(face),
                share = Vector3.Abs(normal);
            face.Uvs = Array.ConvertAll(face.Corners, corner =>
            {
                Vector3 point = Points[corner] / size;
                if (share.X >= share.Y && share.X >= share.Z)
                    return new Vector2(point.Z * Numbers.Sign(normal.X), point.Y);
                if (share.Y >= share.Z)
                    return new Vector2(point.X, point.Z * Numbers.Sign(normal.Y));
                return new Vector2(-point.X * Numbers.Sign(normal.Z), point.Y);
            });
        }
        return this;
    }
}
