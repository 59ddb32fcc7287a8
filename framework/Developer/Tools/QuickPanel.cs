using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Draws what was declared to <see cref="QUI"/> in a frame, in one panel. Mouse input there is reported in the next
/// frame.
/// </summary>
internal sealed class QuickPanel : Component
{
    private const float Width = 520f,
        Margin = 10f;

    private readonly List<Control> declared = [];
    private (string Name, float Value)? used;

    public enum Kind
    {
        Label,
        Button,
        Slider,
    }

    public readonly record struct Control(Kind Kind, string Name, float Value = 0f, float Min = 0f, float Max = 1f);

    /// <returns>The control's new value, if it was used.</returns>
    public float? Declare(Control control)
    {
        declared.Add(control);
        if (used is not { } last || last.Name != control.Name)
            return null;
        used = null;
        return last.Value;
    }

    protected override void OnFrame()
    {
        if (Devices.WentDown(EngineLayer.Key.F1))
            DevOverlay.Visible = !DevOverlay.Visible;
    }

    protected override void OnDevDraw()
    {
        if (!QUI.IsShowing)
            return; // another panel has opened the overlay
        Tweaker.DeclareAll();
        used = null;
        DevOverlay.BeginArea(new Rect(Margin, Margin, Width, Window.Height - 2f * Margin));
        DevOverlay.BeginScroll(nameof(QUI), Window.Height - 4f * Margin);
        foreach (Control control in declared)
            if (Draw(control) is { } value)
                used = (control.Name, value);
        DevOverlay.EndScroll();
        DevOverlay.EndArea();
        declared.Clear();
    }

    protected override void OnDestroyed() => DevOverlay.Visible = false;

    private static float? Draw(Control control)
    {
        switch (control.Kind)
        {
            case Kind.Button:
                return DevOverlay.Button(control.Name) ? 1f : null;
            case Kind.Slider:
                float value = DevOverlay.Slider(control.Name, control.Value, control.Min, control.Max);
                return value == control.Value ? null : value;
            default:
                DevOverlay.Label(control.Name);
                return null;
        }
    }
}
