using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows the key for something, or the button of the pad: whichever the player has used last.</summary>
internal sealed class DeviceHint : Component
{
    public SceneObject keyCap = null!;
    public UiImage padIcon = null!;
    public ActionableType button;
    public bool hasKey;

    private (InputDevice Device, bool IsPad)? shown;

    protected override void OnLateFrame()
    {
        var now = (Devices.Active, IsPad: Devices.IsPadInUse);
        if (shown == now) return;
        shown = now;
        bool showsPad = now.IsPad && button != ActionableType.None;
        keyCap.SetActive(!now.IsPad && hasKey);
        padIcon.SceneObject.SetActive(showsPad);
        if (showsPad) padIcon.Sprite = Actionables.GetDeviceIconSet(Devices.Active)!.GetIcon(button);
    }
}
