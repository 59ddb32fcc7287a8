/*
 * Works the truck setup screen through its buttons and checks both the text shown and the values
 * stored on the truck. The test runs the seven settings through their whole range and back to
 * their defaults, then moves six of them by different amounts, compares the truck, and reopens the
 * screen on it. Turn presses a button and returns the resulting text; Open starts a new adjustment
 * phase and returns its screen.
 */
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SetupTests : GarageTest
{
    [Fact]
    public void EachSetupSettingStaysInRangeAndChangesItsOwnValue()
    {
        Truck truck = OwnTruck();
        VehicleTruck vehicle = Park(truck);
        var screen = Open(truck, vehicle);
        // The collection expression runs the query at once, so all seven settings are back at
        // their defaults before the changes further down start from there.
        string[] ranges =
        [
            .. Enumerable
                .Range(0, 7)
                .Select(setting =>
                {
                    GoTo(screen.Scroll, setting);
                    // 99 is only a cap, as Turn stops once the button goes dead at the end of the
                    // range. One step back from either end shows the step size, such as 30 cm to
                    // 35 cm.
                    string least = Turn(screen.decrementButton, 99),
                        more = Turn(screen.incrementButton, 1),
                        most = Turn(screen.incrementButton, 99),
                        less = Turn(screen.decrementButton, 1),
                        usual = Turn(screen.defaultButton, 1);
                    return $"{screen.settingName.Text}: {least}, {more} to {less}, {most}; usually {usual}";
                }),
        ];
        Assert.Equal(
            """
            Engine position: Front, Rear to Front, Rear; usually Front
            Front ride height: 30 cm, 35 cm to 65 cm, 70 cm; usually 55 cm
            Rear ride height: 30 cm, 35 cm to 65 cm, 70 cm; usually 55 cm
            Front stiffness: 38 kPa, 40 kPa to 62 kPa, 64 kPa; usually 48 kPa
            Rear stiffness: 75 kPa, 80 kPa to 115 kPa, 120 kPa; usually 95 kPa
            Front tyre pressure: 55 kPa, 60 kPa to 165 kPa, 170 kPa; usually 110 kPa
            Rear tyre pressure: 55 kPa, 60 kPa to 165 kPa, 170 kPa; usually 110 kPa
            """,
            string.Join('\n', ranges)
        );

        // Changes each setting by another amount, the last one not at all.
        foreach (var (setting, steps) in ((int, int)[])[(0, 1), (1, -2), (2, 3), (3, 4), (4, -4), (5, -3)])
        {
            GoTo(screen.Scroll, setting);
            Turn(steps > 0 ? screen.incrementButton : screen.decrementButton, int.Abs(steps));
        }

        // Each value is the default plus steps times step size: front ride height 55 - 2 × 5 = 45
        // cm, front stiffness 48 + 4 × 2 = 56 kPa.
        Assert.Equal(
            (ChassisType.Rear, 45, 70, 56, 75, 95, 110),
            (
                truck.Chassis!.ChassisOrientation,
                Whole(truck.Chassis.FrontSuspensionDistance * 100f),
                Whole(truck.Chassis.RearSuspensionDistance * 100f),
                Whole(truck.FrontSuspension!.SuspensionStiffness / 1000f),
                Whole(truck.RearSuspension!.SuspensionStiffness / 1000f),
                Whole(truck.FrontTyres!.TyrePressure / 1000f),
                Whole(truck.RearTyres!.TyrePressure / 1000f)
            )
        );
        Assert.Equal("OnPartAdjusted tyre_01", Told[^1]);
        Press(screen.BackButton);
        RunUntil(() => Ends.Count == 1);

        screen = Open(truck, vehicle);
        Assert.Equal("Back; More; Less; Default; Setup; Front tyre pressure; [Minus]; 95 kPa; [Plus]", Read(screen)); // where the player was
        // Four steps down from 95 kPa reached the least value, 75, so minus is off here; the rear
        // ride height below is at its most, so plus is off.
        GoTo(screen.Scroll, 4);
        Assert.Equal("Back; More; Less; Default; Setup; Rear stiffness; ([Minus]); 75 kPa; [Plus]", Read(screen));
        GoTo(screen.Scroll, 2);
        Assert.Equal("Back; More; Less; Default; Setup; Rear ride height; [Minus]; 70 cm; ([Plus])", Read(screen));

        string Turn(UiButton button, int most)
        {
            for (int press = 0; press < most && button.IsInteractable; press++)
                Press(button);
            return screen.adjustmentText.Text;
        }
    }

    private AdjustableMenuUI Open(Truck truck, VehicleTruck vehicle)
    {
        _ = new GarageAdjustments(truck, vehicle, null, Globals, Nobody<GarageAdjustments.IListener>(), this);
        Pass();
        return Screen<AdjustableMenuUI>();
    }

    /// <summary>
    /// A bare cast would cut 44.99999 down to 44, so the scaled float is rounded first.
    /// </summary>
    private static int Whole(float value) => (int)float.Round(value);
}
