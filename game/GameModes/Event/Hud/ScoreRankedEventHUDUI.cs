/*
 * Runs the total up to a new number. CountTo sets start, goal and a share of 0; Update then raises
 * the share to 1 within CountTime and writes Shown each frame.
 */
using EngineLayer;

namespace FOZ;

public class ScoreRankedEventHUDUI : ScoreEventHUDUI
{
    private const float CountTime = 0.6f; // seconds

    public UiText total = null!,
        position = null!,
        posText = null!,
        scoreToBeat = null!;

    private int countedFrom,
        countedTo;
    private float share = 1f;

    /// <summary>
    /// Counts back from the goal, so that a share of 1 gives it exactly. From 100 to 300, with the
    /// eased share at 0.5, it shows 300 - 100 = 200.
    /// </summary>
    private int Shown => countedTo - (int)((countedTo - countedFrom) * (1f - Ease.CubicOut.Apply(share)));

    /// <summary>
    /// Shown is read before the fields are assigned, so a count that interrupts another goes on
    /// from the number on the screen.
    /// </summary>
    public void CountTo(int value) => (countedFrom, countedTo, share) = (Shown, value, 0f);

    protected override void Update()
    {
        base.Update();
        if (share >= 1f)
            return;
        share = Numbers.Clamp01(share + Clock.UnscaledDelta / CountTime);
        LiveText.SetNumber(total, Shown);
    }
}
