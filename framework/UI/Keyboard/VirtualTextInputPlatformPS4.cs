/*
 * Hooks into the field's events through its base classes, whose handlers do nothing.
 */
namespace JUXFramework;

public sealed class VirtualTextInputPlatformPS4(AdvancedTextField inputField, string title)
    : VirtualTextInputPlatformNone(inputField, title);
