using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Helps players without a keyboard type into a text field. The field makes it at its first click, and disposes it.
/// </summary>
public sealed class VirtualTextInput : IDisposable
{
    private readonly VirtualTextInputPlatform platform;

    public VirtualTextInput(AdvancedTextField inputField, string title)
    {
        if (!inputField.Exists())
            throw new ArgumentNullException(
                null,
                "VirtualTextInput instance cannot be created with null reference inputField."
            );
        platform =
            Platform.Current == Platform.PS4 ? new VirtualTextInputPlatformPS4(inputField, title)
            : Platform.Current.IsMobile || Platform.Current.IsConsole
                ? new VirtualTextInputPlatformNone(inputField, title)
            : new VirtualTextInputPlatformStandalone(inputField, title);
    }

    public void Dispose() => platform.Dispose();
}
