/*
 * Measures how three test trucks drive and turns each result into a named figure, some with a
 * budget. Run starts an engine, boots the game in it and passes each truck to Of, which asks
 * Handling for one manoeuvre after another and yields a row for each result. Of is lazy, so a
 * manoeuvre is driven only when its row is asked for; Run therefore gathers the rows while the
 * engine is still up. The optional arguments of Of hold the limits that differ between the trucks.
 */
using System.Collections.Generic;
using System.Linq;
using FOZ.Content;
using FOZ.Tests;

namespace FOZ.Benchmarks;

/// <summary>How a starting, a middling and a pro truck drive. Courses are laid out by these figures.</summary>
internal static class HandlingFigures
{
    /// <summary>
    /// Handling takes and gives speeds in metres a second, while names and rows use km/h: 20 m/s is
    /// 72 km/h.
    /// </summary>
    private const float ToKilometresAnHour = 3.6f;

    public static IEnumerable<Figure> Run() =>
        Measure.InEngine<List<Figure>>(() =>
        {
            GameStartUp.Run();
            // The spreads drive every manoeuvre here, before InEngine stops the engine. Handing
            // back the iterators themselves would drive the trucks after the engine had gone.
            return
            [
                .. Of(TestTrucks.Starter(), "starter", quarterMile: 21),
                .. Of(TestTrucks.Middling(), "middling"),
                .. Of(TestTrucks.Pro(), "pro", quarterMile: 15, toHundred: 4.5, wheelie: 3),
            ];
        });

    /// <summary>
    /// A limit left at null leaves that row without a budget, so the row is still reported for this
    /// truck.
    /// </summary>
    private static IEnumerable<Figure> Of(
        Truck truck,
        string name,
        double? quarterMile = null,
        double? toHundred = null,
        double? wheelie = null
    )
    {
        // The truck's name goes last, so "quarter-mile" for the starter becomes
        // "quarter-mile-starter".
        Figure Row(string what, float value, string unit) => new($"{what}-{name}", value, unit);

        var sprint = Handling.QuarterMileOf(truck);
        yield return Row("quarter-mile", sprint.Seconds, "s") with
        {
            Budget = quarterMile,
        };
        yield return Row("quarter-mile-speed", sprint.EndSpeed * ToKilometresAnHour, "km/h");
        yield return Row("unused-gears", sprint.UnusedGears, "gears") with
        {
            Budget = 0,
        };
        yield return Row("to-50", sprint.SecondsToFifty, "s");
        // Without a time to a hundred the value is NaN, and the row is left out. A truck with a
        // budget for it keeps the row even then, so that a missed limit does not vanish from the
        // list.
        if (!float.IsNaN(sprint.SecondsToHundred) || toHundred is not null)
            yield return Row("to-100", sprint.SecondsToHundred, "s") with
            {
                Budget = toHundred,
            };
        yield return Row("reverse", Handling.ReverseSpeed(truck) * ToKilometresAnHour, "km/h");
        yield return Row("stop-from-72", Handling.StoppingDistance(truck, 20f), "m");
        yield return Row("turn-under-braking", Handling.TurnUnderBraking(truck), "degrees") with
        {
            Budget = 5,
            MoreIsBetter = true,
        };
        // The speeds are in km/h, as in the row's name, and are divided for Handling: 35 km/h is
        // about 9.7 m/s.
        foreach (int speed in (int[])[15, 35, 55, 70])
            yield return Row($"circle-at-{speed}", Handling.TurningRadius(truck, speed / ToKilometresAnHour), "m");

        foreach (var (pedal, throttle) in ((string, float)[])[("third", 1f / 3f), ("full", 1f)])
        {
            var donut = Handling.DonutOf(truck, throttle);
            yield return Row($"donut-{pedal}-throttle", donut.YawRate, "degrees/s");
            yield return Row($"donut-{pedal}-throttle-slide", donut.Slide, "degrees");
            yield return Row($"donut-{pedal}-throttle-caught", donut.SecondsToCatch, "s") with
            {
                Budget = 2,
            };
        }
        yield return Row("handbrake-slide", Handling.HandbrakeTurn(truck).Slide, "degrees") with
        {
            Budget = 15,
            MoreIsBetter = true,
        };
        yield return Row("wheelie", Handling.WheelieSeconds(truck, bumpHeight: 0f), "s") with
        {
            Budget = wheelie,
            MoreIsBetter = true,
        };
        yield return Row("wheelie-after-bump", Handling.WheelieSeconds(truck, bumpHeight: 0.7f), "s") with
        {
            Budget = 3,
            MoreIsBetter = true,
        };

        foreach (int speed in (int[])[45, 60, 80])
        {
            var jump = Handling.JumpOf(truck, speed / ToKilometresAnHour);
            yield return Row($"jump-at-{speed}", jump.Length, "m");
            yield return Row($"landing-gain-at-{speed}", jump.SpeedGained, "m/s") with
            {
                Budget = 1.2,
            };
            yield return Row($"landing-settled-at-{speed}", jump.SecondsToSettle, "s") with
            {
                Budget = 3,
            };
        }
        // Tries five speeds and counts the landings, so the figure is a whole number from 0 to 5.
        int flips = ((float[])[12f, 14f, 16f, 18f, 20f]).Count(speed => Handling.LandsBackflip(truck, speed));
        // Only a truck that has a wheelie budget must land flips, at least 3 of the 5; of the
        // three trucks that is the pro.
        yield return Row("backflips-landed-of-5", flips, "flips") with
        {
            Budget = wheelie is null ? null : 3,
            MoreIsBetter = true,
        };
        // The same obstacle routine serves both rows: here lower with almost upright sides, below
        // higher with sides of 40 degrees.
        yield return Row("over-kerb", Handling.SecondsOverScrapCar(truck, height: 0.6f, sideDegrees: 89f), "s") with
        {
            Budget = 10,
        };
        yield return Row(
            "over-scrap-car",
            Handling.SecondsOverScrapCar(truck, height: 0.9f, sideDegrees: 40f),
            "s"
        ) with
        {
            Budget = 10,
        };
        var pond = Handling.InPond(truck);
        var mud = Handling.InMud(truck);
        yield return Row("pond", pond.Speed * ToKilometresAnHour, "km/h");
        // Washed and Stuck are shares, so 0.25 is written as 25 %.
        yield return Row("pond-washes", pond.Washed * 100f, "%");
        yield return Row("mud", mud.Speed * ToKilometresAnHour, "km/h");
        yield return Row("mud-sticks", mud.Stuck * 100f, "%");
    }
}
