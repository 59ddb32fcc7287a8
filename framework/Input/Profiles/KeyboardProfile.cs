/*
 * Maps six keys to the controls that a pad uses for confirming, cancelling and its left stick, so
 * that code reading those controls gets the keyboard too. The constructor builds the table with
 * Map, one entry for each key.
 */
using EngineLayer;
using KeyboardKey = EngineLayer.Key;

namespace JUXFramework;

/// <summary>The keys that navigate menus, as if the keyboard were a pad.</summary>
public sealed class KeyboardProfile : DeviceProfile
{
    public KeyboardProfile()
    {
        Name = "Keyboard";
        DeviceClass = InputDeviceClass.Keyboard;
        SupportedPlatforms = ["Windows", "OSX", "Android", "iOS"];
        // The arrows drive the same left stick controls that PromptActionSet derives for Left,
        // Right, Up and Down.
        ButtonMappings =
        [
            Map("Enter", InputControl.Action1, KeyboardKey.Return),
            Map("Escape", InputControl.Action2, KeyboardKey.Escape),
            Map("Left", InputControl.LeftStickLeft, KeyboardKey.LeftArrow),
            Map("Right", InputControl.LeftStickRight, KeyboardKey.RightArrow),
            Map("Up", InputControl.LeftStickUp, KeyboardKey.UpArrow),
            Map("Down", InputControl.LeftStickDown, KeyboardKey.DownArrow),
        ];
    }

    private static ControlMapping Map(string handle, InputControl target, KeyboardKey key) =>
        new()
        {
            Handle = handle,
            Target = target,
            Source = new KeySource(key),
        };
}
