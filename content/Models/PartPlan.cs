using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>A finished part as it lies in its package: a tree of named points, some of which show a mesh.</summary>
public sealed class PartPlan : DataAsset
{
    public List<Point> Points = [];

    public sealed class Point
    {
        public string Name = "";
        public int Parent = -1; // always an earlier point
        public int Layer;
        public Vector3 Position;
        public Quaternion Rotation = Quaternion.Identity;
        public string Mesh = ""; // path of the asset, or nothing
        public List<string> Sheets = []; // one for each triangle list of the mesh
    }

    /// <summary>A mesh of a part, and one place in the part where it stands.</summary>
    public sealed record Piece(string Path, Mesh Mesh, Matrix4x4 Place, bool IsClear);

    /// <summary>Cuts a part into triangles. Points with the same shape share one mesh.</summary>
    /// <param name="path">The path of the part; its meshes lie below it.</param>
    public static (PartPlan Plan, List<Piece> Pieces) Of(Part part, string path)
    {
        var plan = new PartPlan();
        var pieces = new List<Piece>();
        var models = new Dictionary<Shape, (string Path, Model Model)>();
        Add(part, -1, Matrix4x4.Identity);
        return (plan, pieces);

        void Add(Part piece, int parent, Matrix4x4 above)
        {
            var place =
                Matrix4x4.CreateFromQuaternion(piece.Rotation) * Matrix4x4.CreateTranslation(piece.Position) * above;
            var point = new Point
            {
                Name = piece.Name,
                Parent = parent,
                Layer = piece.Layer,
                Position = piece.Position,
                Rotation = piece.Rotation,
            };
            int index = plan.Points.Count;
            plan.Points.Add(point);
            if (piece.Shape is not null)
            {
                if (!models.TryGetValue(piece.Shape, out var made))
                    models[piece.Shape] = made = (
                        parent < 0 ? path : $"{path}/{models.Count} {piece.Name}",
                        Mesher.Build(piece.Shape, piece.Name)
                    );
                point.Mesh = made.Path;
                point.Sheets = [.. made.Model.Sheets];
                pieces.Add(new Piece(made.Path, made.Model.Mesh, place, piece.IsClear));
            }
            foreach (var child in piece.Children)
                Add(child, index, place);
        }
    }

    /// <summary>Fills an object with the part.</summary>
    /// <returns>One object for each point; the first is the given one.</returns>
    public SceneObject[] Build(SceneObject root, Func<string, Mesh> meshAt, Func<string, Material> materialOf)
    {
        var built = new SceneObject[Points.Count];
        for (int i = 0; i < built.Length; i++)
        {
            var point = Points[i];
            built[i] = point.Parent < 0 ? root : new SceneObject(point.Name);
            if (point.Parent >= 0)
            {
                built[i].Placement.SetParent(built[point.Parent].Placement, keepWorldPlacement: false);
                built[i].Placement.LocalPosition = point.Position;
                built[i].Placement.LocalRotation = point.Rotation;
            }
            built[i].Layer = point.Layer;
            if (point.Mesh.Length == 0)
                continue;
            built[i].AddComponent<MeshHolder>().SharedMesh = meshAt(point.Mesh);
            built[i].AddComponent<MeshRenderer>().SharedMaterials =
            [
                .. point.Sheets.ConvertAll(sheet => (Material?)materialOf(sheet)),
            ];
        }
        return built;
    }
}
