/*
 * Draws small scenes of quads to check two level tools: one that enables renderers by tag, and one
 * that bakes the ground into a texture. Square builds the quads for both tests, which then read
 * back Enabled flags or pixels.
 */
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class LevelToolTests : WindowedTest
{
    [Fact]
    public void TheTagPanelShowsOnlyTaggedObjectsAndCanRestoreAll()
    {
        var trees = new SceneObject("Trees") { Tag = "Trees" };
        MeshRenderer tree = Square(trees.Placement),
            hiddenTree = Square(trees.Placement),
            barn = Square(null);
        // Turned off before the panel ever runs, so it must stay off in both rounds: showing every
        // tag may not switch on what was hidden for another reason.
        hiddenTree.Enabled = false;
        var panel = new SceneObject("Panel").AddComponent<TagUtilities>();

        panel.ActiveTags = ["Trees"];
        panel.Process();
        Assert.Equal((true, false, false), (tree.Enabled, hiddenTree.Enabled, barn.Enabled));
        // With all tags active the barn, which has no parent tagged "Trees", has to come back.
        panel.ActiveTags = TagUtilities.GetTags();
        panel.Process();
        Assert.Equal((true, false, true), (tree.Enabled, hiddenTree.Enabled, barn.Enabled));
    }

    [Fact]
    public void TerrainBakingCapturesGroundColoursAndRestoresTheScreen()
    {
        Texture overlay = TerrainBaker.BakeOverlay(
            new Material("Game/Terrain/Mobile"),
            Square(null).Placement,
            8,
            null,
            null
        );
        Assert.All(overlay.Pixels, pixel => Assert.True(pixel.r > pixel.b)); // earth
        // A target left set after the bake would catch whatever is drawn next.
        Assert.Null(EngineLayer.Drawing.Target);
    }

    private static MeshRenderer Square(Placement? parent)
    {
        var square = new SceneObject("Square");
        square.Placement.SetParent(parent);
        square.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Quad;
        return square.AddComponent<MeshRenderer>();
    }
}
