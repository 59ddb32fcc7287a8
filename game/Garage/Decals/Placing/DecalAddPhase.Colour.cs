/*
 * Runs the colour wheel of the phase, from Colour to Buy or Cancel. While it is open, a change of
 * colour, slider or mode reaches only the projector, as a preview. Buy stores the settings in the
 * decal, and Cancel sets the projector back from the decal. Both end in ReturnToTools, which
 * destroys the wheel and gives input back to the painter.
 */
using System;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.Phases;

// The colour wheel, which takes the place of the tools for a while.
public partial class DecalAddPhase : DecalPaintMenu.IListener, PaintColorWheelController.IPaintTarget
{
    private readonly bool shouldForceSolidMode;

    // These three come and go together.
    private DecalPaintMenu? decalPaintMenu;
    private PaintUtility? utility;
    private PaintColorWheelController? colorWheelController;

    private Vector2 currentPaintMarkerPos;
    /// <summary>
    /// Follows the projector's mode; it is passed along with each change of the slider, which would
    /// otherwise set the mode back.
    /// </summary>
    private DecalProjectorColorMode mode;

    /// <summary>
    /// Needs an open wheel, as utility is null without one.
    /// </summary>
    private Color PickedColour => utility!.GetPaintColour(utility.ColourIndex, 0);

    public void Colour()
    {
        painter.AllowControllerInput(false);
        // Removes a wheel that is still open, whose three objects would otherwise be overwritten
        // without being destroyed.
        DestroyColourMenu();
        if (shouldForceSolidMode)
            painter.Projector.ColorMode = DecalProjectorColorMode.Solid;
        // Read after the forced change above, so that the slider and its name fit the solid mode.
        mode = painter.Projector.ColorMode;

        utility = new PaintUtility(painter);
        decalPaintMenu = new DecalPaintMenu(
            utility,
            this,
            animateFromLeft: painter.GetDecalScreenPos().X > Window.Width / 2f
        ); // away from the decal
        decalPaintMenu.SetPosition(painter.CurrentDecal.PaintMarkerLocation);
        colorWheelController = new PaintColorWheelController(
            enabled: true,
            this,
            Settings.ControlsSettings.MenuSensitivity
        );
        ShowColorMode();
        decalMenu.SetActive(false);
        decalPaintMenu.SetActive(true);
    }

    public void PaintColourChanged(Color color, Vector2 markerPosition, int markerIndex)
    {
        utility!.ColourChanged(color, markerIndex, markerPosition, applyVisual: true);
        currentPaintMarkerPos = markerPosition;
        decalPaintMenu!.UpdatePaintCost(0);
        decalPaintMenu.SetCentralOrbMaterial(color);
        decalPaintMenu.CheckBrightness(color);
    }

    /// <summary>
    /// The slider is set anew as well, because its meaning may change from brightness to the width
    /// of a line.
    /// </summary>
    public void PaintTypeChanged()
    {
        mode = painter.ToggleProjectorMode();
        ShowColorMode();
    }

    public void OnSliderValueChanged(float value) =>
        painter.ChangeDecalModeSettings(value, PickedColour, mode, currentPaintMarkerPos, saveToDecal: false);

    /// <summary>
    /// Does nothing once the wheel is gone.
    /// </summary>
    public void OnMove(Vector2 delta) => decalPaintMenu?.SetPosition(decalPaintMenu.GetMarkerPosition() + delta);

    public void OnAltMove(Vector2 delta) => decalPaintMenu?.UpdateSliderValue(delta);

    public void PaintSwapped(int index) => throw new NotImplementedException("A decal has only one colour.");

    Task ColorWheelMenu<DecalPaintMenuUI>.IListener.Back() => Task.CompletedTask;

    void ColorWheelMenu<DecalPaintMenuUI>.IListener.Buy()
    {
        // The colour and the slider must be read before ReturnToTools, which destroys the objects
        // that hold them.
        utility!.ApplyPaint();
        painter.ChangeDecalModeSettings(
            decalPaintMenu!.CurrentSliderValue,
            PickedColour,
            mode,
            currentPaintMarkerPos,
            saveToDecal: true
        );
        ReturnToTools();
    }

    void ColorWheelMenu<DecalPaintMenuUI>.IListener.Cancel()
    {
        utility!.RestorePaint();
        // Also takes back a solid mode that Colour forced, since the decal still has its earlier
        // one.
        painter.ResetDecalModeSettings();
        ReturnToTools();
    }

    private void ShowColorMode()
    {
        decalPaintMenu!.SetPaintName(utility!.PaintNameKey);
        decalPaintMenu.SetSliderName(DecalPainterAdd.IsOutline(mode) ? "decal_outline_width" : "decal_brightness");
        // For brightness the slider covers 0 to 2, so a brightness of 1 puts it at 0.5.
        decalPaintMenu.SetSliderValue(painter.GetModeSetting(mode));
    }

    private void ReturnToTools()
    {
        DestroyColourMenu();
        painter.AllowControllerInput(true);
        // Taken from the decal, so it is the new colour after Buy and the earlier one after
        // Cancel.
        decalMenu.SetPaintColour(painter.CurrentDecal.Color);
        decalMenu.SetActive(true);
        decalMenu.UpdateActionButtons(painter.DecalIsFlipped, painter.DecalIsMirrored);
        RefreshGestureButtons();
    }

    /// <summary>
    /// May be called with no wheel open, as OnHide and OnDestroy do; setting the fields to null
    /// makes a second call harmless.
    /// </summary>
    private void DestroyColourMenu()
    {
        decalPaintMenu?.Destroy();
        colorWheelController?.Destroy();
        utility?.Destroy();
        decalPaintMenu = null;
        colorWheelController = null;
        utility = null;
    }
}
