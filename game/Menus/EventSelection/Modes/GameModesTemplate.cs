/*
 * Builds the screen that GameModeSelect runs. Build lays out the title, carousel, arrows, dots and
 * buttons, and has Card make one hidden card for each kind that has one. It stores them in the UI
 * object, from which the menu's constructor takes the cards on offer and shows them. Sample makes
 * a menu with a listener that belongs to nobody.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;
using EventTypes = FOZ.GameModeSelect.EventTypes;

namespace FOZ;

internal sealed class GameModesTemplate() : ScreenTemplate<GameModesUI>(GameModeSelect.AssetPath)
{
    private const float CardWidth = 680f,
        CardHeight = 860f,
        Gap = 24f;

    public override IMenu Sample()
    {
        // 255 sets all eight flags, so every card is in the sample; it opens on the second, which
        // has a neighbour on both sides.
        var menu = new GameModeSelect((EventTypes)255, Nobody<GameModeSelect.IListener>());
        menu.SetScrollPosition(1, immediate: true);
        return menu;
    }

    protected override void Build(RectPlacement screen, GameModesUI ui)
    {
        ui.title = screen.Header("event_choose_kind").Title;
        ui.scroll = screen.Carousel().At(TextAlign.Center, 0f, -20f, 0f, CardHeight);
        // With anchors at both sides and a width of 0, the carousel spans the full width of the
        // screen, while its height stays fixed.
        ui.scroll.Rect.AnchorMin = new Vector2(0f, 0.5f);
        ui.scroll.Rect.AnchorMax = new Vector2(1f, 0.5f);
        ui.listArea = ui.scroll.content;
        // A little smaller than a card, 584 by 764, as the target for the tutorial's ping.
        ui.boxTarget = ui
            .scroll.Rect.Piece("Middle")
            .At(TextAlign.Center, 0f, 0f, CardWidth - 4f * Gap, CardHeight - 4f * Gap);
        (ui.leftButton, ui.rightButton) = ui.scroll.Arrows();
        ui.leftButton.PressedBy(ActionableType.LeftBumper, EngineLayer.Key.Q);
        ui.rightButton.PressedBy(ActionableType.RightBumper, EngineLayer.Key.E);
        ui.bubbleSelect = ui.scroll.Rect.Dots().Along(TextAlign.Bottom, 40f, -50f);

        // Cards are made for all five kinds, as the build doesn't know which are on offer.
        ui.freestyleIcon = Card(screen, EventTypes.Freestyle);
        ui.dragIcon = Card(screen, EventTypes.Drag);
        ui.quaterMileIcon = Card(screen, EventTypes.QuarterMile);
        ui.mudBoggingIcon = Card(screen, EventTypes.MudBogging);
        ui.practiceIcon = Card(screen, EventTypes.Practice);

        // The focus stays on the button, so that keys and pad go through the arrows, which the phase may hold back.
        ui.scroll.PassedBy();
        ui.selectButton = screen.MainButton("Select");
        SideSteps.Add(ui.selectButton, ui.leftButton, ui.rightButton);
        ui.backButton = screen.Footer().Back();
    }

    private static ButtonExtended Card(RectPlacement screen, EventTypes kind)
    {
        var button = screen
            .Piece(kind.ToString())
            .Sized(CardWidth, 0f)
            .Hidden()
            .SceneObject.AddComponent<ButtonExtended>()
            .PassedBy();
        // The card sits inside the button, so that growing and shrinking it leaves the size of the
        // button alone.
        var card = button.Rect.Piece("Card").Fill(Gap, Gap, Gap, Gap).SceneObject.AddComponent<GameModeCard>();
        RectPlacement body = card.SceneObject.Rect!;
        var plate = body.Shape("Plate", ThemeColors.PanelSolid);
        plate.Radius = 8f;
        plate.IsTarget = true;
        // GameModeCard does the lighting up, so the button needs no look of its own for each
        // state.
        button.Transition = StateTransition.None;
        button.TargetGraphic = plate;
        button.SceneObject.AddComponent<UIButtonSound>().SoundCache = ThemeSounds.Button;

        // Left empty, since the menu's constructor sets the name of the mode.
        body.Heading("", 124f, TextAlign.Center).Along(TextAlign.Bottom, 140f, 140f, 28f);
        body.Label("", 40f, TextAlign.Top, ThemeColors.Quiet)
            .Along(TextAlign.Bottom, 120f, 24f, 40f)
            .Says(GameModeSelect.KeyOf(kind) + "_description");
        GameModePosters.Draw(body.Piece("Poster").Along(TextAlign.Top, 510f), kind);
        card.frame = body.Shape("Frame", ThemeColors.Accent).Fill(-6f, -6f, -6f, -6f);
        (card.frame.Radius, card.frame.Border) = (12f, 8f);
        // Lies over the whole card. GameModeCard sets its alpha: 0.42 at the side, 0.21 halfway, 0
        // in the middle.
        card.shade = body.Shape("Shade", Color.Black);
        return button;
    }
}
