/*
 * Builds the object tree of a score display and fills the fields of its UI object, which
 * ScoreEventHUD then writes to. Build places the clock, the bonus badge, the trick panel and the
 * banners before the animator, because the motion layers need their placements. Layers and
 * parameters end in one StatePlan, joined by the names in ScoreEventHUDUI, which ScoreEventHUD
 * also uses to set them. Subclasses add their own pieces in Complete.
 */
using System.Collections.Generic;
using EngineLayer;
using static FOZ.ScoreEventHUDUI;

namespace FOZ;

/// <summary>The layout that the displays of all runs for points share.</summary>
internal abstract class ScoreHUDTemplate<T>(string path) : ScreenTemplate<T>(path, ScreenKind.Hud)
    where T : ScoreEventHUDUI, new()
{
    /// <summary>
    /// Comes to Edge + ClockHeight - 4. Build puts the bonus badge 40 further down.
    /// </summary>
    protected const float BelowClock = HudPieces.Edge - 16f + HudPieces.ClockHeight + 12f;

    /// <summary>
    /// The "Banked" banner hangs from PanelTop too: it starts at 330 - 150 = 180 and is 170 high,
    /// so it reaches 20 into the top of the panel.
    /// </summary>
    private const float PanelTop = 330f,
        PanelWidth = 720f;

    protected override int Order => ScreenOrder.Backdrop;

    /// <summary>
    /// Sealed, so that the fields ScoreEventHUD relies on are filled for each kind of run.
    /// Subclasses extend the layout through Complete.
    /// </summary>
    protected sealed override void Build(RectPlacement screen, T ui)
    {
        (var clock, ui.timeValue, ui.timeText) = screen.RunClock();
        ui.panicGlow = clock.Shape("Panic", ThemeColors.Bad.WithAlpha(0.75f), Theme.Slant);
        // First among its siblings, so that it is drawn behind the rest of the clock.
        ui.panicGlow.Placement.SiblingIndex = 0;
        // SetTime switches the glow only when panic begins or ends, and it takes the run to begin
        // without panic, so the glow has to start disabled.
        ui.panicGlow.Enabled = false;
        var bonus = screen.Piece("Bonus").At(TextAlign.Top, 0f, BelowClock + 40f, 600f, 64f).Centred();
        ui.bonusText = bonus.Badge(ThemeColors.Cash, 46f);
        ui.bonusText.Rect.Parent!.SceneObject.Rect!.At(TextAlign.Center, 0f, 0f, 0f, 0f).Hidden();

        var (panel, points, backdrop) = TrickPanel(screen, ui);
        // The score punch scales only the points, while the shake moves the whole panel, with the
        // multiplier badge in it.
        List<MotionLayer> layers =
        [
            HudPieces.Punch(ScorePunch, points, 1.16f),
            HudPieces.Punch(MultiplierPunch, ui.multiplierParent.Placement, 1.9f),
            HudPieces.Shake(ScoreShake, panel),
            HudPieces.Beat(TimePanic, clock, 1.1f, 1f),
            HudPieces.Beat(Bonus, bonus, 1.12f, 0.6f),
            Stamp(
                Banked,
                Banner(screen, "Banked", 150f, ThemeColors.Good, out ui.banked)
                    .At(TextAlign.TopRight, HudPieces.Edge + 20f, PanelTop - 150f, PanelWidth, 170f)
            ),
            Stamp(
                Announce,
                Banner(screen, "Announcement", 190f, ThemeColors.Text, out ui.announcement)
                    .At(TextAlign.Top, 0f, 330f, 1100f, 220f)
            ),
        ];
        // Tests the UI object itself, as T is only known to be a ScoreEventHUDUI. The layer has to
        // be added before the list is copied into the plan below.
        if (ui is ScoreRankedEventHUDUI ranked)
            layers.Add(Ranking(screen, ranked));
        Complete(screen, ui, backdrop);

        // Each kind must fit the call that sets it: TimePanic is set with SetBool, the punches,
        // the shake and the banners with SetTrigger. PositionPunch is declared for unranked
        // displays too, where no layer listens to it.
        MotionParameter[] parameters =
        [
            new(TimePanic, ParameterKind.Bool),
            new(Bonus, ParameterKind.Bool),
            new(PositionPunch, ParameterKind.Trigger),
            new(ScorePunch, ParameterKind.Trigger),
            new(MultiplierPunch, ParameterKind.Trigger),
            new(ScoreShake, ParameterKind.Trigger),
            new(Banked, ParameterKind.Trigger),
            new(Announce, ParameterKind.Trigger),
        ];
        screen.SceneObject.AddComponent<StateAnimator>().Plan = new StatePlan(Path, parameters, [.. layers]);
    }

    /// <summary>Adds what only this kind of run shows.</summary>
    /// <param name="trickBackdrop">The plate behind the name of the trick.</param>
    protected virtual void Complete(RectPlacement screen, T ui, UiShape trickBackdrop) { }

    /// <summary>
    /// Fills the trick fields of the UI object. It returns the panel for the shake, the points for
    /// the punch, and the plate behind the trick's name for Complete.
    /// </summary>
    private static (RectPlacement Panel, RectPlacement Points, UiShape Backdrop) TrickPanel(RectPlacement screen, T ui)
    {
        var panel = screen.Piece("Tricks").At(TextAlign.TopRight, HudPieces.Edge + 20f, PanelTop, PanelWidth, 250f);
        // One group over name, points and badge, so that FadeTricks fades them together.
        ui.trickGroup = panel.SceneObject.AddComponent<UiGroup>();
        var points = panel.Piece("Points");

        // The row is 88 high and the plate of the points starts at 88, so the two touch. Its width
        // of 0 is replaced by Fitted, which follows the length of the trick's name.
        var name = points
            .Row("Name", 0f, new Edges(32f, 0f))
            .Aligned(TextAlign.Center)
            .At(TextAlign.TopRight, -14f, 0f, 0f, 88f)
            .Fitted(width: true, height: false);
        var backdrop = name.Shape("Plate", ThemeColors.Accent, Theme.Slant);
        backdrop.Rect.Loose();
        ui.tricks = name.Heading("", 72f, TextAlign.Center, ThemeColors.TextOnAccent).OneLine();
        ui.tricks.Capitals = false; // units keep their small letters

        var plate = points
            .Shape("Plate", ThemeColors.Panel, Theme.Slant)
            .At(TextAlign.TopRight, 3f, 88f, 480f, 150f)
            .Rect;
        ui.score = plate.Heading("", 136f, TextAlign.Right).Fill(left: 30f, right: 36f, top: -10f, bottom: -10f);

        // A child of the panel and not of the points, so that the two punches do not add up. The
        // plate reaches from 3 to 483 from the right, which leaves a gap of 12 before the badge at
        // 495. Both have their middle at a height of 163.
        var badge = panel
            .Shape("Multiplier", ThemeColors.Cash, Theme.Slant)
            .At(TextAlign.TopRight, 495f, 100f, 150f, 126f)
            .Rect.Centred();
        ui.multiplier = badge
            .Heading("", 116f, TextAlign.Center, ThemeColors.TextOnAccent)
            .Fill(top: -10f, bottom: -10f);
        // SetTrick hides this whole object while the multiplier is 1 or less.
        ui.multiplierParent = badge.SceneObject;
        return (panel, points, backdrop);
    }

    /// <summary>
    /// Fills the fields that only a ranked display has, and returns the layer that SetPosition
    /// triggers.
    /// </summary>
    private static MotionLayer Ranking(RectPlacement screen, ScoreRankedEventHUDUI ui)
    {
        (var place, ui.position, ui.posText) = screen.Place();
        (ui.total, ui.scoreToBeat) = screen.BesidePlace(400f);
        return HudPieces.Punch(PositionPunch, place, 1.25f);
    }

    /// <summary>
    /// Returns the holder, whose scale and alpha Stamp animates. The row inside grows with its
    /// text.
    /// </summary>
    private static RectPlacement Banner(RectPlacement screen, string name, float size, Color color, out UiText text)
    {
        var holder = screen.Piece(name);
        // Invisible until the trigger plays Stamp's alpha curve, which also ends at 0.
        holder.SceneObject.AddComponent<UiGroup>().Alpha = 0f;
        // The name passed in must equal the constant Banked for the row to keep to the right, in
        // line with the trick panel. Other banners are centred.
        var align = name == Banked ? TextAlign.Right : TextAlign.Center;
        var row = holder
            .Row("Row", 0f, new Edges(48f, 0f))
            .Aligned(TextAlign.Center)
            .At(align, 0f, 0f, 0f, size * 1.05f)
            .Fitted(width: true, height: false);
        row.Shape("Plate", ThemeColors.Panel, Theme.Slant).Rect.Loose();
        text = row.Heading("", size, TextAlign.Center, color).OneLine();
        return holder;
    }

    // The banner comes down large, stays for a moment, and fades.
    private static MotionLayer Stamp(string trigger, RectPlacement banner) =>
        HudPieces.Once(
            trigger,
            2f,
            HudPieces.Scale(banner.Centred(), ThemeMotions.Curve((0f, 1.6f), (0.12f, 0.95f), (0.22f, 1f))),
            new MotionTrack(
                HudPieces.PathOf(banner),
                MotionMember.Of<UiGroup>(nameof(UiGroup.Alpha)),
                ThemeMotions.Curve((0f, 0f), (0.08f, 1f), (1.6f, 1f), (2f, 0f))
            )
        );
}
