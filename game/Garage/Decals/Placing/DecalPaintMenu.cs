/*
 * Adds a slider to the colour wheel and reports its changes to the listener. The constructors end
 * in the last one, which subscribes the listener; they differ in whether the probe anchor is made
 * from a position or handed in.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>The colour wheel for a decal, with a slider below it.</summary>
public class DecalPaintMenu : ColorWheelMenu<DecalPaintMenuUI>
{
    public const string AssetPath = "UI/DecalPaintColourMenu";

    /// <summary>
    /// How much stick movement takes a slider from 0 to 1: a delta of (25, 10) adds 0.1. The larger
    /// axis counts, and the vertical one on a tie.
    /// </summary>
    private const float StickPerSlider = 250f;

    public DecalPaintMenu(PaintUtility utility, IListener listener, bool animateFromLeft)
        : this(utility, listener, Vector3.Zero, animateFromLeft) { }

    /// <summary>
    /// Only an anchor made here is recorded in ownAnchor; one handed in is not.
    /// </summary>
    public DecalPaintMenu(PaintUtility utility, IListener listener, Vector3 position, bool animateFromLeft)
        : this(utility, listener, MakeProbeAnchor(position), animateFromLeft) => ownAnchor = probeAnchor;

    public DecalPaintMenu(PaintUtility utility, IListener listener, Placement? probeAnchor, bool animateFromLeft)
        : base(utility, listener, probeAnchor, animateFromLeft, AssetPath) =>
        UI.ColorSlider.ValueChanged += listener.OnSliderValueChanged;

    public float CurrentSliderValue => UI.ColorSlider.Value;

    public void SetSliderValue(float value) => UI.ColorSlider.Value = value;

    public void SetSliderName(string key) => Set(UI.SliderName, key);

    /// <summary>Moves the slider by a stick. It lies sideways, so both up and right are more.</summary>
    public void UpdateSliderValue(Vector2 delta) =>
        UI.ColorSlider.Value += (MathF.Abs(delta.X) > MathF.Abs(delta.Y) ? delta.X : delta.Y) / StickPerSlider;

    public new interface IListener : ColorWheelMenu<DecalPaintMenuUI>.IListener
    {
        void OnSliderValueChanged(float value);
    }
}
