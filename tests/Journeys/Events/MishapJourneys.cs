/*
 * Plays drag, freestyle, practice and mud runs through staged trouble: broken wheels and axles,
 * shortcuts, wrong headings, stuck trucks and fences. A journey enters its event from the hub,
 * mixes scripted input (Play) with direct changes to the world (Do), and asserts on HUD texts,
 * splits or distances. StartRace hands back the running Drag phase and PutBeforeFinish moves a
 * lane's truck; WallOff and AfterEachRespawn serve the journeys in which a truck gets stuck. The
 * order of steps matters, as each starts from the truck, keys and menus that the one before left.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Events as they go for a player who drives badly, or who fiddles with everything on the way.</summary>
public sealed class MishapJourneys : EventJourney
{
    private static DragEventInfo Race => AtHomestead<DragEventInfo>("drag");
    private static MudBoggingEventInfo Bog => AtHomestead<MudBoggingEventInfo>("mudbogging");

    [Fact]
    public void AWreckDoesNotBeatAnOpponentWhoIsStillDriving()
    {
        Drag race = StartRace();
        Do(() => PutBeforeFinish(race.playerLane, 300f));
        // The wheels may break only once the race has registered the lead, or the HUD check below
        // could pass for a truck that was never ahead.
        WaitUntil(() => race.playerLane.LeadOver(race.opponentLane) > 50f);
        Do(() => Array.ForEach([0, 1, 2, 3], race.playerLane.Truck.BreakWheel));
        Play("wait text OUT OF THE RACE");
        var hud = SceneObject.FindFirst<DragModeHUDUI>()!;
        Assert.Equal(("2", "0"), (hud.positionValue.Text[..1], hud.leadValue.Text)); // a lead that is worth nothing
        Play("wait phase DragStandings");
        Assert.Equal((true, false), (race.playerLane.Splits.DidNotFinish, race.opponentLane.Splits.DidNotFinish));
    }

    [Fact]
    public void TrucksThatLoseAnAxleAreOutOfTheRace()
    {
        Drag race = StartRace();
        Do(() =>
        {
            race.playerLane.Truck.BreakAxle(0);
            race.opponentLane.Truck.BreakAxle(1);
        });
        Play("wait 1", "wait text OUT OF THE RACE", "wait phase DragStandings");
        Assert.Equal((true, true), (race.playerLane.Splits.DidNotFinish, race.opponentLane.Splits.DidNotFinish));
    }

    [Fact]
    public void AFinishAfterTheTimeIsUpGivesNoResult()
    {
        Drag race = StartRace();
        // Taking off a whole Duration leaves no time, however little has been driven. The short
        // wait that follows lets the race notice this before the truck is put 8 m from the line,
        // as otherwise the crossing could come first.
        Do(() => race.playerLane.Timer.Remove(Race.Duration));
        Play("wait 0.2");
        Do(() => PutBeforeFinish(race.playerLane, 8f));
        Play("key down W", "wait phase DragStandings", "key up W");
        Assert.True(race.playerLane.Splits.DidNotFinish);
    }

    [Fact]
    public void AShortcutToTheFinishDoesNotPay()
    {
        Drag race = StartRace();
        Do(() => PutBeforeFinish(race.playerLane, 8f));
        Play("key down W", "wait 4", "key up W", "wait 10");
        // The truck crosses the line after a few seconds, so a total of at least MaxTargetTime is
        // reached only if the skipped stretch is charged as time.
        Assert.InRange(race.playerLane.Splits.TotalTime, Race.MaxTargetTime, Race.Duration);
    }

    [Fact]
    public void DrivingTheWrongWayShowsAnArrowAndARespawnFixesIt()
    {
        DragLane lane = StartRace().playerLane;
        var arrow = SceneObject.FindFirst<ArrowHUDUI>()!.arrowScale;
        Vector3 ahead = lane.Truck.Placement.Forward;
        Do(() => lane.Truck.Respawn(lane.Truck.Placement.Position, -ahead));
        Play("wait 4");
        Assert.Equal(1f, arrow.LocalScale.X, 0.05f);

        Play("key down R", "wait 0.1", "key up R", "wait 7");
        // The dot product of two unit vectors is the cosine of their angle: 0.95 allows about 18
        // degrees off the old heading, and 1.01 leaves room for rounding.
        Assert.InRange(Vector3.Dot(ahead, lane.Truck.Placement.Forward), 0.95f, 1.01f);
        Assert.Equal(0f, arrow.LocalScale.X, 0.05f);

        Do(() => PutBeforeFinish(lane, 100f));
        // Brings the tracker to where the truck now stands, so that the progress measured after
        // each respawn counts from the new place and not from where the race had got to.
        Do(() => lane.Tracker.MoveTo(lane.Line.GetTrackDistanceToPoint(lane.Truck.Placement.Position)));
        float[] straightened = AfterEachRespawn(4, () => lane.Tracker.CurrentProgress);
        Assert.InRange(straightened.Max() - straightened.Min(), 0f, 1f); // nothing is wrong with the truck

        // Freezing stops the engine from moving the truck, while a respawn can still place it. W
        // stays down through the respawns that follow, so each one finds a truck that tries to
        // drive and fails.
        Do(() => lane.Truck.rigidbody.Frozen = FrozenAxes.All); // as a wall would hold it
        Play("key down W", "wait 2");
        float[] stuck = AfterEachRespawn(4, () => lane.Tracker.CurrentProgress);
        // Comparing the list with its sorted self passes if progress never rises. Equal neighbours
        // would pass too, so the next line also asks for a real fall: 90, 80, 70, 60 gives 30,
        // which lies between 15 and 60.
        Assert.Equal(stuck.OrderDescending(), stuck); // a truck that is stuck again is put further back
        Assert.InRange(stuck[0] - stuck[^1], 15f, 60f);
    }

    [Fact]
    public void AStuckTruckIsOfferedARespawn()
    {
        DragLane lane = StartRace().playerLane;
        UiGroup help = SceneObject.FindFirst<InGameControlsUI>()!.respawnHint;
        Play("key down W", "wait 2");
        // The hint's alpha can lie below zero while it is hidden, hence a range up to 0 instead of
        // an exact value.
        Assert.InRange(help.Alpha, -10f, 0f); // it gets on well
        Play("key up W");
        Do(() => lane.Truck.rigidbody.Frozen = FrozenAxes.All); // as a wall would hold it
        Play("wait 2");
        Assert.InRange(help.Alpha, -10f, 0f); // its driver may just be waiting
        Play("key down W", "wait 2", "key up W", "wait text Back on the course");
        Assert.InRange(help.Alpha, 0.01f, 1f);
        Do(() => lane.Truck.Placement.Rotation *= Rotations.Euler(0f, 0f, 180f));
        Play("wait text Back on your wheels");
        Do(() => lane.Timer.Remove(Race.Duration));
        Play("wait text OUT OF THE RACE", "wait 1.5");
        Assert.InRange(help.Alpha, -10f, 0f); // it no longer matters
    }

    [Fact]
    public void AJumpThatEndsAtAFencePaysAndNoHelpIsOfferedThatWouldCostIt()
    {
        StartInHub();
        var arena = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() => new GameModeFreestyle(arena, Easy(arena), true));
        Play("wait phase Freestyle", "wait 6", "stunt height 8 speed 6 flip 320", "wait 3");
        Do(() => WallOff(TruckInRun.Placement));
        var screen = SceneObject.FindFirst<FreestyleModeHUDUI>()!;
        UiGroup help = SceneObject.FindFirst<InGameControlsUI>()!.respawnHint;
        // The two waits straddle the payment: after 3.5 s against the wall the jump is still
        // unpaid and the hint must stay hidden; after 8 s the score is in and the hint shows.
        Play("key down W", "wait 3.5");
        Assert.Equal("0", screen.total.Text);
        Assert.InRange(help.Alpha, -10f, 0f);
        Play("wait 4.5");
        Assert.NotEqual("0", screen.total.Text);
        Assert.InRange(help.Alpha, 0.01f, 1f);
    }

    [Fact]
    public void ATruckPushingAgainstAnArenaFenceIsTurnedAway()
    {
        StartInHub();
        Enter(() => new GameModePractice(AtHomestead<PracticeEventInfo>("practice")));
        Play("wait phase Practice", "wait 6");
        Do(() => WallOff(TruckInRun.Placement));
        Play("key down W", "wait 6", "wait text Turn round");
        Assert.InRange(SceneObject.FindFirst<InGameControlsUI>()!.respawnHint.Alpha, 0.01f, 1f);
        Assert.InRange(SceneObject.FindFirst<InGameControlsUI>()!.endHint.Alpha, -10f, 0f);
        // Kept for two checks: the respawn must lead at least 10 m away from here, and the one
        // from beyond the fence must come back within 100 m of here.
        Vector3 stuckAt = TruckInRun.Placement.Position;
        Play("key press R", "wait 4", "key up W");
        Assert.InRange(Vector3.Distance(stuckAt, TruckInRun.Placement.Position), 10f, 100f);

        Do(() => TruckInRun.rigidbody.Frozen = FrozenAxes.All);
        Vector3 trouble = TruckInRun.Placement.Position;
        Play("key down W");
        float[] away = AfterEachRespawn(5, () => Vector3.Distance(trouble, TruckInRun.Placement.Position));
        Assert.Equal(away.Order(), away); // a truck that is stuck again is put further away
        Assert.InRange(away[^1], 30f, 60f);
        Play("key up W");
        Do(() => TruckInRun.rigidbody.Frozen = FrozenAxes.None);

        Do(() => TruckInRun.Placement.Position += Vector3.UnitX * 1000f); // over the fence, where there is no ground
        Play("wait 2", "key press R", "wait 2");
        Assert.InRange(Vector3.Distance(stuckAt, TruckInRun.Placement.Position), 0f, 100f);

        // Three of the four wheels go first, which leaves a truck that may still creep and gets
        // the hint to end the run. The fourth follows later, when neither hint may remain.
        Do(() => Array.ForEach([0, 1, 2], TruckInRun.BreakWheel));
        Play("key down W", "wait 6", "key up W", "wait text End run");
        var hints = SceneObject.FindFirst<InGameControlsUI>()!;
        WaitUntil(() => hints.endHint.Alpha > 0f); // it may have crawled on for a while
        Assert.True(hints.respawnHint.Alpha <= 0f, "Only the pause menu helps a truck on one wheel.");
        Do(() => TruckInRun.BreakWheel(3));
        Play("wait text No wheels left", "wait 4");
        Assert.True(hints is { endHint.Alpha: <= 0f, respawnHint.Alpha: <= 0f }, "There is nothing left to do.");
        Assert.Equal(4, Player.Statistics.WheelsLost);
    }

    [Fact]
    public void AKnockedPoleIsCountedAndTheClockEndsAStuckRun()
    {
        StartInHub();
        Enter(() => new GameModeMudBogging(Bog, Easy(Bog), true));
        Play("wait phase MudBogging", "wait 5");
        var gate = SceneObject.FindAll<MudBoggingGate>().MinBy(gate => gate.DistanceAlongPath)!;
        Vector3 ahead = Entity
            .First<MudBoggingLevelSpawn>()!
            .Track.Path.GetPointOnSpline(gate.DistanceAlongPath)
            .direction;
        Vector3 pole = gate.GetComponentInChildren<MudBoggingPole>()!.Placement.Position;
        // Aims at the pole itself: the truck starts 8 m before it along the track's direction and
        // level with it sideways, so driving straight on knocks it over.
        Do(() => TruckInRun.Respawn(Event.FindClosestTerrainLocation(pole - ahead * 8f), ahead));
        Play("wait 2", "key down W", "wait 2.5", "key up W");

        Do(() => WallOff(TruckInRun.Placement));
        // Timing starts when the countdown clip is first found playing, and the text Time's up
        // must follow 4 to 4.5 s later.
        WaitUntil(() =>
            SceneObject
                .FindAll<SoundSource>()
                .Any(source => source.IsPlaying && source.Clip?.Name == GameAudio.Clips.Countdown)
        );
        float heard = Clock.Time;
        Play("wait text Time's up");
        Assert.InRange(Clock.Time - heard, 4f, 4.5f);
        Play("wait 0.5");
        var view = SceneObject
            .FindAll<SceneCamera>()
            .First(camera => camera is { Enabled: true, Target: null } && (camera.LayerMask & 1 << LayerTable.UI) == 0);
        Vector3 roof = TruckInRun.Placement.Position + 2f * Vector3.UnitY;
        Assert.False(
            PhysicsWorld.Linecast(roof, view.Placement.Position, out _, 1 << LayerTable.Default),
            "The camera is behind the wall."
        );
        Play("wait phase MudBoggingBreakdown");

        var card = SceneObject.FindFirst<MudBoggingBreakdownUI>()!;
        Assert.NotEqual("0", card.polesSmashed.Text);
        // A run that lasts the whole Duration gets a factor of 1, as the bonus is 2 less the share
        // of time used: 2 - 1 = 1.
        Assert.Equal((Bog.Duration.ToFormattedTime(), "×1"), (card.timeTaken.Text, card.timeBonus.Text));
    }

    [Fact]
    public void MudRunRespawnsReturnToTheCourseAndWrecksEndTheRun()
    {
        StartInHub();
        Enter(() => new GameModeMudBogging(Bog, Easy(Bog), true));
        Play("wait phase MudBogging", "wait 5");
        RacingLine line = Entity.First<MudBoggingLevelSpawn>()!.Track;
        // Puts the truck 14 m to the side and facing backwards, so that one press of R has to mend
        // both its place and its heading.
        Do(() =>
            TruckInRun.RespawnFlat(
                TruckInRun.Placement.Position + 14f * TruckInRun.Placement.Right,
                -TruckInRun.Placement.Forward
            )
        );
        Play("wait 1.5", "key press R", "wait 1");
        InterpolatedPoint nearest = line.GetClosestPoint(TruckInRun.Placement.Position);
        Assert.InRange((TruckInRun.Placement.Position - nearest.Position).RemoveY().Length(), 0f, 3f);
        Assert.True(Vector3.Dot(TruckInRun.Placement.Forward, Vectors.Normalise(nearest.Forward)) > 0.9f);

        Do(() => TruckInRun.BreakAxle(0));
        float began = Clock.Time;
        Play("wait text Bogged down");
        Assert.InRange(Clock.Time - began, 0f, 3f);
    }

    /// <param name="kind">The kind of run, since each ends in its own way.</param>
    [Theory]
    [InlineData("freestyle")]
    [InlineData("mudbogging")]
    [InlineData("drag")]
    public void EscapeInTheMomentInWhichARunEndsOpensNoMenuThatCouldDropTheResult(string kind)
    {
        StartInHub();
        var arena = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() =>
            kind switch
            {
                "freestyle" => new GameModeFreestyle(arena, Easy(arena), true),
                "mudbogging" => new GameModeMudBogging(Bog, Easy(Bog), true),
                _ => new GameModeDrag(Race, Easy(Race), true),
            }
        );
        Play("wait phase " + kind, "wait 6");
        var run = ActivePhase;
        VehicleTruck truck = run is Drag race ? race.playerLane.Truck : TruckInRun;
        // The wheels break and Escape is sent before a single frame is stepped, so the run's end
        // and the key fall into the same frame. A wait between them would test a run that is
        // already over.
        Array.ForEach([0, 1, 2, 3], truck.BreakWheel);
        DeviceScript.Send("key press Escape");
        EngineLoop.Frame(Clock.StepLength);
        Play("wait 1");
        Assert.Equal((run, 1f), (ActivePhase, Clock.TimeScale));
        WaitUntil(() => ActivePhase is EventLeaderboard.IListener or MudBoggingBreakdown);
    }

    [Fact]
    public void ARaceContinuesAfterChangingOptionsAndCameras()
    {
        DragLane lane = StartRace().playerLane;
        Play("key press C", "wait 0.2", "key press C", "wait 0.2", "key press F10", "wait 1");
        Pause();
        Play(
            "choose openGallery",
            "wait screen PhotoGallery", // once the photo is written
            "wait 1",
            "back",
            "wait screen PauseMenu",
            "choose options",
            "choose graphicsButton",
            "use keys",
            "focus options_truckdetail",
            "right",
            "focus options_display_driver",
            "submit",
            "use mouse",
            "choose doneButton",
            "wait screen PauseMenu",
            "wait 1"
        );
        // The clone must be taken before ControlType is set, because touch is the live settings
        // object: cloned later, both would say Touch and the listener would see no change.
        ControlsSettings touch = Saves.ControlsSettings,
            before = touch.Clone(); // a desktop's options offer no choice
        touch.ControlType = ControlType.Touch;
        Do(() => ((ControlsSettings.IChanged)ActivePhase!).OnControlOptionsChanged(before, touch));
        Play("choose resumeRun", "wait 0.5");
        Play("wait control accel");
        Assert.Empty(SceneObject.FindAll<DriverEntity>());

        Play("key down W");
        for (int camera = 0; camera < 6; camera++)
            Play("key press C", "wait 0.7");
        Play("key up W");
        Assert.InRange(lane.Tracker.CurrentProgress, 20f, 200f);
        EndRun();
        Play("wait phase DragStandings");
        Assert.Empty(OnBoard(Race.GetLeaderboardInfo())); // a race that was given up has no time
    }

    /// <summary>
    /// Respawns the truck the given number of times and returns one measurement for each, in order,
    /// so index 0 holds the state after the first. The caller decides beforehand which keys are
    /// held and whether the truck can move.
    /// </summary>
    private float[] AfterEachRespawn(int respawns, Func<float> measure) => Array.ConvertAll(new float[respawns], _ =>
        {
            Play("key press R", "wait 1.5");
            return measure();
        });

    /// <summary>
    /// Builds a wall 12 m wide and 8 m high across the truck's path, centred 5 m ahead of its
    /// position. LookAt turns the thin side, 0.5 m along Z, to the truck. The wall stays in the
    /// scene, as the caller gets no handle to it.
    /// </summary>
    private static void WallOff(Placement truck)
    {
        var wall = new SceneObject("Wall").AddComponent<BoxCollider>();
        wall.Size = new Vector3(12f, 8f, 0.5f);
        wall.Placement.Position = truck.Position + truck.Forward * 5f;
        wall.Placement.LookAt(truck.Position);
    }

    /// <summary>
    /// Respawns the lane's truck on the racing line, facing along it: with the finish at 400 and
    /// metres at 300, it stands at 100. The line needs a node marked as finish, or First throws.
    /// The tracker isn't moved here; a caller that needs it in step must do that.
    /// </summary>
    private static void PutBeforeFinish(DragLane lane, float metres)
    {
        float finish = lane.Line.GetTrackDistanceToPoint(lane.Line.Nodes.First(node => node.isFinishLine).position);
        var before = lane.Line.Path.GetPointOnSpline(finish - metres);
        lane.Truck.Respawn(Event.FindClosestTerrainLocation(before.closestPoint), before.direction);
    }

    /// <summary>Starts a race, and plays until a little after the green light.</summary>
    private Drag StartRace()
    {
        StartInHub();
        Enter(() => new GameModeDrag(Race, Easy(Race), true));
        Play("wait phase RaceStart", "wait phase Drag", "wait text Wait for green", "wait 4");
        return (Drag)ActivePhase!;
    }
}
