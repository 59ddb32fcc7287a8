/*
 * Supplies the pictures for pads whose style has no set of its own.
 */
namespace JUXFramework;

public sealed class DefaultControllerIconSet() : ControllerIconSet("default_icon_set");
