using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

/// <summary>
/// Tells players who have no photos yet how to take one with the device in use, in the text on its object.
/// </summary>
internal sealed class PhotoHint : Component
{
    private (InputDevice Device, int Layout)? shown;

    private static LanguageKey Way =>
        Devices.IsPadInUse ? "photos_way_pad"
        : Devices.IsFingerInUse ? "photos_way_touch"
        : new LanguageKey("photos_way_keys", Devices.PrintOn(Key.F10));

    public static void AddTo(UiText text) => text.SceneObject.AddComponent<PhotoHint>().Show();

    protected override void OnLateFrame() => Show();

    private void Show()
    {
        var now = (Devices.Active, Devices.KeyboardLayout);
        if (shown == now || shown is not null && Devices.Touches.Count > 0)
            return; // the button below must not slide away from under a finger
        shown = now;
        GetComponent<UiText>()!.Says(new LanguageKey("popup_no_photos", Way));
    }
}
