using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>Capitals welded of straight bars, as truck makers put them on a tailgate.</summary>
internal static class Nameplate
{
    /// <summary>The distance from one letter to the next, in heights.</summary>
    private const float Advance = 0.74f;

    private const float Thickness = 0.17f,
        Depth = 0.02f;

    // Each word is a line drawn through points of a grid, which run from a to c in the lowest row and from m to o in
    // the highest.
    private static readonly Dictionary<char, string> letters = new()
    {
        ['A'] = "amoc gi",
        ['B'] = "amnlhfba gh",
        ['C'] = "omac",
        ['D'] = "amnlfba",
        ['E'] = "omac gh",
        ['F'] = "oma gh",
        ['G'] = "omacih",
        ['H'] = "am co gi",
        ['I'] = "bn",
        ['K'] = "am go gc",
        ['L'] = "mac",
        ['M'] = "amhoc",
        ['N'] = "amco",
        ['O'] = "amoca",
        ['P'] = "amoig",
        ['Q'] = "amoca ec",
        ['R'] = "amoig hc",
        ['S'] = "omgica",
        ['U'] = "maco",
        ['V'] = "mbo",
        ['W'] = "mahco",
        ['X'] = "ao mc",
        ['Z'] = "moac",
    };

    public static float WidthOf(string name) => (name.Length - 1) * Advance + 0.5f;

    /// <summary>
    /// Writes a name round the origin, facing +z but mirrored: it reads correctly once its z is reversed.
    /// </summary>
    /// <param name="height">The height of the capitals, in metres.</param>
    public static Shape Write(ModelKit kit, string name, float height, Finish finish)
    {
        var plate = new Shape();
        foreach (var (place, letter) in name.ToUpperInvariant().Index())
        {
            if (letter == ' ')
                continue;
            Vector2 middle = new((place - (name.Length - 1) / 2f) * Advance, 0f);
            foreach (string line in letters[letter].Split(' '))
            foreach (var (from, to) in line.Zip(line.Skip(1)))
                plate.Join(Bar(middle + PointOf(from), middle + PointOf(to)));
        }
        return plate;

        Shape Bar(Vector2 from, Vector2 to)
        {
            Vector2 way = to - from;
            float length = way.Length() + Thickness,
                turn = MathF.Atan2(way.Y, way.X) / Numbers.DegreesToRadians;
            return kit.Box(length * height, Thickness * height, Depth, finish, 0f)
                .Turn(0f, 0f, turn)
                .Move(new Vector3((from + to) / 2f * height, 0f));
        }
    }

    private static Vector2 PointOf(char point) =>
        new(((point - 'a') % 3 - 1) * 0.2f, ((point - 'a') / 3 - 2) * (1f - Thickness) / 4f);
}
