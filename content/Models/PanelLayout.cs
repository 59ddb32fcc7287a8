using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace FOZ.Content.Models;

/// <summary>
/// Lays out all painted surfaces of one truck in one square, at one scale and without overlaps, so that a picture in
/// that square can be anywhere on the truck. Coarser models take the places of the finest.
/// </summary>
public sealed class PanelLayout
{
    private const float Margin = 0.003f; // between neighbours, so that smaller mip levels don't mix them

    /// <summary>
    /// Side of two squares in the lower left corner that stay free: for <see cref="Finish.Undercoat"/>, and beside it
    /// for <see cref="Finish.Lacquer"/>.
    /// </summary>
    public const float UndercoatPatch = 0.016f;

    private readonly Dictionary<string, Place[]> places = [];

    private record struct Place(Vector2 Min, Vector2 Size);

    /// <param name="panels">The finest shape of each panel, its coordinates in metres.</param>
    public PanelLayout(IEnumerable<(string Name, Shape Shape)> panels)
    {
        var islands = panels
            .SelectMany(panel => Islands(panel.Shape).Select((faces, i) => (panel.Name, Index: i, Box: BoxOf(faces))))
            .ToArray();
        float scale = 0.5f;
        Dictionary<(string, int), Place>? packed = null;
        for (float step = 0.25f; step > 0.0005f; step /= 2f) // the largest scale at which everything fits
        {
            var attempt = Pack(islands, scale);
            if (attempt is not null)
                packed = attempt;
            scale += attempt is null ? -step : step;
        }
        if (packed is null)
            throw new InvalidOperationException("The panels are too large for their picture.");
        foreach (var group in islands.GroupBy(island => island.Name))
            places[group.Key] = [.. group.Select(island => packed[(island.Name, island.Index)])];
    }

    /// <summary>Gives the painted faces of a panel their places in the square.</summary>
    public Shape Apply(string panel, Shape shape)
    {
        // Their corners all lie on one point, where no decal can land.
        foreach (
            var face in shape.Faces.Where(face => face.Finish == Finish.Undercoat || face.Finish == Finish.Lacquer)
        )
            face.Uvs = Array.ConvertAll(face.Corners, _ =>
                new Vector2(face.Finish.Strip + 0.5f, 0.5f) * UndercoatPatch
            );
        var islands = Islands(shape);
        var own = places.GetValueOrDefault(panel, []);
        if (islands.Count != own.Length && islands.Count > 0)
            throw new ArgumentException(
                $"\"{panel}\" has {islands.Count} painted surfaces instead of {own.Length}.",
                nameof(shape)
            );
        for (int i = 0; i < islands.Count; i++)
        {
            var (min, size) = BoxOf(islands[i]);
            var place = own[i];
            foreach (var face in islands[i])
                face.Uvs = Array.ConvertAll(face.Uvs!, uv =>
                    place.Min + (uv - min) / Vector2.Max(size, new Vector2(1e-6f)) * place.Size
                );
        }
        return shape;
    }

    /// <summary>Painted faces that hang together on the picture, in the order of their first face.</summary>
    private static List<Face[]> Islands(Shape shape)
    {
        var painted = shape.Faces.Where(face => face.Finish == Finish.Paint && face.Uvs is not null).ToArray();
        var groups = new Groups(painted.Length);
        // They share an edge: a single corner may fall on the same numbers by chance.
        var owners = new Dictionary<(int, Vector2, int, Vector2), int>();
        for (int f = 0; f < painted.Length; f++)
        for (int i = 0; i < painted[f].Corners.Length; i++)
        {
            int next = (i + 1) % painted[f].Corners.Length,
                a = painted[f].Corners[i],
                b = painted[f].Corners[next];
            Vector2 uvA = painted[f].Uvs![i],
                uvB = painted[f].Uvs![next];
            if (owners.TryGetValue((b, uvB, a, uvA), out int other))
                groups.Join(other, f);
            owners[(a, uvA, b, uvB)] = f;
        }
        return
        [
            .. Enumerable
                .Range(0, painted.Length)
                .GroupBy(groups.Of)
                .Select(members => members.Select(i => painted[i]).ToArray()),
        ];
    }

    private static (Vector2 Min, Vector2 Size) BoxOf(Face[] faces)
    {
        Vector2 min = new(float.PositiveInfinity),
            max = new(float.NegativeInfinity);
        foreach (var face in faces)
        foreach (var uv in face.Uvs!)
            (min, max) = (Vector2.Min(min, uv), Vector2.Max(max, uv));
        return (min, max - min);
    }

    /// <summary>
    /// Packs the surfaces in rows from the bottom up, the tallest first; null if the square is too small.
    /// </summary>
    private static Dictionary<(string, int), Place>? Pack(
        (string Name, int Index, (Vector2 Min, Vector2 Size) Box)[] islands,
        float scale
    )
    {
        var result = new Dictionary<(string, int), Place>();
        var rows = new List<(float Low, float Height, float Used)>();
        float top = Margin;
        foreach (var (name, index, box) in islands.OrderByDescending(island => island.Box.Size.Y))
        {
            Vector2 size = box.Size * scale;
            int row = rows.FindIndex(candidate => candidate.Used + size.X + Margin <= 1f && candidate.Height >= size.Y);
            if (row < 0)
            {
                if (top + size.Y + Margin > 1f || 2f * UndercoatPatch + size.X + 2f * Margin > 1f)
                    return null;
                row = rows.Count;
                rows.Add((top, size.Y, row == 0 ? 2f * UndercoatPatch + Margin : Margin));
                top += size.Y + Margin;
            }
            var (low, height, used) = rows[row];
            result[(name, index)] = new Place(new Vector2(used, low), size);
            rows[row] = (low, height, used + size.X + Margin);
        }
        return result;
    }
}
