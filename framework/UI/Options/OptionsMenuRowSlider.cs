using System;
using EngineLayer;

namespace JUXFramework;

public class OptionsMenuRowSlider : OptionsMenuRowComponent
{
    /// <summary>One step by keys or pad, as a share of the slider's largest value.</summary>
    public float controllerMovementPercent = 0.1f;
    public UiSlider slider = null!;

    public new Action<float>? onValueChanged { get; set; }

    public void SetSliderValue(float value, bool invoke)
    {
        if (invoke)
            slider.Value = value;
        else
            slider.SetSilently(value);
    }

    public override void MoveLeft() => slider.Value -= slider.Max * controllerMovementPercent;

    public override void MoveRight() => slider.Value += slider.Max * controllerMovementPercent;

    protected override void OnCreated()
    {
        base.OnCreated();
        slider.ValueChanged += value => onValueChanged?.Invoke(value);
    }

    protected override void OnDestroyed() => onValueChanged = null;
}
