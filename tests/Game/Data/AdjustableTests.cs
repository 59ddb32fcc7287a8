/*
 * Checks the settings that a player can adjust on tyres, suspensions and chassis: how values snap
 * to steps, stay in range and are shown. Each test builds a part from a small info record and
 * works on it through IAdjustable. The unit system is shared by the whole process, so tests that
 * change it put the default back in a finally block.
 */
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class AdjustableTests : RecordTest
{
    private sealed record Systems(DistanceUnitSystem Distance, PowerUnitSystem Power, PressureUnitSystem Pressure)
        : IUnitsSettings;

    [Theory]
    [InlineData(0.3f, 0.25f)]
    [InlineData(0.375f, 0.5f)] // halfway goes to the even step
    [InlineData(0.125f, 0f)]
    [InlineData(7f, 1f)]
    public void ValuesSnapToSteps(float value, float expected)
    {
        var tyre = new TyreRearData(new TyreInfo { MaxPressure = 1f, PressureIncrement = 0.25f });
        // The value is divided into steps of 0.25 and then limited to the range. 0.375 is 1.5
        // steps, which rounds to 2 and gives 0.5, while 0.125 is half a step and rounds to 0.
        tyre.PressureAdjustable.SetValue(value);
        Assert.Equal(expected, tyre.TyrePressure);
    }

    [Fact]
    public void ValuesFromOldSavesAreShownInRange()
    {
        var info = new SuspensionInfo
        {
            FrontMinStiffness = 100f,
            FrontMaxStiffness = 200f,
            FrontStiffnessIncrement = 25f,
        };
        var suspension = new SuspensionFrontData(info) { SuspensionStiffness = 40f };
        IAdjustable setup = Assert.Single(suspension.GetAdjustables());
        // The stored 40 lies below the minimum of 100. It is shown as 100, but reading it does not
        // overwrite what was saved.
        Assert.Equal((100f, false, 40f), (setup.GetValue(), setup.CanDecrement, suspension.SuspensionStiffness));
        // The step starts from the shown value, so 100 becomes 125. Starting from the stored 40
        // would give 65.
        setup.IncrementValue();
        Assert.Equal(125f, suspension.SuspensionStiffness);
    }

    [Fact]
    public void OnlyAChassisWithBothMountsCanMoveItsEngine()
    {
        var rearOnly = new ChassisData(new ChassisInfo { Compatibility = Compatibility.Van });
        // Asks for the front mount, which this chassis lacks. It stays at the rear, but the two
        // distances are still taken over.
        rearOnly.SetupAdjustables(ChassisType.Front, 0.9f, 0.2f);
        Assert.Equal(
            (ChassisType.Rear, 0.9f, 0.2f),
            (rearOnly.ChassisOrientation, rearOnly.FrontSuspensionDistance, rearOnly.RearSuspensionDistance)
        );
        Assert.Equal(
            ["front_suspension_distance", "rear_suspension_distance"],
            rearOnly.GetAdjustables().Select(setup => setup.DescriptionKey.key)
        );

        var both = new ChassisData(new ChassisInfo());
        // The mount comes first in the list when both are possible. Front is its lowest value and
        // Rear the next one up.
        IAdjustable mount = both.GetAdjustables().First();
        Assert.Equal(
            (ChassisType.Front, false, true),
            (both.ChassisOrientation, mount.CanDecrement, mount.CanIncrement)
        );
        mount.IncrementValue();
        Assert.Equal(
            (ChassisType.Rear, "adjustments_rear_mounted"),
            (both.ChassisOrientation, mount.GetAdjustmentReadout().key)
        );
    }

    [Theory]
    [InlineData(PressureUnitSystem.Metric)]
    [InlineData(PressureUnitSystem.Imperial)]
    public void EachStepChangesTheReadout(PressureUnitSystem system)
    {
        Units.SetCulture(new Systems(default, default, system));
        try
        {
            var info = new SuspensionInfo
            {
                FrontMinStiffness = 36_000f,
                FrontMaxStiffness = 68_000f,
                FrontStiffnessIncrement = 2_000f,
            };
            IAdjustable setup = Assert.Single(new SuspensionFrontData(info).GetAdjustables());
            // Zero is out of range and becomes the minimum of 36,000. From there to 68,000 are 16
            // steps of 2,000, which makes 17 readouts with the first, and no two may look alike.
            setup.SetValue(0f);
            List<object> shown = [Number(setup)];
            for (; setup.CanIncrement; shown.Add(Number(setup)))
                setup.IncrementValue();
            Assert.Equal(17, shown.Distinct().Count());
        }
        finally
        {
            Units.SetCulture(new Systems(default, default, default));
        }
    }

    // Tyre pressures in kilopascals or pounds per square inch, heights in centimetres or inches.
    [Theory]
    [InlineData(false, 200200f, "201", 0.3026f, "30.5")]
    [InlineData(true, 215800f, "31.5", 0.3099f, "13")]
    public void ReadoutsAreRounded(
        bool isImperial,
        float pressure,
        string pressureText,
        float height,
        string heightText
    )
    {
        Units.SetCulture(
            new Systems(
                isImperial ? DistanceUnitSystem.Imperial : DistanceUnitSystem.Metric,
                default,
                isImperial ? PressureUnitSystem.Imperial : PressureUnitSystem.Metric
            )
        );
        try
        {
            // The high maxima here and below keep both values from being cut off at the top of
            // their range before they are shown.
            var tyre = new TyreFrontData(new TyreInfo { MaxPressure = 1e6f }) { TyrePressure = pressure };
            var chassis = new ChassisData(new ChassisInfo { MaxSuspensionDistance = 1f })
            {
                FrontSuspensionDistance = height,
            };
            // The culture is fixed because the expected texts have a decimal point, which other
            // cultures write as a comma.
            Cultures.In("en-US", () =>
            {
                Assert.Equal(pressureText, Number(tyre.PressureAdjustable));
                Assert.Equal(heightText, Number(chassis.FrontSuspensionDistAdjustable));
            });
        }
        finally
        {
            Units.SetCulture(new Systems(default, default, default));
        }
    }

    /// <summary>
    /// The readout holds a second language key as its first argument, and that key holds the number
    /// as its own first argument. A readout of another form makes the cast fail.
    /// </summary>
    private static object Number(IAdjustable setup) => ((LanguageKey)setup.GetAdjustmentReadout().args[0]).args[0];
}
