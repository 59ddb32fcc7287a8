using System;
using System.Linq;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace FOZ;

/// <summary>One car's race over several laps. Times are seconds since the level was loaded.</summary>
public sealed class RaceData
{
    public const int NotFinished = 999;

    /// <summary>From 1.</summary>
    public int FinishingPos = NotFinished;

    public int LapsCompleted { get; private set; }
    public bool[] CheckPointsThisLap { get; set; }
    public int LastCheckPoint { get; private set; } = -1;

    /// <summary>For each lap the time to each checkpoint from the one before, and last that to the line.</summary>
    public float[][] CheckpointTimes { get; private set; } = [];

    public float[] LapTimes { get; private set; } = [];
    public float LapStartTime { get; set; }
    public float CheckPointStartTime { get; set; }
    public float BestLapTime { get; private set; }
    public int BestLapIndex { get; private set; }

    /// <summary>The sample of the line that the car is nearest to.</summary>
    public int CurrentPoint { get; set; }

    /// <summary>Setting it forgets all times.</summary>
    public int TotalLaps
    {
        get => LapTimes.Length;
        set
        {
            LapTimes = new float[value];
            CheckpointTimes = Array.ConvertAll(LapTimes, _ => new float[CheckPointsThisLap.Length + 1]);
        }
    }

    /// <summary>Only developers set it, to end a race.</summary>
    public float TotalTime
    {
        get => LapTimes.Take(LapsCompleted).Sum() + (IsFinished ? 0f : Clock.SceneTime - LapStartTime);
        set
        {
            EngineLog.Error("Setting Total Time, this should only be called during Debug");
            if (!Debug.isDebugBuild)
                return;
            Array.Fill(LapTimes, value / TotalLaps);
            LapsCompleted = TotalLaps;
        }
    }

    private bool IsFinished => LapsCompleted >= TotalLaps;

    public RaceData(int laps, int checkpoints)
    {
        CheckPointsThisLap = new bool[checkpoints];
        TotalLaps = laps;
    }

    /// <summary>Checkpoints count only in their order.</summary>
    public bool DoCheckpoint(int num, out float time)
    {
        time = 0f;
        if (num != LastCheckPoint + 1 || IsFinished)
            return false;
        CheckPointsThisLap[num] = true;
        LastCheckPoint = num;
        time = NoteTime(num);
        return true;
    }

    /// <returns>Whether that completes a lap.</returns>
    public bool CrossLine(int carNum, out float laptime, out bool finished)
    {
        laptime = NotFinished;
        finished = IsFinished;
        LastCheckPoint = -1;
        if (finished || CheckPointsThisLap.Contains(false))
            return false;
        Array.Clear(CheckPointsThisLap);
        NoteTime(CheckPointsThisLap.Length);
        laptime = LapTimes[LapsCompleted] = CheckpointTimes[LapsCompleted].Sum();
        if (LapsCompleted == 0 || laptime < BestLapTime)
            (BestLapIndex, BestLapTime) = (LapsCompleted, laptime);
        LapStartTime = Clock.SceneTime;
        LapsCompleted++;
        finished = IsFinished;
        return true;
    }

    private float NoteTime(int slot)
    {
        float time = CheckpointTimes[LapsCompleted][slot] = Clock.SceneTime - CheckPointStartTime;
        CheckPointStartTime = Clock.SceneTime;
        return time;
    }
}
