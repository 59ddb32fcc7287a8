using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows the key for something, or the button of the pad: whichever the player has used last. Fingers need neither.</summary>
internal sealed class DeviceHint : Component
{
    public SceneObject keyCap = null!;
    public UiImage padIcon = null!;
    public ActionableType button;
    public bool hasKey;

    /// <summary>What a finger has no use for; nothing where even then the keys must be known.</summary>
    public RectPlacement? forKeysOnly;

    /// <summary>A text beside it, which then gets its room as well; it keeps as far from the left edge as from the right one.</summary>
    public RectPlacement? neighbour;

    private (InputDevice Device, bool IsPad)? shown;
    private float neighbourLeft;

    protected override void OnStarted() => neighbourLeft = neighbour?.OffsetMin.X ?? 0f;

    protected override void OnLateFrame()
    {
        var now = (Devices.Active, IsPad: Devices.IsPadInUse);
        if (shown == now || Devices.Touches.Count > 0) return; // a button must not slide away from under the first finger
        shown = now;
        if (forKeysOnly is not null) Leave(forKeysOnly, Devices.IsFingerInUse);
        if (neighbour is not null) neighbour.OffsetMin = neighbour.OffsetMin with { X = Devices.IsFingerInUse ? -neighbour.OffsetMax.X : neighbourLeft };
        bool showsPad = now.IsPad && button != ActionableType.None;
        keyCap.SetActive(!now.IsPad && hasKey);
        padIcon.SceneObject.SetActive(showsPad);
        if (showsPad) padIcon.Sprite = Actionables.GetDeviceIconSet(Devices.Active)!.GetIcon(button);
    }

    // Menus show and hide some hints themselves, so they stay active, and only the row closes up.
    private static void Leave(RectPlacement piece, bool isGone)
    {
        piece.SceneObject.GetOrAddComponent<LayoutElement>().Ignored = isGone;
        piece.SceneObject.GetOrAddComponent<UiGroup>().Alpha = isGone ? 0f : 1f;
    }
}
