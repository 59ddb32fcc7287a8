/*
 * Tests how tricks are recognised, shown, scored and chained into combos, with a posed truck in
 * place of a driven one. The constructor ties a PosedTruck, a TricksMultiplier and a ComboLog
 * together; a test then sets the truck's state, lets the engine advance, and reads the log for the
 * order of events and combo.Total for the points. Points reach the total only when a combo is
 * banked, either by enough quiet driving or by combo.End, so each check of the total must come
 * after one of these.
 */
using System;
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TrickTests : GameTest
{
    /// <summary>
    /// Matches a whole or decimal number without its sign or unit, so that texts can be compared
    /// apart from their figures.
    /// </summary>
    private static readonly Regex number = new(@"\d+(\.\d+)?");

    private readonly PosedTruck truck;
    private readonly ComboLog log = [];
    private readonly TricksMultiplier combo;

    /// <summary>
    /// The tricks, what the display says in the end, the points, the seconds, and the drive that leads to them. Unless
    /// told otherwise, the truck drives ahead at 8 metres a second. A second time gives the same again, but less where it
    /// is enough to hold a key.
    /// </summary>
    public static TheoryData<string, string, int, float, Action<PosedTruck>> Drives =>
        new()
        {
            { "Wheelie x1", "Wheelie 4.1m", 1010, 0.8f, truck => truck.Pose("23", noseUp: 30f) },
            { "", "", 0, 0.5f, truck => truck.Pose("23", noseUp: 30f) }, // not far enough
            { "", "", 0, 2f, truck => truck.Pose("23", noseUp: 15f) },
            {
                "",
                "",
                0,
                2f,
                truck =>
                {
                    // A nose at 30 degrees on a slope of 25 is only 5 degrees off the ground, less
                    // than the 15 that already fail on the flat.
                    truck.Pose("23", noseUp: 30f);
                    truck.Slope = 25f;
                }
            }, // only climbing a hill
            {
                "",
                "",
                0,
                2f,
                truck =>
                {
                    // The stamp time must be there while all four wheels are still down, so the
                    // engine takes a few steps before the nose goes up.
                    truck.StampTime = 2f;
                    EngineLoop.Advance(0.1f);
                    truck.Pose("23", noseUp: 30f);
                }
            }, // the engine's doing
            {
                "",
                "",
                0,
                2f,
                truck => // the player stamped for an earlier one, and only holds the throttle now
                {
                    // This wheelie is too short to count. The stamp comes after it, with the
                    // wheels down again, and so belongs to the next one.
                    truck.Pose("23", noseUp: 30f);
                    EngineLoop.Advance(0.1f);
                    truck.Pose("0123");
                    truck.StampTime = 2f;
                    EngineLoop.Advance(0.1f);
                    truck.Pose("23", noseUp: 30f);
                }
            },
            {
                "",
                "",
                0,
                2f,
                truck =>
                {
                    truck.Pose("23", noseUp: 30f);
                    // Both front wheels are gone, so resting on the rear wheels alone is no feat.
                    truck.Lost = "01";
                }
            }, // its nose drags along the ground
            { "Mono x1", "Nose wheelie 30.1m", 685, 4f, truck => truck.Pose("01", noseUp: -10f) },
            {
                "Mono x1",
                "Nose wheelie 30.1m",
                685,
                4f,
                truck =>
                {
                    // With its neighbour lost, a single front wheel is enough, for the same
                    // distance and points as with both.
                    truck.Pose("1", noseUp: -10f);
                    truck.Lost = "0";
                }
            },
            {
                "Mono x1",
                "Nose wheelie 30.1m",
                685,
                4f,
                truck =>
                {
                    truck.Pose("0", noseUp: -10f);
                    truck.Lost = "1";
                }
            },
            { "", "", 0, 2f, truck => truck.Pose("01", noseUp: -3f) },
            {
                "Mono x1",
                "Nose wheelie 30.1m",
                685,
                4f,
                truck => // bouncing down a hill doesn't count yet
                {
                    // On a slope of 15, a nose 18 degrees down is only 3 degrees beyond the
                    // ground, which fails on the flat too. At 25 it is 10 degrees beyond, as in
                    // the plain nose wheelie, so the distance starts from there and comes to the
                    // same 30.1 metres.
                    truck.Slope = 15f;
                    truck.Pose("01", noseUp: -18f);
                    EngineLoop.Advance(1f);
                    truck.Pose("01", noseUp: -25f);
                }
            },
            { "Side x1", "Two wheels 27.1m", 666, 4f, truck => truck.Pose("03", roll: 12f) },
            { "Side x1", "Two wheels 27.1m", 666, 4f, truck => truck.Pose("12", roll: -12f) },
            { "", "", 0, 2f, truck => truck.Pose("12", roll: -7f) },
            { "Sky Wheelie x1", "Sky wheelie 5.9m", 1052, 1f, truck => truck.Pose("", noseUp: 60f) },
            { "Air x1", "Big air 15.9m", 7222, 2f, truck => truck.Pose("") }, // a flight need not rise
            { "Drift x1", "Drift 32.7m", 699, 5f, truck => truck.Slip = 3f },
            { "Drift x1", "Drift 32.7m", 699, 5f, truck => truck.Slip = -3f },
            {
                "",
                "",
                0,
                2f,
                truck =>
                {
                    // The same slip pays at 8 metres a second; here only the speed is too low.
                    truck.Slip = 3f;
                    truck.Velocity = Vector3.UnitZ * 6f;
                }
            },
            { "Donut x1", "Donut 425°", 665, 2.5f, truck => truck.Spin = Vector3.UnitY * 3f },
            { "Donut x1", "Donut 425°", 665, 2.5f, truck => truck.Spin = Vector3.UnitY * -3f },
            { "Donut x1, fading", "Donut 3595°", 1624, 24f, truck => truck.Spin = Vector3.UnitY * 3f }, // going on in circles pays no more
            { "", "", 0, 2f, truck => truck.Spin = Vector3.UnitY }, // an ordinary bend
            {
                "Sky Wheelie x1, Backflip x2",
                "Backflip",
                4028,
                1.2f,
                truck =>
                {
                    // Negative spin about X lifts the nose. In 1.2 seconds, 5 radians a second
                    // make 6 radians, or about 344 degrees, so the flip counts shortly before the
                    // full turn.
                    truck.Down = "";
                    truck.Spin = -Vector3.UnitX * 5f;
                }
            },
            { "Damage x1", "Smash", 2000, 1.2f, _ => Smash() },
            {
                "Damage x1",
                "Smash",
                2000,
                2.6f,
                _ => // the shed keeps it going for as long as the caravan did
                {
                    // The second break comes from a new object, as one that is already smashed
                    // would be ignored. It adds no points, but after 3.4 seconds in all the log
                    // still has no "fading".
                    Smash();
                    EngineLoop.Advance(0.8f);
                    JointDestructible.OnJointBreak.Invoke(
                        new SceneObject(active: false).AddComponent<JointDestructible>(),
                        Vector3.Zero
                    );
                }
            },
            { "Mud x1", "Mud run 24m", 1445, 3f, truck => truck.InMud = true },
            {
                "Mud x1",
                "Mud run 24m",
                1945,
                1.5f,
                truck => // a second patch pays again
                {
                    // Twice 1.5 seconds at 8 metres a second make the same 24 metres as the row
                    // above, so the 500 points more are for entering the mud again.
                    truck.InMud = true;
                    EngineLoop.Advance(1.5f);
                    truck.InMud = false;
                    EngineLoop.Advance(0.5f);
                    truck.InMud = true;
                }
            },
            {
                "Mud x1, GettingDirty x2",
                "Getting dirty +12%",
                5100,
                1.5f,
                truck =>
                {
                    // The coverage is 0 while the truck is in the mud and 0.12 in the first step
                    // after it, which gives the 12% on the display.
                    truck.InMud = true;
                    EngineLoop.Advance(1f);
                    truck.InMud = false;
                    truck.Mud = 0.12f;
                }
            },
            {
                "CarWash x1",
                "Car wash 30%",
                3800,
                0.5f,
                truck =>
                {
                    // The half second in the water lets the trick see the coverage of 0.5 first.
                    // Leaving with 0.2 makes 30% washed off; both changes fall in the same step.
                    truck.InWater = true;
                    truck.Mud = 0.5f;
                    EngineLoop.Advance(0.5f);
                    truck.InWater = false;
                    truck.Mud = 0.2f;
                }
            },
            {
                "Air x1, Slap Wheelie x2",
                "Slap wheelie 16m",
                15570,
                2f,
                truck =>
                {
                    // A slap wheelie needs the whole chain: a flight, a landing on the front
                    // wheels, then the rear wheels. The 0.2 seconds on the nose are too short to
                    // be logged as a Mono of their own.
                    truck.Pose("");
                    EngineLoop.Advance(0.8f);
                    truck.Pose("01", noseUp: -10f);
                    EngineLoop.Advance(0.2f);
                    truck.Pose("23", noseUp: 30f);
                }
            },
        };

    /// <summary>
    /// Runs anew for each case, since xUnit makes a new instance of the class for each. The short
    /// advance gives the truck some time on its wheels before a test poses it.
    /// </summary>
    public TrickTests()
    {
        truck = new SceneObject().AddComponent<PosedTruck>();
        combo = new TricksMultiplier(truck, log);
        truck.Velocity = Vector3.UnitZ * 8f;
        EngineLoop.Advance(0.1f);
    }

    /// <summary>
    /// Plays each drive twice: first for the log, the display and the full pay, then for what a
    /// repeat pays. The rows hold delegates, which xUnit can't serialise, so they are not listed
    /// during discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Drives), DisableDiscoveryEnumeration = true)]
    public void EachTrickIsRecognisedShownAndScored(
        string expected,
        string shown,
        int points,
        float seconds,
        Action<PosedTruck> drive
    )
    {
        drive(truck);
        EngineLoop.Advance(seconds);
        Assert.Equal(expected, log.ToString());
        // Compares the wording alone; the figure is checked with a tolerance below.
        Assert.Equal(number.Replace(shown, "#"), number.Replace(log.Shown, "#"), ignoreCase: true);
        float figure = FigureIn(shown);
        // For 30.1 metres the tolerance is 0.2 + 0.6 = 0.8. A text without a number has the figure
        // 0 on both sides.
        Assert.Equal(figure, FigureIn(log.Shown), 0.2f + 0.02f * figure); // a tick more or less is chance
        // Quiet driving for 7 seconds is long enough to bank the combo. Rows with 0 points allow a
        // range from 0 to 0, so they must pay nothing at all.
        truck.Rest();
        EngineLoop.Advance(7f);
        Assert.InRange(combo.Total, points * 0.92f, points * 1.08f);

        int before = combo.Total;
        // Clears only the entries; the log still remembers the latest trick until a new one
        // starts.
        log.Clear();
        drive(truck);
        EngineLoop.Advance(seconds);
        Assert.Equal(expected, log.ToString());
        Assert.Equal(figure, FigureIn(log.Shown), 0.2f + 0.02f * figure);
        combo.End();
        // Easy tricks must still pay something on the repeat, but at most 95% of the first time:
        // for a donut of 665 points, 1 to 631. The others must pay the full sum again, within 8%.
        bool isEasy = expected.Split(' ')[0] is "Donut" or "Drift" or "Mud";
        Assert.InRange(combo.Total - before, isEasy ? 1f : points * 0.92f, points * (isEasy ? 0.95f : 1.08f));
    }

    /// <summary>Drivers who only hold keys spin and slide without end. However they do it, it must not win.</summary>
    [Theory]
    [InlineData(120f, 0f, 0f)]
    [InlineData(20f, 1f, 0f)] // begins anew before the tenth turn
    [InlineData(20f, 6f, 0f)] // and banks each donut
    [InlineData(3f, 1f, 0f)]
    [InlineData(1.65f, 1f, 0f)] // hardly begins
    [InlineData(3f, 0.5f, 3f)] // slides on between them
    public void GoingInCirclesForAWholeRunPaysLessThanTwoGoodJumps(float spinning, float pause, float slip)
    {
        // At 3 radians a second, 20 seconds make about 3438 degrees, just short of ten turns, and
        // 1.65 seconds make about 284.
        truck.Velocity = Vector3.UnitZ * 7.5f;
        for (float time = 0f; time < 120f; time += spinning + pause)
        {
            (truck.Spin, truck.Slip) = (Vector3.UnitY * 3f, 0f);
            EngineLoop.Advance(spinning);
            (truck.Spin, truck.Slip) = (Vector3.Zero, slip);
            EngineLoop.Advance(pause);
        }
        combo.End();
        // The lower bound shows that circling does pay a little. The upper one lies well below two
        // of the 2 second flights in Drives, at 7222 points each.
        Assert.InRange(combo.Total, 1000, 9000);
    }

    [Fact]
    public void RockingInAPitForAWholeRunPaysLessThanTwoGoodJumps()
    {
        truck.InMud = true;
        // 80 swings of 1.5 seconds fill the same 120 seconds as the circles above. Each goes 4.2
        // metres, forwards and backwards in turn, with a short stop between.
        for (int swing = 0; swing < 80; swing++)
        {
            truck.Velocity = Vector3.UnitZ * (swing % 2 == 0 ? 3f : -3f);
            EngineLoop.Advance(1.4f);
            truck.Velocity = Vector3.Zero;
            EngineLoop.Advance(0.1f);
        }
        combo.End();
        Assert.InRange(combo.Total, 1000, 9000);
    }

    [Fact]
    public void DriftingFromOneRampToTheNextKeepsTheComboGoing()
    {
        Action[] stunts =
        [
            () => truck.Pose(""),
            () => truck.Pose("23", noseUp: 30f),
            () => truck.Pose("01", noseUp: -10f),
        ];
        foreach (Action perform in stunts)
        {
            perform();
            EngineLoop.Advance(2f);
            // Rest sets Slip to 0, so the drift has to be set after it. Its 6 seconds are longer
            // than a combo lasts without a trick, so only the drift can keep "banked" out of the
            // log.
            truck.Rest();
            truck.Slip = 3f;
            EngineLoop.Advance(6f);
            truck.Slip = 0f;
        }
        // In this chain, the drift takes over the multiplier that it finds and doesn't raise it.
        Assert.Equal("Air x1, Drift x1, Wheelie x2, Drift x2, Mono x3, Drift x3", log.ToString());
    }

    [Fact]
    public void ASecondDonutDoesNotKeepTheComboGoing()
    {
        for (int donut = 0; donut < 3; donut++)
        {
            // Each donut turns for 4 seconds, about 688 degrees. The second is logged while the
            // combo is fading but doesn't stop it, so the combo is banked and the third starts a
            // new one.
            truck.Spin = Vector3.UnitY * 3f;
            EngineLoop.Advance(4f);
            truck.Spin = Vector3.Zero;
            EngineLoop.Advance(1f);
        }
        Assert.Equal("Donut x1, fading, Donut x1, banked, Donut x1", log.ToString());
    }

    /// <summary>A truck can hold its pose for ever while it leans on a fence, or hangs in a gap.</summary>
    [Theory]
    [InlineData("Air x1, Slap Wheelie x2", "23", 30f, 0f)]
    [InlineData("Air x1, Mono x2", "01", -10f, 0f)]
    [InlineData("Air x1, Side x1", "03", 0f, 12f)]
    [InlineData("Air x1, Air x1", "", 0f, 0f)]
    public void ATrickEndsOnceTheTruckHasStoodForAWhile(string tricks, string down, float noseUp, float roll)
    {
        JumpAndPose();
        // Short enough that the trick goes on once the truck moves off again.
        Stand(0.7f);
        truck.Velocity = Vector3.UnitZ * 8f;
        EngineLoop.Advance(1f);
        Assert.Equal(tricks, log.ToString());
        Assert.True(combo.IsTrickRunning); // the truck was only slow for a moment

        // This time the stand lasts long enough to end the trick. Creeping on in the same pose
        // must then start no new one, so only "fading" and "banked" follow.
        Stand(2f);
        truck.Velocity = Vector3.UnitZ * 0.7f; // it creeps along the fence in the same pose
        EngineLoop.Advance(5f);
        Assert.Equal($"{tricks}, fading, banked", log.ToString());

        // A moment on all four wheels makes the same poses count again, with the multipliers of a
        // new combo.
        truck.Rest();
        EngineLoop.Advance(0.3f);
        log.Clear();
        JumpAndPose();
        Assert.Equal(tricks, log.ToString());

        void JumpAndPose()
        {
            truck.Pose("");
            EngineLoop.Advance(0.8f);
            truck.Pose("01", noseUp: -10f);
            EngineLoop.Advance(0.2f);
            truck.Pose(down, noseUp, roll);
            EngineLoop.Advance(1f);
        }

        void Stand(float seconds)
        {
            for (float time = 0f; time < seconds; time += 0.1f)
            {
                // Turning round every 0.1 seconds gives a speed of 3 metres a second but almost no
                // distance, so a trick that looked only at speed would take the truck to be
                // moving.
                truck.Velocity = Vector3.UnitX * (truck.Velocity.X > 0f ? -3f : 3f); // its wheels spin and shake it
                EngineLoop.Advance(0.1f);
            }
        }
    }

    [Theory]
    [InlineData(-5f, 0f, 0f, true)]
    [InlineData(-5f, 8f, 0f, true)] // off a ramp that was met at a slight angle
    [InlineData(-5f, 0f, 35f, false)]
    [InlineData(5f, 0f, 0f, false)] // forwards
    public void ABackflipMustGoBackwardsAndKeepItsHeading(float spin, float lean, float twist, bool counts)
    {
        truck.Down = "";
        truck.Placement.Rotation = Rotations.Euler(0f, 0f, lean);
        truck.Spin = Vector3.UnitX * spin;
        // At 5 radians a second, this is about 172 degrees, half the flip. The twist is then
        // applied in world axes, and the rest brings the sum to about 358 degrees.
        EngineLoop.Advance(0.6f);
        truck.Placement.Rotation = Rotations.Euler(0f, twist, 0f) * truck.Placement.Rotation;
        EngineLoop.Advance(0.65f);
        Assert.Equal(counts, log.Exists(entry => entry.StartsWith("Backflip", StringComparison.Ordinal)));
    }

    /// <summary>Trucks turn over slowly after a high jump. They may land before the turn is over.</summary>
    [Fact]
    public void ASlowBackflipCountsToo()
    {
        truck.Down = "";
        truck.Spin = -Vector3.UnitX * 2.3f;
        // 2.3 radians a second for 2.4 seconds make about 316 degrees, so a flip counts well
        // before the full turn.
        EngineLoop.Advance(2.4f);
        Assert.Contains("Backflip x2", log);
    }

    [Fact]
    public void VarietyRaisesTheMultiplierAndRestBanksTheCombo()
    {
        Perform("23", 30f);
        Perform("23", 30f);
        Perform("03", roll: 12f);
        Perform("01", -10f);
        Perform("23", 30f); // no longer new
        // With the 0.2 seconds at the end of Perform, the combo is still open 4.7 seconds after
        // the last pose and banked by 5.2.
        EngineLoop.Advance(4.5f);
        Assert.Equal(0, combo.Total);
        EngineLoop.Advance(0.5f);
        Assert.Equal("Wheelie x1, Wheelie x1, Side x1, Mono x2, Wheelie x2, fading, banked", log.ToString());
        var stats = combo.GetTrickStats();
        // The last multiplier, 2, applies to the points of the whole combo and not only to the
        // tricks that came after it was reached.
        Assert.Equal(
            2 * (stats[typeof(TrickWheelie)].score + stats[typeof(TrickSide)].score + stats[typeof(TrickMono)].score),
            combo.Total
        );

        log.Clear();
        Perform("23", 30f);
        // 2 seconds are enough for the fading to begin but not for the bank, so the Mono joins the
        // same combo and gets x2.
        EngineLoop.Advance(2f);
        Perform("01", -10f);
        EngineLoop.Advance(2f);
        Assert.Equal("Wheelie x1, fading, Mono x2, fading", log.ToString()); // in the next combo they are new again
    }

    [Fact]
    public void TheMultiplierStopsAtFive()
    {
        // Six different tricks in a row: the fifth reaches x5 and the sixth stays there.
        Perform("23", 30f);
        Perform("01", -10f);
        Perform("");
        Perform("", 60f);
        truck.Spin = Vector3.UnitY * 3f;
        EngineLoop.Advance(2.5f);
        truck.Spin = Vector3.Zero;
        Smash();
        EngineLoop.Advance(0.5f);
        Assert.Equal("Wheelie x1, Mono x2, Air x3, Sky Wheelie x4, Donut x5, Damage x5", log.ToString());
    }

    [Fact]
    public void ARespawnLosesTheComboButNotWhatWasBanked()
    {
        Perform("01", -10f);
        // The first combo has to be banked before the respawn, so that there is a sum which must
        // survive it.
        EngineLoop.Advance(5.1f);
        int banked = combo.Total;
        Perform("23", 30f);
        // Being disabled for a second loses the open combo. The End that follows finds nothing to
        // bank, so the counts stay at one success and one failure.
        truck.IsEnabled = false;
        EngineLoop.Advance(1f);
        truck.IsEnabled = true;
        combo.End();
        Assert.Contains("lost", log);
        Assert.Equal(
            (banked, 1, 1),
            (combo.Total, combo.GetComboStats().SuccessCount, combo.GetComboStats().FailureCount)
        );
    }

    [Fact]
    public void LongerJumpsPayMore()
    {
        truck.Velocity = Vector3.UnitZ * 15f;
        int[] points = Array.ConvertAll([0.4f, 1f], seconds =>
        {
            // The total runs on from jump to jump, so each is measured by its difference, after
            // 5.1 seconds on the wheels have banked it.
            int before = combo.Total;
            truck.Pose("");
            EngineLoop.Advance(seconds);
            truck.Pose("0123");
            EngineLoop.Advance(5.1f);
            return combo.Total - before;
        });
        // 2.5 times the time in the air must pay at least 3 times as much, so the pay grows faster
        // than the time.
        Assert.InRange(points[1], points[0] * 3, int.MaxValue);
    }

    [Fact]
    public void WashingOffMudPaysForTheSplashAndForTheMud()
    {
        truck.Mud = 0.5f;
        truck.InWater = true;
        truck.Velocity = Vector3.UnitZ * 4f;
        EngineLoop.Advance(0.5f);
        truck.Mud = 0.2f;
        truck.InWater = false;
        EngineLoop.Advance(0.1f);
        EngineLoop.Advance(6f);
        // 30% of mud pays 3400 here and the 10% below pays 1400, over the same half second at 4
        // metres a second. The 20% between them are worth 2000, or 100 for each percent, which
        // leaves 400 for the splash.
        Assert.InRange(combo.Total, 3399, 3400);
        truck.Mud = 0.9f;
        truck.InWater = true;
        EngineLoop.Advance(0.5f);
        truck.Mud = 0.8f;
        truck.InWater = false;
        EngineLoop.Advance(0.1f);
        combo.End();
        Assert.InRange(combo.Total, 4798, 4800);
    }

    /// <summary>A wheel that briefly leaves the mud still counts as in it for 16 ticks.</summary>
    [Fact]
    public void ATruckIsBoggedOnceItHasStoodInMudForLongEnough()
    {
        var bogged = new BoggedTrick(truck, stuckTime: 0.5f);
        truck.InMud = true;
        truck.Velocity = Vector3.UnitY; // it sinks without getting anywhere
        // The engine stands still here: each call of IsActive is one tick, and 30 of them make up
        // the 0.5 seconds of stuckTime.
        Assert.Equal(30, TicksUntil(isActive: true));
        truck.InMud = false;
        // 16 ticks in which the mud still counts, and the one after them.
        Assert.Equal(17, TicksUntil(isActive: false));
        truck.InMud = true;
        truck.Velocity = Vector3.UnitZ;
        Assert.Equal(100, TicksUntil(isActive: true)); // never, since the truck makes progress

        // Returns the number of the first call that gives the wanted state, or 100 if 99 calls
        // don't. Each call moves the trick on, so an extra look at IsActive would shift the
        // counts.
        int TicksUntil(bool isActive)
        {
            for (int tick = 1; tick < 100; tick++)
                if (bogged.IsActive() == isActive)
                    return tick;
            return 100;
        }
    }

    [Fact]
    public void AnObjectIsSmashedOnceAndIgnoredAfterTheRun()
    {
        var caravan = new SceneObject(active: false).AddComponent<DestructableCaravan>();
        // The same caravan breaks twice, 1.2 seconds apart, and only the first time is logged.
        for (int hit = 0; hit < 2; hit++)
        {
            DestructableCaravan.OnCaravanBreak.Invoke(caravan, 3);
            EngineLoop.Advance(1.2f);
        }
        Assert.Equal("Damage x1", log.ToString());

        var trick = new TrickDamage(truck);
        // Destroying the group must detach its trick from the break event, or the next break would
        // still make it active.
        new Tricks<Trick>(truck, [trick]).Destroy();
        DestructableCaravan.OnCaravanBreak.Invoke(caravan, 3);
        Assert.False(trick.IsActive());
    }

    /// <summary>
    /// Reads the first number in the text, or 0 if there is none. The invariant culture keeps the
    /// dot as the decimal sign on every machine.
    /// </summary>
    private static float FigureIn(string text) =>
        number.Match(text) is { Success: true, Value: var digits }
            ? float.Parse(digits, CultureInfo.InvariantCulture)
            : 0f;

    /// <summary>
    /// Makes a new object for each call, because a second break of the same one would not count.
    /// </summary>
    private static void Smash() =>
        DestructableCaravan.OnCaravanBreak.Invoke(
            new SceneObject(active: false).AddComponent<DestructableCaravan>(),
            3
        );

    /// <summary>
    /// Holds the pose for a second and then puts the truck on all four wheels for 0.2, which ends
    /// the trick but leaves the combo open. Velocity and spin stay as the test set them.
    /// </summary>
    private void Perform(string down, float noseUp = 0f, float roll = 0f)
    {
        truck.Pose(down, noseUp, roll);
        EngineLoop.Advance(1f);
        truck.Pose("0123");
        EngineLoop.Advance(0.2f);
    }
}
