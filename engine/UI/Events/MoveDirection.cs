/*
 * Names where a push points; None means within the dead zone.
 */
namespace EngineLayer;

public enum MoveDirection
{
    Left,
    Up,
    Right,
    Down,
    None,
}
