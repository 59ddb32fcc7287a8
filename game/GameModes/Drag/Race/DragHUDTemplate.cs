/*
 * Lays out the race display and hands its pieces to the fields of DragModeHUDUI, which DragModeHUD
 * writes to during the race. Build also adds an animator whose plan pairs three triggers with the
 * clock, the place and the message; DragModeHUD sets these same triggers by name.
 */
using EngineLayer;
using JUXFramework;
using static FOZ.DragModeHUDUI;

namespace FOZ;

internal sealed class DragHUDTemplate() : ScreenTemplate<DragModeHUDUI>(DragModeHUD.AssetPath, ScreenKind.Hud)
{
    protected override int Order => ScreenOrder.Backdrop;

    public override IMenu Sample()
    {
        // Fills a display for two with fixed values. The off-track call comes last and brings up
        // both the message and the penalty clock, which the constructor leaves hidden.
        var hud = new DragModeHUD(2);
        hud.SetTime(12.345f);
        hud.SetPosition(1, 2);
        hud.SetDistance(14f);
        hud.SetOffTrackTime(1.6f);
        return hud;
    }

    protected override void Build(RectPlacement screen, DragModeHUDUI ui)
    {
        (var clock, ui.time, var caption) = screen.RunClock();
        caption.Says("general_time");
        ui.penaltyTimer = screen.PenaltyClock();
        (ui.positionGroup, ui.positionValue, ui.positionText) = screen.Place();
        (ui.leadValue, ui.leadText) = screen.BesidePlace(280f);
        ui.leadText.Capitals = false;

        var message = screen.Piece("Message").At(TextAlign.TopRight, HudPieces.Edge + 20f, 330f, 900f, 110f).Centred();
        // The group sits on the whole message, so that one alpha fades plate and letters together.
        ui.canvasGroup = message.SceneObject.AddComponent<UiGroup>();
        var row = message
            .Row("Row", 0f, new Edges(44f, 0f))
            .Aligned(TextAlign.Center)
            .At(TextAlign.Right, 0f, 0f, 0f, 110f)
            .Fitted(width: true, height: false);
        ui.reactionPlate = row.Shape("Plate", ThemeColors.Good, Theme.Slant);
        ui.reactionPlate.Rect.Loose();
        ui.reactionType = row.Heading("", 84f, TextAlign.Center).OneLine();
        ui.reactionType.Capitals = false;

        MotionParameter[] triggers =
        [
            new(Split, ParameterKind.Trigger),
            new(PositionPunch, ParameterKind.Trigger),
            new(MessagePunch, ParameterKind.Trigger),
        ];
        // The plan looks up triggers by the constants of DragModeHUDUI. A punch whose name differs
        // from the one that DragModeHUD sets would not play.
        screen.SceneObject.AddComponent<StateAnimator>().Plan = new StatePlan(
            Path,
            triggers,
            [
                HudPieces.Punch(Split, clock, 1.25f),
                HudPieces.Punch(PositionPunch, ui.positionGroup, 1.25f),
                HudPieces.Punch(MessagePunch, message, 1.15f),
            ]
        );
    }
}
