/*
 * Drives the game from the title screen by sending device events as text and running engine frames
 * by hand. The constructor starts the mode machine with the title and waits until it is open, so
 * tests begin there. Play sends an event and runs two frames, and WaitForPlace has to follow
 * whatever loads another mode, before anything in the new place is looked up.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.App;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Starting;

/// <summary>From the title to a drive and back, with nothing but keys, a pad, a mouse and a finger.</summary>
public sealed class FirstMinuteTests : GameTest
{
    public FirstMinuteTests()
    {
        Types.AddGameModule(typeof(TitleMode).Assembly);
        new SceneObject("Machine").AddComponent<GameModeMachine>().startGameMode = typeof(TitleMode).FullName!;
        WaitForPlace();
    }

    [Theory]
    [InlineData("key press Return")]
    [InlineData("pad press south")]
    public void ADriveCanBePausedResumedAndLeft(string submit)
    {
        Play("pad plug");
        Play(submit);
        WaitForPlace();
        var truck = SceneObject.FindFirst<VehicleTruck>()!;
        Assert.IsType<DriveMode>(GameModeMachine.Mode);

        // The key is never let go, so the truck still has its throttle after each pause below.
        Play("key down W");
        EngineLoop.Advance(1f);
        Assert.True(truck.Speed > 1f);

        (string, string)[] ways =
        [
            ("key press Escape", "key press Escape"), ("pad press start", "pad press start"),
            ("key press Escape", "key press Return"), ("pad press start", "pad press east"),
        ];
        foreach (var (pause, resume) in ways)
        {
            Play(pause);
            // Taken after the two frames of Play, when the pause already holds, so the position
            // must stay exactly equal for the next half second.
            var place = truck.Placement.Position;
            float speed = truck.Speed;
            Assert.True(Clock.TimeScale == 0f, $"{pause} does not pause.");
            Play("key press R"); // means nothing now, nor later
            EngineLoop.Advance(0.5f);
            Assert.Equal((0f, place), (Clock.TimeScale, truck.Placement.Position));
            Assert.DoesNotContain(truck.GetComponentsInChildren<SoundSource>(), source => source.IsPlaying);

            Play(resume);
            Assert.Equal(1f, Clock.TimeScale);
            EngineLoop.Advance(0.1f);
            Assert.True(truck.Speed > 0.8f * speed); // neither braked nor put back
        }

        Play("key press Escape");
        // If the choice jumped from the top to the bottom here, the two steps down would end on
        // another entry and the title would not open.
        Play("key press UpArrow"); // there is nothing above
        Play("key press DownArrow");
        Play("key press DownArrow");
        Play(submit);
        WaitForPlace();
        Assert.IsType<TitleMode>(GameModeMachine.Mode);
        Assert.Equal(1f, Clock.TimeScale);
    }

    [Theory]
    [InlineData("mouse move {0} {1}", "mouse click left")]
    [InlineData("touch down 1 {0} {1}", "touch up 1 {0} {1}")]
    public void AButtonTakesMouseAndFinger(params string[] events)
    {
        // Single also fails when two active buttons have this name.
        var place = Selectable.Active.Single(button => button.Name == "PROVING GROUND").Rect.Position;
        // The invariant culture matters, as the test run's default one writes 12.5 as 12~5. An
        // event without placeholders, such as the click, passes through unchanged.
        foreach (string text in events) Play(string.Format(System.Globalization.CultureInfo.InvariantCulture, text, place.X + 20f, place.Y));
        WaitForPlace();
        Assert.Equal("Proving Ground", SceneList.Active.Name);
    }

    /// <summary>Whoever drives all evening must not run out of memory.</summary>
    [Fact]
    public void NothingOfAPlaceStaysBehind()
    {
        // The first trip isn't measured, because it loads what is then kept for good. Later trips
        // must add no object at all.
        GoThereAndBack();
        var before = Measure();
        for (int i = 0; i < 20; i++) GoThereAndBack();
        var after = Measure();
        Assert.Equal(before.Objects, after.Objects);
        // Twenty trips may add 4 MB together, so a leak of about a quarter of a megabyte a trip is
        // found. Shrinking is no failure, hence the low lower bound.
        Assert.InRange(after.Megabytes - before.Megabytes, -1000, 4);

        static void GoThereAndBack()
        {
            GameModeMachine.Load(DriveMode.OnTheProvingGround());
            WaitForPlace();
            Play("key press Escape");
            GameModeMachine.Load(new TitleMode());
            WaitForPlace();
        }

        // Counts inactive objects too, since hidden leftovers would otherwise go unnoticed. The
        // shift by 20 turns bytes into whole megabytes, rounded down.
        static (int Objects, long Megabytes) Measure() =>
            (SceneList.Loaded.SelectMany(scene => scene.Roots).Sum(root => root.GetComponentsInChildren<Placement>(includeInactive: true).Length),
            GC.GetTotalMemory(forceFullCollection: true) >> 20);
    }

    private static void Play(string text)
    {
        DeviceScript.Send(text);
        EngineLoop.Frame(0.02);
        EngineLoop.Frame(0.02);
    }

    /// <summary>
    /// Runs one frame in any case, because a load that was just asked for may not yet be reported.
    /// It gives up after 1000 frames, 20 seconds of game time, and the check then fails.
    /// </summary>
    private static void WaitForPlace()
    {
        for (int i = 0; i < 1000 && (GameModeMachine.IsLoading || i == 0); i++) EngineLoop.Frame(0.02);
        Assert.True(GameModeMachine.IsOpen);
        EngineLoop.Advance(1f); // the loading screen leaves
    }
}
