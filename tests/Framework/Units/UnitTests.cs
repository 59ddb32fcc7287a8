/*
 * Checks how distances, powers and pressures are converted and split into units under the metric
 * and imperial systems. Each test sets the systems through a small settings record, then reads the
 * quantities back.
 */
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class UnitTests : ScreenTest
{
    private const int Metric = 0,
        Imperial = 1;

    /// <summary>
    /// Fractions are cut off at each step. In imperial units 12345.6 m is 7 miles and 3543.94 feet,
    /// and the rest of 0.94 feet gives 11 inches. Power and pressure have no third unit, so their
    /// major part is 0.
    /// </summary>
    [Theory]
    [InlineData(Metric, "distance", 12345.6f, 12, 345, 59)]
    [InlineData(Imperial, "distance", 12345.6f, 7, 3543, 11)]
    [InlineData(Imperial, "distance", 1609.34f, 0, 5279, 11)] // a hair less than a mile is cut off, not rounded
    [InlineData(Metric, "power", 12345.6f, 0, 12, 345)]
    [InlineData(Imperial, "power", 12345.6f, 0, 16, 555)]
    [InlineData(Imperial, "pressure", 200000f, 0, 29, 0)]
    public void AQuantitySplitsIntoWholeUnits(int system, string kind, float amount, int major, int median, int minor)
    {
        Units.SetCulture(new Systems(system, system, system));
        IUnit quantity = kind switch
        {
            "distance" => Units.Distance.FromMeters(amount),
            "power" => Units.Power.FromWatts(amount),
            _ => Units.Pressure.FromPascal(amount),
        };
        // The results come smallest first, the reverse of the order in the test data.
        quantity.MinorMedianMajor(out int smallest, out int middle, out int largest);
        Assert.Equal((major, median, minor), (largest, middle, smallest));
        quantity.MedianMajor(out middle, out largest);
        Assert.Equal((major, median), (largest, middle));
    }

    [Fact]
    public void EachQuantityHasItsOwnUnitSystemAndIgnoresUnknownOnes()
    {
        var distance = Units.Distance.FromMeters(1000f);
        var power = Units.Power.FromKilowatts(100f);
        // Set after the quantities were made: they are converted when read, not when created.
        Units.SetCulture(new Systems(Metric, Imperial, Metric));
        Assert.Equal(1000f, distance.Median);
        Assert.Equal(134.1f, power.Median, 0.1f);
        // No power system has the number 2, so power stays with horsepower.
        Units.SetCulture(new Systems(Metric, 2, Metric));
        Assert.Equal("hp", Language.GetTranslation(power.MedianName.Short));
        // Each figure is the whole amount in that unit, not a share of it.
        Assert.Equal("1km | 1000m | 100000cm", distance.ToString());
    }

    /// <summary>
    /// The interface is implemented explicitly because its members share the names of the integers
    /// but have enum types. The casts are unchecked, which lets a test pass an undefined system.
    /// </summary>
    private sealed record Systems(int Distance, int Power, int Pressure) : IUnitsSettings
    {
        DistanceUnitSystem IUnitsSettings.Distance => (DistanceUnitSystem)Distance;
        PowerUnitSystem IUnitsSettings.Power => (PowerUnitSystem)Power;
        PressureUnitSystem IUnitsSettings.Pressure => (PressureUnitSystem)Pressure;
    }
}
