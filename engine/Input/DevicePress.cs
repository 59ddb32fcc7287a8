using System.Numerics;

namespace EngineLayer;

internal enum DevicePressKind { Key, Control, Push, MouseButton, Finger, PointersLost }

/// <summary>Something that went down or up, as screens answer it: one after the other, however many come within a frame.</summary>
/// <param name="Number">Of the key, the control, the button or the finger.</param>
/// <param name="Place">Of the pointer at that moment, or where the player now pushes the selection.</param>
internal readonly record struct DevicePress(DevicePressKind Kind, int Number, bool IsDown, Vector2 Place = default)
{
    /// <summary>Whether screens may do something for it, more than to move the focus. A click begins with one and ends with another.</summary>
    public bool IsChoice => Kind == DevicePressKind.Finger || Kind == DevicePressKind.MouseButton && Number == (int)MouseControl.LeftButton
        || IsDown && (Is(InputControl.Action1) || Is(InputControl.Action2));

    public bool Is(InputControl control) => Kind == DevicePressKind.Control && Number == (int)control;
}
