using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>A row that is on or off. Left always means off, and right means on.</summary>
public class OptionsMenuRowToggle : OptionsMenuRowComponent
{
    public Graphic? offGraphic,
        onGraphic;
    public UiText offText = null!,
        onText = null!;

    [Stored]
    private bool isOn;

    public bool Toggled => isOn;

    public UiText OffText => offText;

    public UiText OnText => onText;

    public Action<bool>? onToggle { get; set; }

    /// <summary>Switches the row on or off. Nothing happens if it is already in that state.</summary>
    public void ToggleState(bool on, bool invoke)
    {
        if (on == isOn)
            return;
        isOn = on;
        Show();
        if (invoke)
            onToggle?.Invoke(on);
    }

    public override void MoveLeft() => ToggleState(false, invoke: true);

    public override void MoveRight() => ToggleState(true, invoke: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        Show();
    }

    protected override void OnDestroyed() => onToggle = null;

    private void Show()
    {
        if (offGraphic.Exists())
            offGraphic.Enabled = !isOn;
        if (onGraphic.Exists())
            onGraphic.Enabled = isOn;
        (offText.Color, onText.Color) = isOn ? (Color.White, Color.Black) : (Color.Black, Color.White);
    }
}
