/*
 * Holds the pieces of the race display, which DragHUDTemplate fills in and DragModeHUD changes.
 * Its own work is the fade of the message: FadeMessageAfter sets a moment, and Update lowers the
 * alpha from then on.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DragModeHUDUI : UI
{
    public const string Split = "Split",
        PositionPunch = "PositionPunch",
        MessagePunch = "MessagePunch";

    private const float FadeTime = 0.25f; // seconds

    public Color positiveColour = ThemeColors.Good,
        negativeColour = ThemeColors.Bad;
    public Color positiveTextColour = ThemeColors.TextOnAccent,
        negativeTextColour = ThemeColors.Text;
    public UVTimer time = null!,
        penaltyTimer = null!;
    public UiText reactionType = null!,
        positionValue = null!,
        positionText = null!,
        leadValue = null!,
        leadText = null!;
    public RectPlacement positionGroup = null!;
    public Graphic reactionPlate = null!;

    /// <summary>Fades the message.</summary>
    public UiGroup canvasGroup = null!;

    private float fadesAt;

    public void FadeMessageAfter(float seconds) => fadesAt = Clock.Time + seconds;

    protected override void Update()
    {
        base.Update();
        // With fadesAt at 10 s, the alpha is 0.6 at 10.1 s and 0 from 10.25 s. After that the
        // second condition ends the work until a new message raises the alpha.
        if (Clock.Time > fadesAt && canvasGroup.Alpha > 0f)
            canvasGroup.Alpha = Numbers.Clamp01(1f - (Clock.Time - fadesAt) / FadeTime);
    }
}
