using System.Linq;
using FOZ.Content.Levels;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SoilTests
{
    /// <summary>Elsewhere water is clear enough to foam white, whatever lies in its shallows.</summary>
    [Fact]
    public void OnlyTheFloodedFarmlandSplashesBrown() =>
        Assert.Equal(
            ["Riverbend"],
            AllVenues
                .List.Where(venue => venue.Soil.Foam is var foam && foam.r > foam.b * 1.1f)
                .Select(venue => venue.Name)
        );
}
