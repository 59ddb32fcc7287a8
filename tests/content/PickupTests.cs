using System.Collections.Generic;
using System.Linq;
using FOZ.Content.Models;
using FOZ.Content.Trucks;
using Xunit;

namespace FOZ.UnitTests.Content;

public sealed class PickupTests
{
    private static readonly Dictionary<string, int> pieces = new() { ["Axle"] = 2, ["Suspension"] = 4, ["Wheel"] = 4, ["Tyre"] = 4, ["Canopy"] = 0 };

    [Fact]
    public void EveryPartIsClosedAtEveryDistance()
    {
        foreach (var (name, make) in PickupParts.Gear.Concat(PickupParts.Panels))
            for (int level = 0; level < ModelKit.Levels; level++)
                foreach (var shape in Shapes(make(new ModelKit(level))))
                {
                    var faults = MeshCheck.Find(Mesher.Build(shape, name).Mesh);
                    Assert.False(faults.Any, $"{name}, level {level}: {faults}");
                }
    }

    [Theory]
    [InlineData(0, 60_000, 120_000)]
    [InlineData(2, 4_000, 12_000)]
    public void TheWholeTruckKeepsToItsTriangles(int level, int least, int most)
    {
        int total = PickupParts.Gear.Concat(PickupParts.Panels).Sum(part =>
            pieces.GetValueOrDefault(part.Key, 1) * Shapes(part.Value(new ModelKit(level))).Sum(shape => Mesher.Build(shape, "").TriangleCount));
        Assert.InRange(total, least, most);
    }

    private static IEnumerable<Shape> Shapes(Part part) =>
        (part.Shape is null ? [] : new[] { part.Shape }).Concat(part.Children.SelectMany(Shapes));
}
