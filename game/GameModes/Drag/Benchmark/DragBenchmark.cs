/*
 * Lets a computer driver take the player's lane and counts frames for a fixed span of real time.
 * Play starts BenchmarkTimer, which ends the phase with Results; the overrides for splits and for
 * the finish keep the race itself from ending it sooner.
 */
using System;
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// A race of two opponents, during which the frames are counted. Only its clock ends it, and nothing in it counts for
/// the player.
/// </summary>
public class DragBenchmark(
    DragEntrant first,
    DragEntrant second,
    DragEventBaseInfo eventInfo,
    DifficultyCalculator difficulty,
    GameSkidmarks secondSkidmarks,
    RunContext context,
    IPhaseOwner owner
) : Drag(first, second, eventInfo, difficulty, secondSkidmarks, context, owner)
{
    public const int BENCHMARK_TIME = 30; // seconds

    protected override void SetupVehicleController(
        ControlsSettings controlSettings,
        VehicleTruck truck,
        out VehicleController controller,
        out EventController eventController,
        out InGameControls inGameControls
    )
    {
        // Has to be an AIVehicleController, as WaitForEnd casts the controller to one.
        controller = playerLane.MakeDriver(difficulty);
        eventController = new EventController(false, this);
        inGameControls = new InGameControls(controlSettings, null, null);
    }

    protected override void Play(float time)
    {
        base.Play(time);
        EnableEventInput(false); // a pause would be counted as frames
        StartCoroutine(BenchmarkTimer());
    }

    protected override void OnPlayerSplit(int index) { }

    /// <summary>
    /// Tells the driver that the race is over and stops there. The phase stays open until the timer
    /// runs out, even if the truck finishes early.
    /// </summary>
    protected override IEnumerator WaitForEnd()
    {
        ((AIVehicleController)controller).OnCompleteRace();
        yield break;
    }

    private IEnumerator BenchmarkTimer()
    {
        float began = Clock.RealTime;
        int firstFrame = Clock.FrameCount;
        // Real time is compared once a frame, so the loop leaves on the first frame at or past 30
        // seconds.
        while (Clock.RealTime - began < BENCHMARK_TIME)
            yield return null;
        // A target of 0 or less gives no rate to measure against, so the display's own is rounded
        // and used instead, at least 1: 59.94 becomes 60.
        int target = base.settings.QualitySettings.TargetRefreshRate;
        End(
            new Results(
                Clock.FrameCount - firstFrame,
                target > 0 ? target : Math.Max(1, (int)MathF.Round(DeviceInfo.NativeMode.Refresh)),
                BENCHMARK_TIME
            )
        );
    }

    public class Results(int frames, int targetFrameRate, int testTime) : PhaseData
    {
        public int Frames => frames;
        public int TargetFrameRate => targetFrameRate;

        /// <summary>Seconds.</summary>
        public int TestTime => testTime;
        /// <summary>
        /// The frames that a run at full rate would show: 60 a second for 30 seconds make 1800.
        /// </summary>
        public int TargetFrameCount => targetFrameRate * testTime;
    }
}
