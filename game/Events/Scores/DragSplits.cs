using System;
using System.Globalization;
using System.Linq;
using EngineLayer;
using Timer = JUXFramework.Timer;

namespace FOZ;

/// <summary>
/// The split times and penalties of one truck in one run, in seconds. In a run that is timed, they are whole
/// milliseconds, as shown, so that the shown figures add up.
/// </summary>
public class DragSplits
{
    /// <summary>The total of a run that did not finish, which puts it behind all that did.</summary>
    public static readonly float MAX_TIME = 3600f;

    private readonly float[] splits,
        penalties;
    private float startTime,
        penalty;
    private int nextSplit;

    /// <summary>A run that is still to be timed.</summary>
    public DragSplits(int splitCount) => (splits, penalties) = (new float[splitCount], new float[splitCount]);

    /// <summary>A finished run.</summary>
    public DragSplits(float[] splits) =>
        (this.splits, penalties, nextSplit) = (splits, new float[splits.Length], splits.Length);

    public bool DidNotFinish => nextSplit != splits.Length;
    public int NextSplitIndex => nextSplit;
    public int CurrentSplit => nextSplit - 1;
    public int SplitCount => splits.Length;
    public float[] Penalties => penalties;
    public float TotalPenalty => penalties.Sum();
    public float TotalRecordedTime => splits.Sum();

    public float TotalTime
    {
        get
        {
            float total = TotalRecordedTime + TotalPenalty;
            return DidNotFinish || Numbers.Approximately(total, 0f) ? MAX_TIME : total;
        }
    }

    public float GetSplit(int index) => splits[index];

    public float GetMostRecentSplit() => splits[CurrentSplit];

    public float GetMostRecentPenalty() => penalties[CurrentSplit];

    /// <summary>Adds a penalty to the next split that is registered.</summary>
    public void AddPenalty(float seconds) => penalty += InMilliseconds(seconds);

    /// <param name="secondsAgo">How long ago the truck was there.</param>
    public void RegisterCheckpoint(int splitIndex, Timer timer, float secondsAgo = 0f)
    {
        if (!IsAhead(splitIndex))
            return;
        float passedAt = InMilliseconds(timer.ElapsedTime - secondsAgo),
            splitTime = passedAt - startTime;
        startTime = passedAt;
        RegisterCheckpoint(splitIndex, splitTime);
    }

    /// <summary>
    /// Whether this truck came to the last split that it has passed sooner than the other truck. Penalties don't count
    /// here.
    /// </summary>
    public bool WasFirst(DragSplits other) =>
        other.nextSplit < nextSplit || splits.Take(nextSplit).Sum() <= other.splits.Take(nextSplit).Sum();

    /// <summary>
    /// Splits that were skipped share the time and the penalty with this one. One that is recorded already stays as it
    /// is.
    /// </summary>
    public void RegisterCheckpoint(int splitIndex, float splitTime)
    {
        if (!IsAhead(splitIndex))
            return;
        for (int left = splitIndex - nextSplit + 1; left > 0; left--, nextSplit++)
        {
            var (time, paid) = (InMilliseconds(splitTime / left), InMilliseconds(penalty / left));
            (splits[nextSplit], penalties[nextSplit]) = (time, paid);
            (splitTime, penalty) = (splitTime - time, penalty - paid);
            EngineLog.Note(
                string.Create(CultureInfo.InvariantCulture, $"Registering Split {nextSplit} : {splits[nextSplit]}")
            );
        }
        penalty = 0f;
    }

    private static float InMilliseconds(float seconds) => MathF.Round(seconds, 3);

    private bool IsAhead(int splitIndex) => splitIndex >= nextSplit && splitIndex < splits.Length;
}
