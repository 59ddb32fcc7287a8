/*
 * Shows the paint choices beside the colour wheel and turns presses into calls to the listener or
 * to the colour picker. The constructor reads the PaintUtility to decide which orbs are shown. A
 * press on an orb only reports its index, whereas a press on a colour tab goes through
 * SetColorIndex, which keeps the chosen tab, the group's default, the marker and the picker's
 * ColorIndex in step. The two next buttons press the following member of their group, so both ways
 * of choosing run the same handlers.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The colour wheel for the truck: with an orb for each area of its running gear, or with the two colours of a panel's
/// paint.
/// </summary>
public class PaintMenu : ColorWheelMenu<PaintMenuUI>
{
    public const string AssetPath = "UI/PaintColourMenu";

    public PaintMenu(PaintUtility utility, IListener listener)
        : this(utility, listener, Vector3.Zero) { }

    public PaintMenu(PaintUtility utility, IListener listener, Vector3 position)
        : this(utility, listener, MakeProbeAnchor(position)) => ownAnchor = probeAnchor;

    public PaintMenu(PaintUtility utility, IListener listener, Placement? probeAnchor)
        : base(utility, listener, probeAnchor, animateFromLeft: true, AssetPath)
    {
        SetPaintName(utility.PaintNameKey);
        // With a single area there is nothing to step through, so the row and its next button
        // appear only from two areas on.
        bool hasAreas = utility.ColorableComponents > 1;
        UI.PaintOrbArea.SceneObject.SetActive(hasAreas);
        UI.NextOrb.SceneObject.SetActive(hasAreas);
        UI.NextOrb.Clicked += () => PressNext(UI.PaintOrbGroup);
        UI.NextColor.Clicked += () => PressNext(UI.ColorGroup);
        ToggleCentralPaintOrbIcon(CanSwap);

        foreach (var (index, orb) in UI.PaintOrbs.Index())
        {
            bool isUsed = index < utility.ColorableComponents;
            // The parent is switched instead of the orb, so that the rim and mark around it go
            // too.
            orb.Rect.Parent!.SceneObject.SetActive(isUsed && !CanSwap);
            if (isUsed)
                SetUpOrb(orb, utility.GetOrbMaterial(index));
            orb.Clicked += () => listener.PaintSwapped(index);
        }

        UI.PrimaryColor.Clicked += () => SetColorIndex(PaintColourPicker.PaintingMode.Primary);
        UI.AlternateColor.Clicked += () => SetColorIndex(PaintColourPicker.PaintingMode.Alternate);
        SetColorIndex(PaintColourPicker.PaintingMode.Primary);
        EnableAlternateColor(false);
    }

    /// <summary>1 while the second colour is being edited, else 0.</summary>
    public int GetCurrentChanel() => UI.AlternateColor.Selected ? 1 : 0;

    public void SetOrbMaterial(int index, Material material) =>
        UI.PaintOrbs[index].MeshRenderer.SharedMaterial = material;

    public void HideBar(bool hidden) => UI.BarGroup.SceneObject.SetActive(false);

    public void SetActiveOrb(int index)
    {
        UI.PaintOrbs[index].Select();
        UI.PaintOrbGroup.SetDefaultButton(UI.PaintOrbs[index]);
    }

    public void EnableAlternateColor(bool enabled)
    {
        // Goes back to the first colour before the tabs are hidden, so that GetCurrentChanel does
        // not stay at 1 for a paint with one colour.
        if (!enabled && UI.AlternateColor.Selected)
            SetColorIndex(PaintColourPicker.PaintingMode.Primary);
        UI.PrimaryColor.SceneObject.SetActive(enabled); // alone, it would be no choice
        UI.AlternateColor.SceneObject.SetActive(enabled);
        ToggleColorIcon(enabled);
    }

    internal void SetColorIndex(PaintColourPicker.PaintingMode mode)
    {
        // An undefined value would pass for Primary in the choice below and still reach ColorIndex
        // as its raw number.
        if (!Enum.IsDefined(mode))
            throw new ArgumentException("Please set an index that is a valid paint mode.");
        ButtonToggle chosen = mode == PaintColourPicker.PaintingMode.Alternate ? UI.AlternateColor : UI.PrimaryColor;
        chosen.Select();
        UI.ColorGroup.SetDefaultButton(chosen);
        UpdatePointerPosition(mode);
    }

    protected override void OnSetActive(bool active)
    {
        base.OnSetActive(active);
        foreach (PaintOrb orb in UI.PaintOrbs)
            orb.MeshRenderer.Enabled = active;
    }

    private static void PressNext(VirtualSelectableGroup group)
    {
        // The group has to move first, because Current is then the button whose handlers run: a
        // step from orb 0 to orb 1 ends in PaintSwapped(1).
        group.FindNextElement(group.nextAction);
        group.Current.Clicked?.Invoke();
    }

    // Only moves the marker to the other colour, without picking one.
    private void UpdatePointerPosition(PaintColourPicker.PaintingMode mode)
    {
        Vector2 position = UI.ColourPicker.GetMarkerPosition(mode);
        // Zero is taken as no known position: the marker stays where it is, but ColorIndex below
        // changes all the same.
        if (position != Vector2.Zero)
            UI.ColourMarker.canvasPosition = position;
        UI.ColourPicker.ColorIndex = (int)mode;
    }

    private void ToggleColorIcon(bool enabled) => UI.NextColor.SceneObject.SetActive(enabled);

    private void ToggleCentralPaintOrbIcon(bool enabled) => UI.PaintTypeHint.SceneObject.SetActive(enabled);
}
