/*
 * Builds the song card in code, together with the plan of its motions. Build lays out the pieces,
 * stores them in TrackSelectorPopupUI and attaches a StateAnimator that follows the plan from
 * Motions. TrackSelectorPopup steers the plan through its flags and trigger and waits for states
 * by name, so both classes must go on sharing the same constants.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class TrackSelectorTemplate()
    : ScreenTemplate<TrackSelectorPopupUI>(TrackSelectorPopup.AssetPath, ScreenKind.Hud)
{
    public const string HiddenState = "Hidden";

    private const float Height = 48f; // ends above the titles' accents and dots

    protected override int Order => ScreenOrder.Overlay + 1;

    public override IMenu Sample()
    {
        var popup = new TrackSelectorPopup(Nobody<TrackSelectorPopup.IListener>());
        // A new card isn't visible yet, so there is no former song to wait for: it is filled and
        // slides in at once.
        popup.Popup(new AudioTrack("", "Gravel in the Gearbox", "The Lug Nuts", "", ""), animate: true);
        return popup;
    }

    protected override void Build(RectPlacement screen, TrackSelectorPopupUI ui)
    {
        ui.BackgroundButton = screen
            .Piece(ThemeMotions.Sheet)
            .Panel("Card")
            .At(TextAlign.TopLeft, Theme.Margin, 0f, 760f, Height)
            .SceneObject.AddComponent<ButtonExtended>();
        // The whole card is a button that hides it. Without a transition it keeps its look when a
        // pause makes it not interactable.
        ui.BackgroundButton.Transition = StateTransition.None;
        var card = ui.BackgroundButton.Rect;
        ui.AlbumArt = card.Image("Album").At(TextAlign.Left, 5f, 0f, 40f, 40f);
        // The album art ends at 5 + 40 = 45, so the names start clear of it at 62. The two buttons
        // reach 76 + 60 = 136 from the right edge, which leaves a gap of 8 before 144.
        var names = card.Row("Names", 18f).Aligned(TextAlign.Left).Fill(left: 62f, right: 144f);
        ui.TrackText = names.Label("", 32f);
        ui.ArtistText = names.Label("", 27f, color: ThemeColors.Quiet);

        ui.NextTrackButton = card.IconButton(Icon.Right, Height)
            .PassedBy()
            .Changes(PressEffect.Value)
            .At(TextAlign.Right, 8f, 0f, 60f, Height);
        ui.PausePlayButton = card.IconButton(Icon.Pause, Height)
            .PassedBy()
            .Changes(PressEffect.Value)
            .At(TextAlign.Right, 76f, 0f, 60f, Height);
        // Looked up before the play icon is added, so that it can't find that one by mistake.
        ui.StopButtonImage = ui.PausePlayButton.GetComponentInChildren<UiImage>(includeInactive: true)!;
        ui.PlayButtonImage = ui.PausePlayButton.Rect.Icon(Icon.Play, Height * 0.56f);
        // The play icon joins the button after IconButton has built it, so the look has to be told
        // of it.
        ui.PausePlayButton.GetComponent<ButtonLook>()!.AddContent(ui.PlayButtonImage);
        screen.SceneObject.AddComponent<StateAnimator>().Plan = Motions();
    }

    private static StatePlan Motions()
    {
        const string shown = "TrackSelectorEnter",
            exit = TrackSelectorPopup.ExitState,
            dismissed = "TrackSelectorDismiss";
        var above = new Vector2(0f, 90f);
        var isVisible = new MotionCondition(TrackSelectorPopup.VisibleFlag);
        var states = new MotionLayer(
            new MotionState(HiddenState, ThemeMotions.Hidden()),
            new MotionState(shown, ThemeMotions.SlideIn(above)),
            new MotionState(exit, ThemeMotions.SlideOut(above)),
            new MotionState(dismissed, ThemeMotions.SlideOut(new Vector2(400f, 0f)))
        )
        {
            // Dismiss() raises its flag and clears the visible one together, which opens both ways
            // out of the shown state. The dismissal stands before the exit so that the card leaves
            // to the side. A card that is still leaving can turn back to shown; Popup clears the
            // dismiss flag first, or the card would be dismissed again.
            Transitions =
            [
                new(null, HiddenState, Conditions: new MotionCondition(TrackSelectorPopup.HideTrigger)),
                new(shown, dismissed, Conditions: new MotionCondition(TrackSelectorPopup.DismissFlag)),
                new(shown, exit, Conditions: isVisible with { Kind = ConditionKind.False }),
                new(HiddenState, shown, Conditions: isVisible),
                new(exit, shown, Conditions: isVisible),
                new(dismissed, shown, Conditions: isVisible),
            ],
        };
        MotionParameter[] parameters =
        [
            new(TrackSelectorPopup.VisibleFlag, ParameterKind.Bool),
            new(TrackSelectorPopup.DismissFlag, ParameterKind.Bool),
            new(TrackSelectorPopup.HideTrigger, ParameterKind.Trigger),
        ];
        return new StatePlan("Track selector", parameters, states);
    }
}
