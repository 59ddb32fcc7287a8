using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>Helps players type into a text field who have no keyboard at hand. The field makes it at its first click.</summary>
public sealed class VirtualTextInput : IDisposable
{
    private readonly VirtualTextInputPlatform? platform;

    public VirtualTextInput(AdvancedTextField inputField, string title)
    {
        if (!inputField.Exists()) throw new ArgumentNullException(null, "VirtualTextInput instance cannot be created with null reference inputField.");
        platform = MakePlatform?.Invoke(inputField, title);
    }

    /// <summary>What helps on this device, such as a keyboard on the screen. The game's screens provide it; without one, fields are plain fields.</summary>
    public static Func<AdvancedTextField, string, VirtualTextInputPlatform>? MakePlatform { get; set; }

    public void Dispose() => platform?.Dispose();
}
