using System;
using System.Linq;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Places;

/// <summary>
/// A model that is looked at by itself, in a room or on a screen: a tool, a belt, a crate. Its path also names its
/// template.
/// </summary>
public sealed record Showpiece(string Path, Func<ModelKit, Part> Make)
{
    public static Showpiece Of(string path, Func<ModelKit, Shape> make) =>
        new(path, kit => new Part(path[(path.LastIndexOf('/') + 1)..], shape: make(kit)));

    public void Save(Workbench bench)
    {
        var (plan, pieces) = PartPlan.Of(Make(new ModelKit(0)), Path);
        var shade = new Occlusion(pieces.Select(piece => (piece.Mesh, piece.Place)));
        foreach (var piece in pieces.DistinctBy(piece => piece.Path))
        {
            // The materials of trucks read shade and dirt from the colours; all others take them as a tint.
            if (plan.Points.Exists(point => point.Mesh == piece.Path && point.Sheets.Contains(TrimSheet.Name)))
                shade.Bake(piece.Mesh, piece.Place);
            else
                piece.Mesh.Colors = Array.ConvertAll(piece.Mesh.Colors, _ => (Color32)Color.White);
            bench.AddMesh(piece.Path, piece.Mesh);
        }
        bench.AddData(Path, plan);
    }

    public void Register() =>
        TemplateStore.Register(Path, root =>
            PlacePlan.Load<PartPlan>(Path).Build(root, PlacePlan.Load<Mesh>, PlaceMaterials.Of)
        );
}
