/*
 * Builds the decal placing screen and stores its widgets in the DecalBuyUI fields that
 * DecalBuyMenu works on. Build makes the header, the row of tools and the footer. AddGestures,
 * AddViews and AddLooks each append slots to the row, so the order of these calls is the order of
 * the tools on screen. Sample shows the result with made-up data and a listener that stands for
 * nobody.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DecalBuyTemplate() : ScreenTemplate<DecalBuyUI>(DecalBuyMenu.AssetPath)
{
    private const float ToolWidth = 170f,
        ToolHeight = 160f;

    /// <summary>
    /// The decal is not owned, so the sample shows the price and the buy text, with the mirror
    /// toggle on.
    /// </summary>
    public override IMenu Sample()
    {
        var menu = new DecalBuyMenu(
            new DecalTextPlacement("Mud Hen") { IsMirrored = true },
            ownsDecal: false,
            Nobody<DecalBuyMenu.IDecalBuyListener>()
        );
        menu.UpdateGestureButtons(GestureMode.Move, forceOrbitCamera: false);
        // Reads as layer 3 of 5: the index 2 is counted from one, and the decal itself is added to
        // the 4 others.
        menu.SetLayer(2, 4);
        return menu;
    }

    protected override void Build(RectPlacement screen, DecalBuyUI ui)
    {
        screen.Shade(TextAlign.Top, 360f);
        screen.Shade(TextAlign.Bottom, 480f);
        ui.hint = screen.Header("menu_decals").Note;

        // Kept as menuLayout too, because the menu lays this row out again whenever it is shown.
        var bar = ui.menuLayout = screen
            .Row("Tools", 12f)
            .Aligned(TextAlign.Center)
            .Along(TextAlign.Bottom, ToolHeight, inset: 196f);
        AddGestures(bar, ui);
        bar.Piece("Gap").Sized(24f, 1f);
        AddViews(Slot(bar), ui);
        AddLooks(bar, ui);
        bar.Piece("Gap").Sized(24f, 1f);
        ui.layerDownButton = Slot(bar)
            .Tool<ButtonExtended>("menu_layer_down", Icon.Lower, ActionableType.LeftBumper, EngineLayer.Key.Z);
        ui.layerUpButton = Slot(bar)
            .Tool<ButtonExtended>("menu_layer_up", Icon.Raise, ActionableType.RightBumper, EngineLayer.Key.X);

        var footer = screen.Footer();
        ui.cancelButton = footer.Back("menu_cancel");
        ui.layer = footer.Label("", 38f, TextAlign.Left, ThemeColors.Quiet).OneLine();
        ui.buyButton = screen.Deed("Buy").TakesFocus().HeldBack();
        ui.price = screen.PriceTag();
        // The parent of the price text is the whole tag, so hiding it for an owned decal leaves no
        // empty frame behind.
        ui.priceHolder = ui.price.Rect.Parent!.SceneObject.Rect!;
    }

    /// <summary>
    /// Gives each tool a place of the same size, appended at the end of the row.
    /// </summary>
    private static RectPlacement Slot(RectPlacement bar) => bar.Piece("Slot").Sized(ToolWidth, ToolHeight);

    private static void AddGestures(RectPlacement bar, DecalBuyUI ui)
    {
        ui.cameraButton = Slot(bar)
            .Tool<ButtonToggle>("decal_tool_camera", Icon.Camera, ActionableType.DPadDown, EngineLayer.Key.Q);
        ui.moveButton = Slot(bar)
            .Tool<ButtonToggle>("decal_tool_move", Icon.Move, ActionableType.DPadUp, EngineLayer.Key.W);

        // Both rotate buttons fill one slot. The stepped one starts hidden, and
        // UpdateGestureButtons later keeps exactly one holder shown.
        RectPlacement turning = Slot(bar),
            free = turning.Piece("Free"),
            stepped = turning.Piece("Stepped").Hidden();
        (ui.rotateHolder, ui.rotateSteppedHolder) = (free.SceneObject, stepped.SceneObject);
        ui.rotateButton = free.Tool<ButtonToggle>(
            "decal_tool_rotate",
            Icon.Restart,
            ActionableType.DPadLeft,
            EngineLayer.Key.E
        );
        // Has the same key and pad button as the free one, so the player presses the same control
        // again to change between them.
        ui.rotateSteppedButton = stepped.Tool<ButtonToggle>(
            "decal_tool_rotatestepped",
            Icon.Steps,
            ActionableType.DPadLeft,
            EngineLayer.Key.E
        );
        ui.scaleButton = Slot(bar)
            .Tool<ButtonToggle>("decal_tool_scale", Icon.Scale, ActionableType.DPadRight, EngineLayer.Key.R);

        // The stepped button stays out of the group, since it must answer a second press while
        // chosen. Flip and mirror stay out as well, because they can be on beside any tool. The
        // menu later reads this group from the move button.
        var group = bar.SceneObject.AddComponent<ButtonToggleGroup>();
        ui.cameraButton.ToggleGroup =
            ui.moveButton.ToggleGroup =
            ui.rotateButton.ToggleGroup =
            ui.scaleButton.ToggleGroup =
                group;
    }

    private static void AddViews(RectPlacement slot, DecalBuyUI ui)
    {
        // No icon is passed, as the button gets one for each direction below, of which only the
        // eye starts visible.
        var views = ui.cameraAlignButton = slot.Tool<DirectionalImageButton>(
            "decal_tool_view",
            null,
            ActionableType.Action4,
            EngineLayer.Key.V
        );
        views.defaultImage = views.ToolIcon(Icon.Eye);
        views.left = views.ToolIcon(Icon.Truck).Hidden();
        views.right = views.ToolIcon(Icon.Truck).Hidden();
        // Left and right use the same picture; a scale of -1 along X turns it round for the left.
        views.left.Rect.LocalScale = new Vector3(-1f, 1f, 1f);
        views.front = views.ToolIcon(Icon.TruckFront).Hidden();
        views.back = views.ToolIcon(Icon.TruckRear).Hidden();
        views.top = views.ToolIcon(Icon.TruckTop).Hidden();
    }

    private static void AddLooks(RectPlacement bar, DecalBuyUI ui)
    {
        ui.colourButton = Slot(bar)
            .Tool<ButtonExtended>("decal_tool_colour", null, ActionableType.Action3, EngineLayer.Key.C);
        var rim = ui.colourButton.Rect.Shape("Rim", ThemeColors.Edge).At(TextAlign.Center, 2f, 14f, 76f, 76f);
        // An inset of 6 on each side leaves 64 of the rim's 76. The radii 38 and 32 are half of
        // these sizes, which makes both shapes circles.
        var swatch = rim.Rect.Shape("Swatch", Color.White).Fill(6f, 6f, 6f, 6f);
        (rim.Radius, swatch.Radius) = (38f, 32f);
        // SetPaintColour colours the target graphic, so this must be the swatch and not the rim.
        ui.colourButton.TargetGraphic = swatch;

        ui.flipButton = Slot(bar)
            .Tool<ButtonToggle>("decal_tool_flip", Icon.Flip, ActionableType.LeftStickButton, EngineLayer.Key.F);
        ui.mirrorButton = Slot(bar)
            .Tool<ButtonToggle>("decal_tool_mirror", Icon.Mirror, ActionableType.RightStickButton, EngineLayer.Key.M);
    }
}
