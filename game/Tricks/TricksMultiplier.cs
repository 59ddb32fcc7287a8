using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ;

/// <summary>
/// Chains tricks into combos. Each new kind of trick in a combo raises its multiplier; five seconds without a trick
/// bank it. It is thrown away if the truck is reset before that. Circling alone can't keep it open.
/// </summary>
public class TricksMultiplier : Tricks
{
    public const int MULTIPLIER_LIMIT = 5;

    // Seconds after the last trick until the combo begins to fade, and from then until it is banked.
    private const float timeout = 2f,
        fadeTime = 3f;

    private readonly IListener listener;
    private readonly List<ComboResult> comboResults = new(64);
    private readonly HashSet<Trick> done = new(16), // in this combo
        easyDone = new(4); // the easy ones since its last trick that isn't easy
    private int multiplier,
        trickCount;
    private int earlierPoints, // of the combo's finished tricks
        lastPoints; // of its latest trick
    private float sinceLastTrick;
    private bool isFading,
        keepsComboGoing; // the trick that runs

    public TricksMultiplier(IVehicleTarget truck, IListener listener)
        : base(truck) => this.listener = listener ?? throw new ArgumentNullException(nameof(listener));

    /// <summary>All points that have been banked.</summary>
    public int Total { get; private set; }

    /// <summary>Whether there are points that are neither banked nor lost so far.</summary>
    public bool IsComboOpen => PendingScore > 0;

    private int PendingScore => earlierPoints + lastPoints;

    /// <summary>Banks what is pending, in the middle of a trick too.</summary>
    public void End()
    {
        activeTrick = null;
        SuccessTricks();
    }

    public Dictionary<Type, TrickStat> GetTrickStats() =>
        tricks.ToDictionary(
            trick => trick.GetType(),
            trick => new TrickStat(trick.Score, Total == 0 ? 0f : (float)trick.Score / Total)
        );

    public ComboStats GetComboStats() => new(comboResults);

    public override void Update()
    {
        sinceLastTrick += TickLength;
        base.Update();
        if (PendingScore < 1)
            return;
        if (!target.GetEnabled())
            FailedTricks();
        else if (activeTrick is not null || sinceLastTrick <= timeout)
            return;
        else if (sinceLastTrick > timeout + fadeTime)
        {
            isFading = false;
            SuccessTricks();
        }
        else if (!isFading)
        {
            isFading = true;
            listener.BeginSucceeded(timeout + fadeTime - sinceLastTrick); // less after a trick that didn't keep it going
        }
    }

    protected override void OnTrickStarted(Trick trick)
    {
        // A truck that bounces down a straight goes from one kind to another and back by itself.
        bool isNew = done.Add(trick);
        if ((isNew && trick.IncrementMultiplier) || multiplier == 0)
        {
            multiplier = Math.Min(multiplier + 1, MULTIPLIER_LIMIT);
            trickCount++;
        }
        listener.Started(PendingScore, trick, multiplier);
        (earlierPoints, lastPoints) = (PendingScore, trick.PendingScore);
        isFading = false;
        if (!trick.IsEasy)
            easyDone.Clear();
        keepsComboGoing = !trick.IsEasy || easyDone.Add(trick);
        if (keepsComboGoing)
            sinceLastTrick = 0f;
    }

    protected override void OnTrickScore(Trick trick)
    {
        if (keepsComboGoing)
            sinceLastTrick = 0f;
        lastPoints = trick.PendingScore;
        listener.Updated(PendingScore, trick);
    }

    private void SuccessTricks()
    {
        Total += CloseCombo(success: true);
        listener.Succeeded(Total);
    }

    private void FailedTricks()
    {
        CloseCombo(success: false);
        foreach (var trick in tricks)
            trick.PendingScore = 0;
        EndTrick();
        listener.Failed();
    }

    /// <returns>What it was worth.</returns>
    private int CloseCombo(bool success)
    {
        int points = PendingScore * multiplier;
        if (points != 0)
            comboResults.Add(new ComboResult(trickCount, multiplier, points, success));
        multiplier = trickCount = earlierPoints = lastPoints = 0;
        done.Clear();
        easyDone.Clear();
        return points;
    }

    public interface IListener
    {
        /// <param name="score">The points of the whole combo, before its multiplier.</param>
        void Updated(int score, Trick trick);

        /// <param name="score">The points of the combo before this trick.</param>
        void Started(int score, Trick trick, int multiplier);

        /// <summary>The combo will be banked in so many seconds, unless another trick comes.</summary>
        void BeginSucceeded(float fadeTime);
        void Succeeded(int total);
        void Failed();
    }
}
