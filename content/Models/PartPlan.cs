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

    /// <param name="path">Of the part; its meshes lie below it.</param>
    /// <param name="keep">Takes each mesh with its path.</param>
    /// <param name="finish">Does what is left to do to a model, told where it stands in the part.</param>
    public static PartPlan Of(Part part, string path, Action<string, Mesh> keep, Action<Model, Matrix4x4>? finish = null)
    {
        var plan = new PartPlan();
        Add(part, -1, Matrix4x4.Identity);
        return plan;

        void Add(Part piece, int parent, Matrix4x4 above)
        {
            var place = Matrix4x4.CreateFromQuaternion(piece.Rotation) * Matrix4x4.CreateTranslation(piece.Position) * above;
            var point = new Point { Name = piece.Name, Parent = parent, Layer = piece.Layer, Position = piece.Position,
                Rotation = piece.Rotation };
            int index = plan.Points.Count;
            plan.Points.Add(point);
            if (piece.Shape is not null)
            {
                point.Mesh = parent < 0 ? path : $"{path}/{piece.Name}";
                var model = Mesher.Build(piece.Shape, piece.Name);
                finish?.Invoke(model, place);
                point.Sheets = [.. model.Sheets];
                keep(point.Mesh, model.Mesh);
            }
            foreach (var child in piece.Children) Add(child, index, place);
        }
    }

    /// <summary>Fills an object with the part; the first point is the object itself.</summary>
    public void Build(SceneObject root, Func<string, Mesh?> meshAt, Func<string, Material> materialOf)
    {
        var built = new SceneObject[Points.Count];
        for (int i = 0; i < built.Length; i++)
        {
            var point = Points[i];
            built[i] = point.Parent < 0 ? root : new SceneObject(point.Name);
            if (point.Parent >= 0)
            {
                built[i].Placement.SetParent(built[point.Parent].Placement, keepWorldPlacement: false);
                (built[i].Placement.LocalPosition, built[i].Placement.LocalRotation) = (point.Position, point.Rotation);
            }
            built[i].Layer = point.Layer;
            if (point.Mesh.Length == 0) continue;
            built[i].AddComponent<MeshHolder>().SharedMesh = meshAt(point.Mesh)
                ?? throw new KeyNotFoundException($"The mesh \"{point.Mesh}\" is missing; make the content again.");
            built[i].AddComponent<MeshRenderer>().SharedMaterials = [.. point.Sheets.ConvertAll(sheet => (Material?)materialOf(sheet))];
        }
    }
}
