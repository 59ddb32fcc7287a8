/*
 * Measures decals in two ways. Run times Project, which draws two projectors over a grid of
 * panels, and Bake, which draws a mesh into small textures again and again; both share one engine
 * session. RunWholeTruck instead builds a real truck and bakes a full collection of decals through
 * the game's own DecalUtility, first with whole panels and then with tiny ones. All times come
 * from Measure.BestCalls in seconds and are turned into milliseconds for the figures.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content;
using FOZ.Tests;

namespace FOZ.Benchmarks;

/// <summary>
/// Decals on the 40 meshes of a truck: two projected onto all of them while they are being moved, then baking, where a
/// pass can't be divided and so has to fit into the slice of a frame.
/// </summary>
internal static class Decals
{
    private const int Meshes = 40,
        BakePasses = 2000,
        MostDecals = 1000;

    public static IEnumerable<Figure> Run()
    {
        var (live, bake) = Measure.InEngine(() => (Project(), Bake()), draws: true);
        yield return new Figure("decal-live", live * 1000, "ms") { Budget = 0.5 };
        // Bake's time covers all its passes, so 4 s would come out as 4 * 1000 / 2000 = 2 ms for
        // one pass.
        yield return new Figure("decal-bake-pass", bake * 1000 / BakePasses, "ms/pass") { Budget = 4 };
    }

    /// <summary>
    /// Bakes all the decals that a truck may have, of every picture, on both its sides. A software driver works through
    /// vertices during the call, so the figure is taken with one triangle left of each panel; the other figure is that
    /// with the whole panels.
    /// </summary>
    public static IEnumerable<Figure> RunWholeTruck() =>
        [
            Measure.InEngine(
                static () =>
                {
                    GameStartUp.Run();
                    ProvingGround.Make();
                    VehicleTruck truck = TestTrucks.Make(
                        TestTrucks.Middling(),
                        Vector3.Zero,
                        options: VehicleOptions.Display
                    );
                    MeshHolder[] panels = truck.GetTruckBodyMeshFilters();
                    DecalInfo[] pictures =
                    [
                        .. Info.ByType<DecalInfo>().Where(static decal => !decal.IsCustomizableDecal),
                    ];
                    // The pictures take turns by remainder, so the number of decals stays the same
                    // however many pictures there are. At least one picture must exist, or the
                    // remainder divides by zero.
                    var decals = new DecalCollectionData(
                        0,
                        [.. Enumerable.Range(0, MostDecals).Select(i => SideDecal(pictures[i % pictures.Length], i))]
                    );
                    RenderTexture texture = DecalUtility.CreateTexture(1024, "Benchmark");

                    // Has to run before the loop below, which swaps the meshes that BakeAll reads
                    // through the panels.
                    double whole = BakeAll();
                    foreach (MeshHolder panel in panels)
                    {
                        Mesh mesh = panel.SharedMesh!;
                        // A new mesh takes the panel's place, so the loaded one keeps its
                        // vertices. The ranges need at least three vertices in each array and
                        // throw otherwise.
                        var stub = new Mesh
                        {
                            Positions = mesh.Positions[..3],
                            Normals = mesh.Normals[..3],
                            Uvs = mesh.Uvs[..3],
                            Triangles = [0, 1, 2],
                        };
                        stub.Bounds = mesh.Bounds; // so that the same decals reach it
                        panel.SharedMesh = stub;
                    }

                    return new Figure("decal-bake", BakeAll(), "ms") { Budget = 1000, Other = whole };

                    double BakeAll() =>
                        1000
                        * Measure.BestCalls(
                            () =>
                                DecalUtility.BuildTexture(
                                    truck.DecalAnchor,
                                    decals,
                                    truck.DecalNormalMap,
                                    panels,
                                    texture
                                ),
                            runs: 2
                        );
                },
                draws: true
            ),
        ];

    /// <summary>
    /// Spreads decals over the side by two remainders: height runs from -0.3 to 0.3 in 7 steps,
    /// length from -2 to 2 in 41. Number 10 gets height 0 and length -1. As 7 and 41 share no
    /// factor, a position comes back only after 287 decals. Camera and projector share one
    /// rotation, looking along negative X from 5 out.
    /// </summary>
    private static DecalPlacement SideDecal(DecalInfo picture, int number)
    {
        Quaternion view = Rotations.Look(-Vector3.UnitX);
        return new DecalPlacement(picture)
        {
            LocalCameraPosition = new Vector3(5f, number % 7 * 0.1f - 0.3f, number % 41 * 0.1f - 2f),
            LocalCameraRotation = view,
            LocalProjectorRotation = view,
            DecalScale = 0.3f,
            IsMirrored = true,
        };
    }

    private static double Project()
    {
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        var paint = new Material("Standard");
        for (int i = 0; i < Meshes; i++)
        {
            var panel = new SceneObject("Panel");
            // Lays the panels out in 5 rows of 8, with x from -4 to 3 and y from -2 to 2. A depth
            // of 30 lies within the projectors' far distance of 100.
            panel.Placement.Position = new Vector3(i % 8 - 4f, i / 8 - 2f, 30f);
            panel.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Quad;
            panel.AddComponent<MeshRenderer>().SharedMaterial = paint;
        }
        var projectors = new Projector[2];
        for (int i = 0; i < projectors.Length; i++)
        {
            projectors[i] = new SceneObject("Decal").AddComponent<Projector>();
            projectors[i].Far = 100f;
            projectors[i].HalfHeight = 10f;
            projectors[i].Material = MakeDecal();
        }
        EngineLoop.Frame(0.01); // makes the camera's view and compiles
        var features = ShaderFeatures.For(0, ShadowKind.Off, ShaderFeatures.WritesScreenColors);
        // Only the projectors' draw calls are timed; setting up the scene and the frame above stay
        // outside.
        return Measure.BestCalls(() =>
        {
            foreach (var projector in projectors)
                projector.Draw(camera.View, LayerTable.AllLayers, features);
        });
    }

    private static double Bake()
    {
        var decal = MakeDecal();
        decal.Keywords.Set("RENDER_TEXTURE", true);
        var panel = Terrain.Make(squares: 20);
        // Drawing goes by these coordinates, so they must cover the texture: x or z of -10 becomes
        // 0, the middle 0.5, and 10 becomes 1.
        panel.Uvs = Array.ConvertAll(panel.Positions, point => new Vector2(point.X, point.Z) / 20f + new Vector2(0.5f));
        var skins = new RenderTexture[Meshes];
        for (int i = 0; i < Meshes; i++)
            skins[i] = new RenderTexture(64, 64);
        return Measure.BestCalls(
            () =>
            {
                // Each pass changes to the next texture, so the cost of switching targets is part
                // of the figure. 2000 passes visit each of the 40 textures 50 times.
                for (int pass = 0; pass < BakePasses; pass++)
                    using (Drawing.Into(skins[pass % Meshes]))
                        Drawing.MeshByUv(panel, Matrix4x4.Identity, decal);
            },
            runs: 3
        );
    }

    private static Material MakeDecal()
    {
        var decal = new Material("Game/Projector/Decal");
        decal.Values.SetTexture("_DecalMap", new Texture(64, 64));
        return decal;
    }
}
