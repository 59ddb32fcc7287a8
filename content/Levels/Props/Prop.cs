using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Levels;

/// <summary>
/// Something that can be put into a level, perhaps many times: shapes of several materials, each in a colour of its
/// own. The colour is kept in the vertices, so that a red barn and a white house share one material.
/// </summary>
public sealed class Prop
{
    private readonly List<(string Material, Mesh Mesh)> meshes = [];

    public IReadOnlyList<(string Material, Mesh Mesh)> Meshes => meshes;

    /// <summary>The simpler form that weak machines show, of the same materials.</summary>
    public Prop? Coarse { get; init; }

    /// <summary>The form that weak machines show from afar, where that is simpler still.</summary>
    public Prop? Distant { get; init; }

    public Bounds Bounds => Bounds.Around([.. meshes.SelectMany(part => part.Mesh.Positions)]);

    /// <summary>All parts joined into one mesh, which keeps their colours.</summary>
    public Mesh Joined => Mesh.Combine([.. meshes.Select(part => (part.Mesh, Matrix4x4.Identity))]);

    /// <param name="tint">Multiplies what the material shows.</param>
    /// <param name="texture">
    /// Metres that the material's picture covers on flat walls; 0 lets it follow the length of beams and pipes.
    /// </param>
    public Prop Add(Shape shape, string material, Color tint, float texture = 0f) =>
        Add(shape, material, _ => tint, texture);

    /// <summary>Adds several shapes that look alike.</summary>
    public Prop Add(Coat coat, params IEnumerable<Shape> shapes) =>
        Add(new Shape().Join([.. shapes]), coat.Material, coat.Color, coat.Texture);

    /// <param name="tintAt">The tint for each corner of the shape.</param>
    public Prop Add(Shape shape, string material, Func<Vector3, Color> tintAt, float texture = 0f)
    {
        shape = shape.Clone().Paint(new Finish(material));
        if (texture > 0f)
            LayOut(shape, texture);
        var mesh = Mesher.Build(shape, material).Mesh;
        float reach = Numbers.Clamp(shape.Bounds.Max.Y, 0.05f, 0.9f);
        mesh.Colors = Array.ConvertAll(mesh.Positions, point => Shaded(tintAt(point), point.Y / reach));
        return Add(mesh, material);
    }

    /// <param name="mesh">A mesh with colours of its own.</param>
    public Prop Add(Mesh mesh, string material)
    {
        if (mesh.VertexCount > 0)
            meshes.Add((material, mesh));
        return this;
    }

    /// <summary>Joins another prop to this one.</summary>
    public Prop Add(Prop other, Vector3 position = default, Quaternion? rotation = null, float scale = 1f)
    {
        var place =
            Matrix4x4.CreateScale(scale)
            * Matrix4x4.CreateFromQuaternion(rotation ?? Quaternion.Identity)
            * Matrix4x4.CreateTranslation(position);
        foreach (var (material, mesh) in other.meshes)
            meshes.Add((material, Mesh.Combine([(mesh, place)])));
        return this;
    }

    /// <summary>
    /// Returns the same prop with a coarse form, which has lost everything smaller than this, in metres.
    /// </summary>
    public Prop Thinned(float detail)
    {
        var coarse = new Prop();
        foreach (var (material, mesh) in meshes)
            coarse.Add(MeshThinner.Thin(mesh, detail), material);
        return new Prop { Coarse = coarse }.Add(this);
    }

    /// <summary>Returns the same prop with small things added, which weak machines do without.</summary>
    public Prop WithDetail(Prop detail) =>
        new Prop { Coarse = Coarse ?? this }
            .Add(this)
            .Add(detail);

    /// <summary>Drops the coordinate of a point along which the normal points most.</summary>
    internal static Vector2 LaidFlat(Vector3 point, Vector3 normal)
    {
        Vector3 size = Vector3.Abs(normal);
        return size.Y > size.X && size.Y > size.Z
            ? new Vector2(point.X, point.Z)
            : new Vector2(size.X > size.Z ? point.Z : point.X, point.Y);
    }

    // Dirt splashes up from the ground, and less light gets there.
    private static Color32 Shaded(Color tint, float height)
    {
        float light = 0.62f + 0.38f * Numbers.Clamp01(height);
        return new Color(tint.r * light, tint.g * light, tint.b * light);
    }

    /// <summary>Lays the picture flat on each side, as if a box stood round the shape.</summary>
    private static void LayOut(Shape shape, float metres)
    {
        foreach (var face in shape.Faces)
        {
            Vector3 normal = shape.Normal(face);
            face.Uvs = Array.ConvertAll(face.Corners, corner => LaidFlat(shape.Points[corner] / metres, normal));
        }
    }
}
