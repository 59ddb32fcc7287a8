using System.Collections;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A button that is highlighted only under the pointer, and can show a press that was made by other means.
/// </summary>
public class ButtonFlash : ButtonSelectGrow
{
    /// <summary>Seconds of real time.</summary>
    public float resetTime = 0.5f;

    private Routine? simulation;
    private bool looksPressed;

    public override SelectableState State =>
        looksPressed ? SelectableState.Pressed
        : base.State == SelectableState.Highlighted && !IsPointerInside ? SelectableState.Normal
        : base.State;

    public void SimulatePress() => StartFlash(pressed: true);

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        StartFlash(pressed: false);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        looksPressed = false;
    }

    private void StartFlash(bool pressed)
    {
        if (ActiveAndEnabled)
            this.StopStartCoroutine(ref simulation, Flash(pressed));
    }

    private IEnumerator Flash(bool pressed)
    {
        looksPressed = pressed;
        Refresh();
        yield return Wait.RealSeconds(resetTime);
        looksPressed = false;
        Refresh();
    }
}
