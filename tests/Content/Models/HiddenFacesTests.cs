using System.Linq;
using EngineLayer;
using FOZ.Content.Models;
using Xunit;

namespace FOZ.UnitTests;

public sealed class HiddenFacesTests
{
    private static readonly Finish steel = new("Gear", 0);

    [Fact]
    public void OnlyBuriedFacesAreRemoved()
    {
        var kit = new ModelKit(1);
        // A peg stands in a block, and a core lies in it unseen.
        Shape shape = kit.Box(1f, 1f, 1f, steel)
            .Join(kit.Box(0.2f, 0.2f, 1f, steel).Move(0f, 0f, 0.6f), kit.Box(0.5f, 0.5f, 0.5f, steel));
        Mesh whole = Mesher.Build(shape, "block").Mesh,
            rest = HiddenFaces.Without(whole);
        Assert.Equal(12 + 10, rest.Triangles.Length / 3);
        Assert.Equal(whole.Bounds, rest.Bounds);
        Assert.Equal(rest.VertexCount, rest.Triangles.Distinct().Count());
        Assert.Contains(rest.Positions, position => position.Z > 1f); // the free end of the peg
    }
}
