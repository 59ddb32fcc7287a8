/*
 * Builds the trophy screen that the final screens share, and the state machine that animates it.
 * Build lays out the trophy, glow and place on the left, lets the subclass fill the right-hand
 * column through Complete, then adds cannons, button and animator. The plan waits with everything
 * hidden until the Play trigger arrives, and the TopThree flag then chooses between the two result
 * clips. The clips' events carry names that FinalScreenUI turns into the impact sound and the
 * confetti.
 */
using System.Linq;
using EngineLayer;
using static FOZ.FinalScreenUI;

namespace FOZ;

/// <summary>
/// A trophy that comes down in the left half of the screen. The right half is for what it has opened.
/// </summary>
internal abstract class FinalScreenTemplate<T>(string path) : ScreenTemplate<T>(path)
    where T : FinalScreenUI, new()
{
    public const string Trophies = "Sprites/Trophy ";

    /// <summary>
    /// Both result clips last 1.8 s. The trophy lands at 0.55 s, and the confetti follows 0.27 s
    /// later.
    /// </summary>
    private const float Length = 1.8f,
        Landing = 0.55f,
        CONFETTI_WAIT_TIME = 0.82f; // seconds

    protected sealed override void Build(RectPlacement screen, T ui)
    {
        screen.Glass().Fill(-Theme.Margin, -Theme.Margin);
        ui.titleText = screen.Header().Title;

        var stage = screen.Piece("Stage").At(TextAlign.Center, -440f, -20f, 760f, 900f);
        var glow = stage.Shape("Glow", ThemeColors.Cash.WithAlpha(0.28f)).At(TextAlign.Top, 0f, 130f, 440f, 440f);
        (glow.Radius, glow.Softness) = (220f, 260f);
        ui.trophyImage = stage.Image("Trophy").At(TextAlign.Top, 0f, 0f, 720f, 720f);
        // Loads trophies 1 to 4 into slots 0 to 3, so a zero-based position can serve as the
        // index.
        ui.trophySlots = [.. Enumerable.Range(1, 4).Select(place => AssetStore.Load<Sprite>(Trophies + place)!)];
        ui.placeText = stage.Heading("", 150f, TextAlign.Center, ThemeColors.Cash).Along(TextAlign.Bottom, 170f);

        var side = screen.Column("Next", 20f).At(TextAlign.Center, 470f, -10f, 860f, 0f).Fitted();
        // The Fade tracks animate this group's alpha; without it they would have nothing to act
        // on.
        side.SceneObject.AddComponent<UiGroup>();
        ui.nextUnlockText = side.Heading("", 84f, TextAlign.Center).Sized(0f, 110f);
        // Called after the heading is made, so that what the subclass adds to the column comes
        // below it.
        Complete(stage, side, ui);

        ui.confettiCannons = ConfettiCannon.Pair(screen);
        ui.nextButton = screen.MainButton("Next");
        screen.Footer().SelectHint();
        ui.SceneObject.AddComponent<StateAnimator>().Plan = Presentation(
            ui.trophyImage.Rect.Centred(),
            glow.Rect.Centred(),
            side
        );
    }

    /// <param name="side">A column below the words about what comes next.</param>
    protected abstract void Complete(RectPlacement stage, RectPlacement side, T ui);

    /// <summary>
    /// Makes the waiting, winning and losing clips and joins them. State names must match
    /// FinalScreenUI.Won and Lost, since FinalScreen compares them to tell whether the animation is
    /// complete.
    /// </summary>
    private static StatePlan Presentation(RectPlacement trophy, RectPlacement glow, RectPlacement side)
    {
        MotionTrack Fade(params (float, float)[] points) =>
            new(HudPieces.PathOf(side), MotionMember.Of<UiGroup>(nameof(UiGroup.Alpha)), ThemeMotions.Curve(points));
        MotionTrack Size(Placement piece, params (float, float)[] points) =>
            HudPieces.Scale(piece, ThemeMotions.Curve(points));

        // A clip of no length that holds trophy and glow at scale 0 and the column at alpha 0.
        var waiting = new MotionClip("Waiting", 0f)
        {
            Tracks = [Size(trophy, (0f, 0f)), Size(glow, (0f, 0f)), Fade((0f, 0f))],
        };
        // The trophy swells to 1.45 at 0.35 s, dips to 0.94 as it lands and settles at 1 by 0.7 s.
        // The glow starts only at the landing, and the column fades in from 1 s to 1.3 s.
        var won = new MotionClip(Won, Length)
        {
            Tracks =
            [
                Size(trophy, (0f, 0f), (0.35f, 1.45f), (Landing, 0.94f), (0.7f, 1f)),
                Size(glow, (Landing, 0f), (0.7f, 1.5f), (Length, 1f)),
                Fade((1f, 0f), (1.3f, 1f)),
            ],
            Events = [(Landing, Impact), (CONFETTI_WAIT_TIME, Confetti)],
        };
        // The trophy stops at 0.85 of its size, the glow stays at 0 and no confetti event is
        // raised.
        var lost = new MotionClip(Lost, Length)
        {
            Tracks = [Size(trophy, (0f, 0f), (Landing, 0.85f)), Size(glow, (0f, 0f)), Fade((1f, 0f), (1.3f, 1f))],
            Events = [(Landing, Impact)],
        };
        // Both ways out of waiting need the same trigger and differ only in the flag, so TopThree
        // must be set before Play is triggered.
        var layer = new MotionLayer(
            new MotionState("Waiting", waiting),
            new MotionState(Won, won),
            new MotionState(Lost, lost)
        )
        {
            Transitions =
            [
                new("Waiting", Won, 0f, 0f, new(Play), new(TopThree)),
                new("Waiting", Lost, 0f, 0f, new(Play), new(TopThree, ConditionKind.False)),
            ],
        };
        return new StatePlan("Trophy", [new(Play, ParameterKind.Trigger), new(TopThree, ParameterKind.Bool)], layer);
    }
}
