/*
 * Numbers the mouse buttons; casts derive pointer ids -1 to -3, so order matters.
 */
namespace EngineLayer;

public enum PointerButton
{
    Left,
    Right,
    Middle,
}
