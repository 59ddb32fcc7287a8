/*
 * Connects the widgets of the decal placing screen to a listener and shows the state it is given.
 * The constructor subscribes the listener to the buttons and fills in texts, price and toggles. A
 * press on a tool only tells the listener; the lit tool, the rotate holders and the hint change in
 * UpdateGestureButtons, which also stores the mode in currentMode. PressRotate reads that field at
 * the next press, so the mode has to be passed back here after each change.
 */
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The tools for placing a decal. A toggle changes its state after its listeners have run, which the order of calls
/// here relies on.
/// </summary>
public class DecalBuyMenu : DecalMenu<DecalBuyUI>
{
    /// <summary>
    /// DecalBuyTemplate builds its widgets under this same path.
    /// </summary>
    public const string AssetPath = "UI/DecalBuyMenu";

    /// <summary>
    /// The mode last given to UpdateGestureButtons, and Camera until the first call.
    /// </summary>
    private GestureMode currentMode = GestureMode.Camera;

    public DecalBuyMenu(DecalPlacement decal, bool ownsDecal, IDecalBuyListener listener)
        : base(AssetPath, listener)
    {
        // Cancel returns a task, so it hangs on the asynchronous click event, unlike the other
        // buttons.
        UI.cancelButton.onClickAsync += listener.Cancel;
        UI.buyButton.Clicked += listener.Buy;
        UI.flipButton.Clicked += listener.Flip;
        UI.mirrorButton.Clicked += listener.Mirror;
        UI.colourButton.Clicked += listener.Colour;
        UI.cameraAlignButton.Clicked += listener.CameraAlignment;
        UI.cameraButton.Clicked += listener.Camera;
        UI.moveButton.Clicked += listener.Move;
        UI.scaleButton.Clicked += listener.Scale;
        UI.rotateButton.Clicked += PressRotate;
        UI.rotateSteppedButton.Clicked += PressRotate;

        Set(UI.price, "game_money", decal.Info.BasePrice);
        // For an owned decal the price is still filled in, but its holder is hidden and the button
        // offers to place.
        UI.priceHolder.SceneObject.SetActive(!ownsDecal);
        SetText(UI.buyButton, ownsDecal ? "menu_place" : "menu_buy");
        SetText(UI.cancelButton, "menu_cancel");
        UpdateActionButtons(decal.IsFlipped, decal.IsMirrored);
        if (!decal.IsOrthographic)
            UI.cameraButton.Select();

        // Goes by the mode before the press. With the listener passing each mode back, presses
        // starting from Move give Rotate, RotateStepped, then Rotate again.
        void PressRotate()
        {
            if (currentMode == GestureMode.Rotate)
                listener.RotateStepped();
            else
                listener.Rotate();
        }
    }

    public void UpdateGestureButtons(GestureMode mode, bool forceOrbitCamera)
    {
        bool isStepped = mode == GestureMode.RotateStepped,
            isTurning = isStepped || mode == GestureMode.Rotate;

        // The chosen toggle of a group ignores presses, but a second press on this one switches to steps: so it leaves
        // the group meanwhile.
        if (!isTurning && UI.rotateButton.ToggleGroup == null)
            UI.rotateButton.DeSelect();
        // The move button keeps the group throughout, so the rotate button can get it back from
        // there.
        UI.rotateButton.ToggleGroup = isTurning ? null : UI.moveButton.ToggleGroup;
        UI.rotateSteppedHolder.SetActive(isStepped);
        UI.rotateHolder.SetActive(!isStepped);
        // Coming from Move to Rotate, nothing is selected here, because the press itself switches
        // the toggle after its listeners. Only the change between the two rotate buttons needs a
        // Select, as the one now shown was not the one pressed.
        if (isStepped)
            UI.rotateSteppedButton.Select();
        else if (isTurning && currentMode == GestureMode.RotateStepped)
            UI.rotateButton.Select();

        Choose(UI.moveButton, mode == GestureMode.Move);
        Choose(UI.scaleButton, mode == GestureMode.Scale);
        Choose(UI.cameraButton, mode == GestureMode.Camera || forceOrbitCamera);
        // Stored only now, since the comparison with RotateStepped above needs the previous mode.
        currentMode = mode;
        // RotateStepped with a pad in use gives the key "decal_hint_rotatestepped_pad".
        Set(UI.hint, $"decal_hint_{mode.ToString().ToLowerInvariant()}{(Devices.IsPadInUse ? "_pad" : "")}");
    }

    public void UpdateActionButtons(bool flipped, bool mirrored)
    {
        UI.flipButton.Toggle(flipped);
        UI.mirrorButton.Toggle(mirrored);
    }

    /// <summary>
    /// Leaves currentMode alone, so the next press on rotate still goes by the last mode given.
    /// </summary>
    public void ForceDeselectCameraButton()
    {
        UI.cameraButton.Interactable = true;
        UI.cameraButton.DeSelect();
    }

    /// <param name="others">How many more decals the truck has.</param>
    public void SetLayer(int layer, int others) => Set(UI.layer, "decal_layer", layer + 1, others + 1);

    public void EnableBuy(bool enabled) => UI.buyButton.FullyEnabled(enabled);

    public void EnableCancel(bool enabled) => UI.cancelButton.FullyEnabled(enabled);

    /// <summary>
    /// Needs a target graphic, which the template sets to the swatch; the rim around it keeps its
    /// colour.
    /// </summary>
    public void SetPaintColour(Color colour) => UI.colourButton.TargetGraphic!.Color = colour;

    public void SetViewDirection(Direction direction) => UI.cameraAlignButton.Direction = direction;

    public void HighlightBuyButton() => UI.buyButton.KeepLit();

    public SceneObject PingRotate() => PingTool(UI.rotateButton);

    public SceneObject PingScale() => PingTool(UI.scaleButton);

    public SceneObject PingMove() => PingTool(UI.moveButton);

    public SceneObject PingPaint() => PingTool(UI.colourButton);

    public SceneObject PingCamera() => PingTool(UI.cameraButton);

    public SceneObject PingMirror() => PingTool(UI.mirrorButton);

    public SceneObject PingFlip() => PingTool(UI.flipButton);

    public SceneObject PingBuy() => Ping(UI.buyButton);

    protected override void OnSetActive(bool active)
    {
        if (active)
            UiLayout.LayoutNow(UI.menuLayout);
    }

    private static SceneObject Ping(UiButton button) =>
        button.Rect.CreateBoxPingAtLocation(1f, 1.1f, 7f, new Edges(10f));

    // The key shown on the tool's upper edge belongs inside the frame.
    private static SceneObject PingTool(UiButton tool) =>
        tool.Rect.CreateBoxPingAtLocation(1f, 1.06f, 7f, new Edges(10f) { Top = 60f });

    /// <summary>
    /// Toggle without an argument flips the state, so a tool that is already right must be left
    /// alone: choosing Move twice would otherwise switch it off.
    /// </summary>
    private static void Choose(ButtonToggle tool, bool isChosen)
    {
        if (tool.Selected == isChosen)
            return;
        tool.Interactable = true;
        tool.Toggle();
    }

    public interface IDecalBuyListener : IListener
    {
        Task Cancel();
        void Buy();
        void Camera();
        void Move();
        void Rotate();
        void RotateStepped();
        void Flip();
        void Scale();
        void Mirror();
        void Colour();

        /// <summary>Goes on to the next square view.</summary>
        void CameraAlignment();
    }
}
