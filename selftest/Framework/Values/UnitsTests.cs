/*
 * Checks how power, distance and pressure split into major, median and minor parts under metric
 * and imperial settings. Each test hands a quantity and its expected parts to Splits, which sets
 * the unit culture, then asks for all three parts, the lower two and the upper two. The culture is
 * static, so TearDown resets it after each test.
 */
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("UnitsTests", 0, TestDomain.Editor)]
public sealed class UnitsTests
{
    /// <summary>
    /// A fixed set of System values, not a snapshot of the settings that were in force.
    /// </summary>
    private readonly Units.UnitSettings before = new()
    {
        distance = Units.Distance.System,
        power = Units.Power.System,
        pressure = Units.Pressure.System,
    };

    [TearDown]
    private void TearDown() => Units.SetCulture(before);

    /// <summary>
    /// 1234.5 W splits by thousands into 0, 1 and 234; the half watt does not appear. The median
    /// stays 1 without a major part because that part is zero.
    /// </summary>
    [Test]
    private void MetricPower() =>
        Splits<MetricSettings>(
            Units.Power.FromWatts(1234.5f),
            (0, 1, 234),
            1,
            "1234.5 equates to {0}kw {1}w and {2}mw",
            "1234.5 equates to {0}w and {1}mw",
            "1234.5 equates to {0}kw and {1}w"
        );

    /// <summary>
    /// 1234.5 W divided by about 745.7 is roughly 1.655 hp: one whole horsepower and 655
    /// thousandths.
    /// </summary>
    [Test]
    private void ImperialPower() =>
        Splits<ImperialSettings>(
            Units.Power.FromWatts(1234.5f),
            (0, 1, 655),
            1,
            "1234.5w equates to {0}khp {1}hp and {2}mhp",
            "1234.5w equates to {0}hp and {1}mhp",
            "1234.5w equates to {0}khp and {1}hp"
        );

    /// <summary>
    /// 1234.5 m is 1 km, 234 m and 50 cm. Without kilometres the median takes them in and becomes
    /// 1234.
    /// </summary>
    [Test]
    private void MetricDistance() =>
        Splits<MetricSettings>(
            Units.Distance.FromMeters(1234.5f),
            (1, 234, 50),
            1234,
            "1234.5 equates to {0}km, {1}m and {2}cm",
            "1234.5 equates to {0}m and {1}cm",
            "1234.5 equates to {0}km and {1}m"
        );

    [Test]
    private void MetricDistanceCM()
    {
        var distance = Units.Distance.FromCentimeters(123.4f);
        // 123.4 cm gives 1 m and 23 cm.
        Splits<MetricSettings>(distance, (0, 1, 23), 1);
        // The same length is about 48.6 inches, so 4 feet and 0 inches: the rest of 0.6 is cut
        // off, not rounded up.
        Splits<ImperialSettings>(distance, (0, 4, 0), 4);
    }

    /// <summary>
    /// 12345.6 m is about 40503.9 feet. Seven miles take 36960 of them, which leaves 3543 feet and
    /// 11 whole inches.
    /// </summary>
    [Test]
    private void ImperialDistance() =>
        Splits<ImperialSettings>(Units.Distance.FromMeters(12345.6f), (7, 3543, 11), 40503);

    /// <summary>
    /// 12345.6 Pa is 12 kPa and 345 Pa, too little for a megapascal.
    /// </summary>
    [Test]
    private void MetricPressure() =>
        Splits<MetricSettings>(
            Units.Pressure.FromPascal(12345.6f),
            (0, 12, 345),
            12,
            "12345.6 equates to {0}mpa, {1}kpa and {2}p",
            "12345.6 equates to {0}kpa and {1}p",
            "12345.6 equates to {0}mpa and {1}kpa"
        );

    /// <summary>
    /// 12345679 Pa is about 1790.59 psi: one thousand, 790 over, and a rest of 0.59 that makes 9
    /// whole sixteenths.
    /// </summary>
    [Test]
    private void ImperialPressure() =>
        Splits<ImperialSettings>(Units.Pressure.FromPascal(12345679f), (1, 790, 9), 1790);

    /// <param name="allMedian">The median part when no major part is split off.</param>
    private static void Splits<T>(
        IUnit quantity,
        (int Major, int Median, int Minor) parts,
        int allMedian,
        params string[] lines
    )
        where T : struct, IUnitsSettings
    {
        // The default value is enough because the settings structs return constants. The quantity
        // already exists at this point, so the unit system has to take effect when it is split.
        Units.SetCulture(default(T));
        quantity.MinorMedianMajor(out int minor, out int median, out int major);
        Check([major, median, minor], [parts.Major, parts.Median, parts.Minor], 0);
        // With no major part to go to, its amount is folded into the median, hence allMedian; the
        // minor part is unchanged.
        quantity.MinorMedian(out minor, out median);
        Check([median, minor], [allMedian, parts.Minor], 1);
        // Leaves out the minor part without rounding the median up.
        quantity.MedianMajor(out median, out major);
        Check([major, median], [parts.Major, parts.Median], 2);

        // The line number picks the log text for the split: 0 for all parts, 1 for the lower two,
        // 2 for the upper two. Callers pass either three texts or none, and with none nothing is
        // logged.
        void Check(object[] split, object[] expected, int line)
        {
            if (lines.Length > 0)
                EngineLog.Log(lines[line].Format(split));
            split.Should().Equal(expected);
        }
    }

    /// <summary>
    /// Must keep working as a default value, since Splits never runs a constructor; the same holds
    /// for the imperial one.
    /// </summary>
    private readonly struct MetricSettings : IUnitsSettings
    {
        public DistanceUnitSystem Distance => DistanceUnitSystem.Metric;
        public PowerUnitSystem Power => PowerUnitSystem.Metric;
        public PressureUnitSystem Pressure => PressureUnitSystem.Metric;
    }

    private readonly struct ImperialSettings : IUnitsSettings
    {
        public DistanceUnitSystem Distance => DistanceUnitSystem.Imperial;
        public PowerUnitSystem Power => PowerUnitSystem.Imperial;
        public PressureUnitSystem Pressure => PressureUnitSystem.Imperial;
    }
}
