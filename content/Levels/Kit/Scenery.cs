using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// Collects the things that stand still, and joins all of one material in one part of the level into a single mesh: a
/// whole farm costs a few dozen draw calls.
/// </summary>
/// <param name="tile">The length and width of each part of the level, in metres.</param>
/// <param name="oneOf">How many things stand for one on weak machines: of 3 trees, they show only the first.</param>
/// <param name="tall">
/// The height in metres above which weak machines show a thing from afar, too. What rises above the catch fence belongs
/// to the skyline.
/// </param>
public sealed class Scenery(float tile, int oneOf = 1, float tall = 9.5f)
{
    private readonly Dictionary<(string Material, int X, int Z), Part> parts = [];
    private int count;

    public IEnumerable<(Mesh Mesh, Matrix4x4 Place)> All => parts.Values.SelectMany(static part => part.Fine);

    public void Add(Prop prop, Vector3 position, float heading = 0f, float scale = 1f) =>
        Add(
            prop,
            Matrix4x4.CreateScale(scale)
                * Matrix4x4.CreateFromQuaternion(Rotations.Euler(0f, heading, 0f))
                * Matrix4x4.CreateTranslation(position)
        );

    public void Add(Prop prop, Matrix4x4 place)
    {
        var key = (X: (int)MathF.Floor(place.Translation.X / tile), Z: (int)MathF.Floor(place.Translation.Z / tile));
        foreach (var (material, mesh) in prop.Meshes)
            PartOf(material).Fine.Add((mesh, place));
        if (count++ % oneOf != 0)
            return;
        Prop coarse = prop.Coarse ?? prop;
        foreach (var (material, mesh) in coarse.Meshes)
            PartOf(material).Coarse.Add((mesh, place));
        if (!prop.Meshes.Any(part => Vector3.Transform(part.Mesh.Bounds.Max, place).Y > tall))
            return;
        foreach (var (material, mesh) in (prop.Distant ?? coarse).Meshes)
            PartOf(material).Far.Add((mesh, place));

        Part PartOf(string material) =>
            parts.TryGetValue((material, key.X, key.Z), out var part)
                ? part
                : parts[(material, key.X, key.Z)] = new Part([], [], []);
    }

    /// <summary>
    /// The meshes of each part: as it is, as weak machines show it, and as they show it from afar. Forms that are alike
    /// share one mesh. The order doesn't depend on the machine's language.
    /// </summary>
    public IEnumerable<(string Material, Mesh[] Forms)> Meshes() =>
        parts
            .OrderBy(part => part.Key.Material, StringComparer.Ordinal)
            .ThenBy(part => part.Key.X)
            .ThenBy(part => part.Key.Z)
            .Select(part => (part.Key.Material, part.Value.Forms()));

    private sealed record Part(
        List<(Mesh, Matrix4x4)> Fine,
        List<(Mesh, Matrix4x4)> Coarse,
        List<(Mesh, Matrix4x4)> Far
    )
    {
        public Mesh[] Forms()
        {
            Mesh fine = Mesh.Combine(Fine),
                coarse = Coarse.SequenceEqual(Fine) ? fine : Mesh.Combine(Coarse);
            return !Far.SequenceEqual(Coarse) ? [fine, coarse, Mesh.Combine(Far)]
                : coarse == fine ? [fine]
                : [fine, coarse];
        }
    }
}
