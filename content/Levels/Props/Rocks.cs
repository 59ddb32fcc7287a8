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
    /// <summary>The size of a fist; six faces.</summary>
    public static Prop Clod(int seed, Color color)
    {
        var random = new SeededRandom(seed);
        Vector3[] foot = [.. Enumerable.Range(0, 5).Select(i => GroundPath.Direction(i * 72f).MapXZ() * random.Next(0.12f, 0.22f) - Vector3.UnitY * 0.03f)];
        var top = new Vector3(random.Next(-0.05f, 0.05f), random.Next(0.09f, 0.15f), 0f);
        var clod = new FacetMesh();
        for (int i = 0; i < 5; i++) clod.Triangle(foot[i], foot[(i + 1) % 5], top, color);
        return new Prop().Add(clod.Build(texture: 1f), LevelMaterials.Concrete);
    }

    /// <summary>Broken from a face, and sunk a little into the ground.</summary>
    public static Prop Boulder(int seed, Vector3 size, Color color)
    {
        var random = new SeededRandom(seed);
        Shape ball = Ball(0.5f, 8).Warp(point =>
            (Vector3.Clamp(point * random.Next(0.95f, 1.4f), new Vector3(-0.48f), new Vector3(0.48f)) + Vector3.UnitY * 0.36f) * size);
        var rock = new FacetMesh();
        foreach (var face in ball.Faces)
            for (int i = 2; i < face.Corners.Length; i++)
                rock.Triangle(ball.Points[face.Corners[0]], ball.Points[face.Corners[i - 1]], ball.Points[face.Corners[i]], color * random.Next(0.9f, 1.04f));
        return new Prop().Add(rock.Build(texture: 6f), LevelMaterials.Rock);
    }
}
