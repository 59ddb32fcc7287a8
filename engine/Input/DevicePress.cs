using System.Numerics;

namespace EngineLayer;

internal enum DevicePressKind
{
    Key,
    Control,
    Push,
    MouseButton,
    Finger,
    PointersLost,
}

/// <summary>
/// Something that went down or up. Screens respond to one after the other, however many come within a frame.
/// </summary>
/// <param name="Number">The number of the key, the control, the button or the finger.</param>
/// <param name="Place">
/// The place of the pointer at that moment, or the direction in which the player now pushes the selection.
/// </param>
internal readonly record struct DevicePress(DevicePressKind Kind, int Number, bool IsDown, Vector2 Place = default)
{
    /// <summary>
    /// Whether screens may respond by more than moving the focus. A click begins with one such press and ends with
    /// another.
    /// </summary>
    public bool IsChoice =>
        Kind == DevicePressKind.Finger
        || Kind == DevicePressKind.MouseButton && Number == (int)MouseControl.LeftButton
        || IsDown && (Is(InputControl.Action1) || Is(InputControl.Action2));

    public bool Is(InputControl control) => Kind == DevicePressKind.Control && Number == (int)control;
}
