/*
 * Gathers the content of places at two different times. Tasks lists the work that builds and saves
 * garages, the yard, showpieces and a few shared things through a workbench. Register then tells
 * the game which scenes and templates exist, by functions that load or make them when called. The
 * two meet only through paths and names, so both must draw on the same lists and constants.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Pictures;
using JUXFramework;

namespace FOZ.Content.Places;

/// <summary>Makes the garages, the yard and the showpieces in them, and registers them with the game.</summary>
public sealed class PlaceContent : IContentMaker
{
    private const string RestrictorMesh = "Places/Restrictor";
    /// <summary>
    /// The yard takes 40 and the garages follow from 41 in the order of GarageDesign.All, so
    /// reordering that list renumbers their scenes.
    /// </summary>
    private const int FirstScene = 40; // the venues have the numbers below

    public IEnumerable<ContentTask> Tasks =>
        [
            .. GarageDesign.All.Select(design => new ContentTask(design.Scene, bench =>
                new GarageHall(design, Sketch.Lettering(bench)).Save(bench)
            )),
            new(YardScene.Name, bench => new YardScenery(Sketch.Lettering(bench)).Save(bench, YardScene.Path)),
            .. Showpieces.Select(piece => new ContentTask(piece.Path, piece.Save)),
            new("Places: what they share", bench =>
            {
                bench.AddMesh(RestrictorMesh, GarageScene.Restrictor());
                bench.AddData(GarageScene.Effects, Effects(contrast: 0.1f));
                bench.AddData(YardScene.Effects, Effects(contrast: 0.08f));
            }),
        ];

    /// <summary>
    /// Serves both Tasks and Register, so a piece added here is saved and registered under the same
    /// path.
    /// </summary>
    private static IEnumerable<Showpiece> Showpieces =>
        [.. GarageTools.All.Select(tool => Showpiece.Of(tool.Path, tool.Model)), .. Prizes.All, .. CrateModels.All];

    [StartUpStep]
    public static void Register()
    {
        SceneList.Register(YardScene.Name, FirstScene, () => new YardScene());
        foreach (var (level, design) in GarageDesign.All.Index())
            SceneList.Register(design.Scene, FirstScene + 1 + level, () => new GarageScene(design));
        foreach (var piece in Showpieces)
            piece.Register();
        TemplateStore.Register(Garage.RestrictorTemplate, root =>
        {
            // The mesh is the one that the shared task saved under RestrictorMesh.
            var shell = root.AddComponent<MeshCollider>();
            shell.Mesh = PlacePlan.Load<Mesh>(RestrictorMesh);
            shell.TwoSided = true;
            root.AddComponent<DecalCameraRestrictorEntity>();
        });
    }

    private static EffectProfile Effects(float contrast)
    {
        var grading = new ColorGrading();
        grading.Contrast.Override(contrast);
        grading.Vignette.Override(0.35f);
        var profile = new EffectProfile();
        foreach (
            var effect in (EffectSettings[])[new AmbientOcclusion(), new ScreenReflections(), new Bloom(), grading]
        )
        {
            // Occlusion, reflections and bloom are only switched on; of the four, just the grading
            // has further values set here.
            effect.Enabled.Override(true);
            profile.Set(effect);
        }
        return profile;
    }
}
