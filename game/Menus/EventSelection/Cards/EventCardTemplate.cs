/*
 * Builds the object tree of an event card and hands its parts to the UI object. A derived template
 * calls AddCard first, which makes the list entry, the Body that fades and scales, and the Face
 * with the texts, award and progress strip. It then passes the returned face to AddLock, which
 * lays the cover on top and sets up the unlock animation. The animation finds its targets by path,
 * so the names given to the pieces and the paths in the tracks must agree.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>Builds what all event cards share. Their list decides how wide they are.</summary>
internal abstract class EventCardTemplate<T>(string path) : ScreenTemplate<T>(path, ScreenKind.Piece)
    where T : EventMenuItemUI, new()
{
    /// <summary>The width that is kept free at the right for the award.</summary>
    protected const float AwardWidth = 820f;

    private const float Gap = 24f;
    private static readonly Vector2 awardPlace = new(0.86f, 0.36f); // the award's middle, as a share of the face

    /// <returns>The face of the card.</returns>
    protected static RectPlacement AddCard(RectPlacement root, T ui, float height)
    {
        root.At(TextAlign.Center, 0f, 0f, DualEventTypeSelect.CardWidth, height);
        ui.button = root.Entry(DualEventTypeSelect.CardWidth, Gap);
        root.GetComponent<ButtonLook>()!.Swell = 1f;
        // Copied before Body exists, so Body is not asked to become its own child, and the loop
        // below can reparent the plates without changing the list it walks.
        Placement[] plates = [.. root.Children];
        RectPlacement body = root.Piece("Body");
        foreach (Placement plate in plates)
            plate.SetParent(body, keepWorldPlacement: false);
        // This group sits on Body and not on the root, so EventMenuItemUI.Transition can shrink
        // and fade the visible part while the entry keeps its width.
        ui.canvasGroup = body.SceneObject.AddComponent<UiGroup>();
        ui.levelIcons = root.SceneObject.AddComponent<LevelIconStore>();

        RectPlacement face = body.Piece("Face").Fill(Gap, Gap, Gap, Gap);
        ui.title = face.Heading("", 54f, TextAlign.Left, ThemeColors.Accent).Along(TextAlign.Top, 64f, 22f, 64f);
        ui.description = face.Piece("Name")
            .Fill(left: 60f, right: AwardWidth)
            .Heading("", 124f)
            .Along(TextAlign.Top, 140f, 70f);
        // One sprite serves all four places, so on such a card only the colour from Awards.MetalOf
        // tells them apart.
        ui.firstPlace = ui.secondPlace = ui.thirdPlace = ui.noPlace = ThemeIcons.Of(Icon.Trophy);
        ui.awardImage = face.Image("Award", ui.noPlace).At(TextAlign.Center, 0f, 0f, 400f, 220f);
        ui.awardImage.Rect.AnchorMin = ui.awardImage.Rect.AnchorMax = awardPlace;

        ui.progressArea = face.Shape("Progress", ThemeColors.Good, Theme.Slant)
            .Rect.At(TextAlign.TopRight, 40f, -22f, 620f, 76f);
        // In the strip of 620 this text runs from 32 to 280 and the progress text from 290 to 588,
        // so the two do not overlap.
        ui.continueText = ui
            .progressArea.Heading("", 54f, TextAlign.Left, ThemeColors.TextOnAccent)
            .Fill(left: 32f, right: 340f);
        ui.progressText = ui
            .progressArea.Label("", 44f, TextAlign.Right, ThemeColors.TextOnAccent)
            .Fill(left: 290f, right: 32f);
        return face;
    }

    /// <summary>
    /// Adds the lock. It must come last, because it lies over all the rest. The card can be read through it, and the
    /// lock stands where the award would be.
    /// </summary>
    protected static void AddLock(RectPlacement face, T ui)
    {
        RectPlacement cover = face.Shape("Lock", Color.Hex(0x06070A, 0.62f)).Rect;
        RectPlacement icon = cover.Icon(Icon.Lock).At(TextAlign.Center, 0f, 0f, 140f, 140f).Rect;
        icon.AnchorMin = icon.AnchorMax = awardPlace;
        cover
            .Label("", 44f, color: ThemeColors.Cash)
            .OneLine()
            .At(TextAlign.TopLeft, 60f, 182f, 1060f, 58f)
            .Says("career_locked_reason");
        // The whole cover, not just the icon, so EventMenuItem.Unlock shows or hides the shade,
        // the icon and the reason together.
        ui.lockIcon = cover.Hidden().SceneObject;
        // The second track below fades the cover through this group.
        cover.SceneObject.AddComponent<UiGroup>();

        // Pairs of time and value: the lock shrinks to 0.9 at 0.2, then grows to 1.8 at 0.6, where
        // the clip ends.
        KeyCurve grow = ThemeMotions.Curve((0f, 1f), (0.2f, 0.9f), (0.6f, 1.8f));
        var clip = new MotionClip("Unlock", 0.6f)
        {
            Tracks =
            [
                new MotionTrack("Body/Face/Lock/Lock", MotionMember.Scale, grow, grow),
                new MotionTrack(
                    "Body/Face/Lock",
                    MotionMember.Of<UiGroup>(nameof(UiGroup.Alpha)),
                    ThemeMotions.Curve((0.2f, 1f), (0.6f, 0f))
                ),
                new MotionTrack(
                    "Body",
                    MotionMember.Of<UiGroup>(nameof(UiGroup.Alpha)),
                    ThemeMotions.Curve((0.2f, 0.5f), (0.6f, 1f))
                ),
            ],
        };
        // The parameter, the condition and UnlockAnimated all use this one name; a different name
        // in one of them would leave the animation unplayed.
        const string trigger = EventMenuItem<T>.UnlockTrigger;
        // There is a transition to Unlock and none back, so a card stays in that state once
        // triggered.
        var layer = new MotionLayer(new MotionState("Rest"), new MotionState("Unlock", clip))
        {
            Transitions = [new MotionTransition("Rest", "Unlock", Conditions: new MotionCondition(trigger))],
        };
        ui.SceneObject.AddComponent<StateAnimator>().Plan = new StatePlan(
            "Event card",
            [new MotionParameter(trigger, ParameterKind.Trigger)],
            layer
        );
    }
}
