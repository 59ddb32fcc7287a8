/*
 * Builds the common parts of a colour wheel screen and stores them in the ColorWheelMenuUI, from
 * which the menu later wires its events. ColorWheel makes the dock first, because Wheel, the orb
 * and MoveDock all work on it. Wheel then joins the picker, the picture and the marker, so that
 * the picture on show is also the one from which colours are read.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What the two screens with a colour wheel have in common. The sticks belong to the wheel, so only the button that
/// buys takes the focus.
/// </summary>
public static class ColorWheelLayout
{
    public const string Picture = "UITextures/colourWheel";

    /// <summary>
    /// The wheel's size and radii, in the units in which saved colours have their places. The picture reaches a little
    /// beyond both radii.
    /// </summary>
    public const float Size = 928f,
        InnerRadius = 178f,
        OuterRadius = 456f;

    /// <summary>
    /// The wheel is drawn at 928 × 0.78, about 724 units, which leaves some 28 units to each edge
    /// of the dock of 780. The hole has a radius of 178 × 0.78, about 139, and so has room for the
    /// orb of 250 across.
    /// </summary>
    private const float Scale = 0.78f,
        DockSize = 780f,
        DockTop = 290f;

    /// <returns>The footer.</returns>
    internal static RectPlacement ColorWheel(
        this RectPlacement screen,
        ColorWheelMenuUI ui,
        string titleKey,
        string typeKey
    )
    {
        screen.Shade(TextAlign.Top, 420f);
        screen.Shade(TextAlign.Bottom, 420f);
        screen.Header(titleKey);
        ui.Dock = screen.Piece("Dock");
        MoveDock(ui.Dock, toLeft: true);
        ui.Dock.Wheel(ui);

        ui.CentralPaintOrb = ui
            .Dock.Orb("Paint type", 236f)
            .At(TextAlign.Center, 0f, 0f, 250f, 250f)
            .PressedBy(ActionableType.Action3, EngineLayer.Key.T)
            .Changes(PressEffect.View);
        // Keeps the orb from growing when it is selected, since PaintOrb then works out a scale of
        // (1 + 1) / 2 = 1. Its default of 2 would give 1.5 and push the ball of 236 over the ring.
        ui.CentralPaintOrb.scaleFactor = 1f;
        ui.PaintType = ui.CentralPaintOrb.Rect.Heading("", 54f, TextAlign.Center).Fill(left: 24f, right: 24f);

        var footer = screen.Footer();
        // Both ways out are made here, but ColorWheelMenu shows just one of them: back while
        // nothing has changed, cancel afterwards.
        ui.BackButton = footer.Back();
        ui.CancelButton = footer.Back("menu_cancel");
        ui.PaintTypeHint = footer.Hint(typeKey, ActionableType.Action3, [EngineLayer.Key.T]);

        ui.BuyButton = screen.Deed("Buy").TakesFocus();
        ui.Price = screen.PriceTag();
        ui.BuyButton.HeldBack(ui.Price);
        return footer;
    }

    /// <summary>A price beside the button at the lower right.</summary>
    internal static UiText PriceTag(this RectPlacement screen)
    {
        UiText price = screen.Price(84f, TextAlign.Right);
        price.Rect.Parent!.SceneObject.Rect!.At(TextAlign.BottomRight, Theme.Margin + 600f, 52f, 360f, 116f);
        return price;
    }

    /// <summary>
    /// Used with the left side while building, and again by ColorWheelMenu when it is shown, with
    /// the side it was given.
    /// </summary>
    internal static void MoveDock(RectPlacement dock, bool toLeft) =>
        dock.At(toLeft ? TextAlign.TopLeft : TextAlign.TopRight, Theme.Margin - 30f, DockTop, DockSize, DockSize);

    internal static PaintOrb Orb(this RectPlacement parent, string name, float diameter)
    {
        var orb = parent.Piece(name).SceneObject.AddComponent<PaintOrb>().PassedBy();
        orb.SceneObject.AddComponent<UIButtonSound>().SoundCache = ThemeSounds.Button;
        var window = orb.Rect.Piece("Window").SceneObject.AddComponent<UiModels>();
        orb.Transition = StateTransition.None;
        // PaintOrb scales this graphic, so the ball has to hang below it to grow along.
        orb.TargetGraphic = window;

        var ball = new SceneObject("Ball") { Layer = LayerTable.UI };
        ball.Placement.SetParent(window.Rect, keepWorldPlacement: false);
        // Divides by the mesh's own width, so the ball gets the wanted diameter whatever size the
        // mesh has: 236 with a mesh 2 units wide gives a scale of 118.
        ball.Placement.LocalScale = new Vector3(diameter / MeshShapes.Sphere.Bounds.Size.X);
        orb.meshFilter = ball.AddComponent<MeshHolder>();
        orb.meshFilter.SharedMesh = MeshShapes.Sphere;
        orb.meshRenderer = ball.AddComponent<MeshRenderer>();
        return orb;
    }

    private static void Wheel(this RectPlacement dock, ColorWheelMenuUI ui)
    {
        var disc = dock.Shape("Wheel", ThemeColors.Panel);
        disc.Radius = DockSize / 2f;
        // The whole disc takes presses, not the ring alone, so that a drag can begin beside the
        // ring and still steer the marker.
        disc.IsTarget = true;
        var picker = ui.ColourPicker = disc.SceneObject.AddComponent<PaintColourPicker>().PassedBy();
        picker.Transition = StateTransition.None;
        (picker.innerRadius, picker.outerRadius) = (InnerRadius, OuterRadius);

        var ring = disc.Rect.Picture("Ring").At(TextAlign.Center, 0f, 0f, Size, Size);
        // Scaled instead of made smaller, so that positions inside stay in units of the full 928
        // and saved places and both radii remain valid.
        ring.Rect.LocalScale = new Vector3(Scale);
        ring.Picture = picker.reference = Assets.Load<Sprite>(Picture)!.Texture;
        picker.wheelArea = ring.Rect;

        // A light ring within a dark one, to be seen on every colour.
        var marker = ring
            .Rect.Piece("Marker")
            .At(TextAlign.Center, 0f, 0f, 0f, 0f)
            .SceneObject.AddComponent<ColourPickerMarker>();
        // Set before the hoops are made, because Hoop looks the marker up in the UI.
        ui.ColourMarker = picker.colourMarker = marker;
        // This and both frames must be in place before the radii, whose setters lay the frames out
        // and switch their graphics on or off.
        marker.showGraphic = true;
        marker.visualBoundsSpace = Hoop(40f, 20f, ThemeColors.TextOnAccent);
        marker.visualBoundsInteraction = Hoop(35f, 10f, ThemeColors.Text);
        (marker.SpaceRadius, marker.InteractionRadius) = (40f, 35f);

        RectPlacement Hoop(float radius, float width, Color color)
        {
            var hoop = ui.ColourMarker.SceneObject.Rect!.Shape("Hoop", color);
            (hoop.Radius, hoop.Border) = (radius, width);
            return hoop.Rect;
        }
    }
}
