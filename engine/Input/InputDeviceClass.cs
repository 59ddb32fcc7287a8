/*
 * Tells controllers, keyboards and mice apart for profiles and binding sources.
 */
namespace EngineLayer;

public enum InputDeviceClass
{
    None,
    Controller,
    Keyboard,
    Mouse,
}
