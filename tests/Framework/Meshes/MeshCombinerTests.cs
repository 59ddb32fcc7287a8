/*
 * Checks that several renderers can be merged into one mesh with a shared texture atlas, and that
 * triangles can be put in order. The tests build squares with `Square`, combine them below
 * `parent` and read the combined mesh, materials and atlas back. A combined result belongs to its
 * context, whose `Destroy` takes effect once a frame has run.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class MeshCombinerTests : WindowedTest
{
    /// <summary>
    /// xUnit creates the class anew for each test, so no test sees another's children. C# runs
    /// field initialisers before the base constructor, so this object exists before the body of
    /// that constructor starts.
    /// </summary>
    private readonly Placement parent = new SceneObject("Parent").Placement;

    [Theory]
    [InlineData(3, 64)]
    [InlineData(5, 32)]
    public void EachSourceFindsItsOwnTextureInTheAtlas(int count, int atlasHeight)
    {
        // The red part tells the sources apart. The cast to a byte holds up to source 6, with 240.
        Color32 ColorOf(int i) => new((byte)(40 * i), 200, 10);
        Material MaterialOf(int i) => new("Standard") { MainTexture = new Texture(1, 1) { Pixels = [ColorOf(i)] } };
        MeshRenderer[] sources = [.. Enumerable.Range(0, count).Select(MaterialOf).Select(Square)];
        CombinedMeshContext context = MeshCombiner.Combine(parent, sources, ["_MainTex"], 64, 0f);

        // The sources have a material each but the same shader, so a single material must remain.
        Texture atlas = Assert.Single(context.CombinedRenderer.SharedMaterials)!.MainTexture!;
        Assert.Equal((64, atlasHeight), (atlas.Width, atlas.Height));
        // A square has four vertices and the squares keep the order of the sources, so chunk i
        // belongs to source i.
        foreach (
            var (i, corners) in context.CombinedRenderer.GetComponent<MeshHolder>()!.SharedMesh!.Uvs.Chunk(4).Index()
        )
        {
            Assert.Equal(4, corners.Distinct().Count()); // a coordinate of 1 has not wrapped to 0
            // The middle of the four corners is read, away from the borders with neighbouring
            // textures. Row times width plus column gives the pixel's place in the array.
            Vector2 middle = corners.Aggregate(Vector2.Add) / 4f;
            Assert.Equal(
                ColorOf(i),
                atlas.Pixels[(int)(middle.Y * atlas.Height) * atlas.Width + (int)(middle.X * atlas.Width)]
            );
        }

        context.Destroy();
        EngineLoop.Frame(0.0);
        // The variable still holds the texture object, so this relies on `Texture` comparing equal
        // to null once destroyed.
        Assert.True(atlas == null && parent.GetComponentInChildren<MeshHolder>() == null);
    }

    [Fact]
    public void CombinedMeshesGetOneTriangleListPerShader()
    {
        var paint = new Material("Game/Car/CarShader");
        MeshRenderer[] sources = [Square(paint), Square(new Material("Standard")), Square(paint)];
        sources[2].GetComponent<MeshHolder>()!.Mesh!.Colors = new Color32[4];
        // The outer squares stand at x = 0 and x = 9, hence the centre at 4.5. The parent is
        // raised to 5, yet the expected centre stays at height 0: merging must not move the
        // squares.
        sources[2].Placement.Position = new Vector3(9f, 0f, 0f);
        parent.Position = new Vector3(0f, 5f, 0f);

        // The null entry must be skipped. Sources 0 and 2 share `paint`, so two materials remain,
        // in the order in which they first occur.
        MeshRenderer combined = MeshCombiner.Combine(parent, [.. sources, null], ["_MainTex"], 64, 0f).CombinedRenderer;
        Assert.Equal([paint, sources[1].SharedMaterial], combined.SharedMaterials);
        Assert.All(combined.GetComponent<MeshHolder>()!.SharedMesh!.Colors.Take(8), color =>
            Assert.Equal((0, 0), (color.r, color.g))
        );
        Assert.Equal(new Vector3(4.5f, 0f, 0f), combined.Bounds.Center);
        Assert.DoesNotContain(sources, source => source.Enabled);
    }

    [Fact]
    public void OrderingPutsTheOutermostTrianglesFirst()
    {
        foreach (float z in (float[])[0f, -3f, 1f, 3f])
        {
            Placement square = Square(new Material("Standard")).Placement;
            square.SetParent(parent);
            square.Position = new Vector3(0f, 0f, z);
        }

        parent.SceneObject.AddComponent<CombineAndOrderUtility>().Combine(stripSource: true);
        Mesh mesh = Assert.Single(parent.GetComponentsInChildren<MeshHolder>()).SharedMesh!;
        // The distance from the middle falls from 3 to 0. `Distinct` reduces the vertices of a
        // square, which share one z, to a single entry.
        Assert.Equal([-3f, 3f, 1f, 0f], mesh.Triangles.Select(vertex => mesh.Positions[vertex].Z).Distinct());
    }

    /// <summary>
    /// The square gets no parent and no position, so a test that needs a layout has to place it.
    /// </summary>
    private static MeshRenderer Square(Material material)
    {
        var square = new SceneObject("Square");
        square.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Quad;
        var renderer = square.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material;
        return renderer;
    }
}
