/*
 * Checks how a truck's decal list numbers its layers, copies its decals and compares them. xUnit
 * makes a new object for every test, so each one starts with flame, star and number on layers 0 to
 * 2.
 */
using System.Linq;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DecalDataTests : RecordTest
{
    private readonly DecalPlacement[] decals = ((string[])["flame", "star", "number"])
        .Select((name, i) => new DecalPlacement(new DecalInfo { Id = i, Source = name }))
        .ToArray();
    private readonly DecalCollectionData truck = new(7);

    public DecalDataTests()
    {
        foreach (DecalPlacement decal in decals)
            truck.Insert(truck.Decals.Count, decal);
    }

    [Fact]
    public void DecalLayersMatchTheirOrderInTheList()
    {
        // Only this move changes the list: flame and star swap. The next two push the last decal
        // up and the first one down, which must do nothing.
        truck.MoveDecalUp(0);
        truck.MoveDecalUp(2);
        truck.MoveDecalDown(0);
        Assert.Equal(["star", "flame", "number"], truck.Select(decal => decal.Info.Source));
        Assert.Equal([0, 1, 2], truck.Select(decal => decal.Layer));
        Assert.True(truck.Remove((DecalPlacement)decals[1].Clone())); // also one that was never turned
        Assert.Equal([0, 1], truck.Select(decal => decal.Layer));
    }

    [Fact]
    public void EditingAClonedDecalLeavesTheOriginalUnchanged()
    {
        var clone = (DecalCollectionData)truck.Clone();
        clone.Decals[0].Color = Color.Red;
        clone.MoveDecalUp(0);
        Assert.Equal((Color.White, 0), (decals[0].Color, decals[0].Layer));

        var edited = (DecalPlacement)decals[1].Clone();
        edited.DecalScale = 5f;
        // Remove goes by equality, so the new scale hides the decal from it, while
        // TryRemoveClonedDecal must still find the one it was cloned from.
        Assert.False(truck.Remove(edited));
        Assert.True(truck.TryRemoveClonedDecal(edited));
    }

    [Fact]
    public void DecalsWithNearlyEqualColoursAreEqual()
    {
        var other = (DecalPlacement)decals[0].Clone();
        // A red value 0.05 lower is within the tolerance and the alpha doesn't count, but 0.2
        // lower is a different colour.
        other.Color = new Color(0.95f, 1f, 1f, 0f);
        Assert.Equal(decals[0], other);
        other.Color = new Color(0.8f, 1f, 1f);
        Assert.NotEqual(decals[0], other);
        Assert.False(decals[0].Equals(other));
    }
}
