/*
 * Tells along which axis a move runs; a value outside the four named here is neither horizontal
 * nor vertical.
 */
using EngineLayer;

namespace JUXFramework;

public static class MoveDirectionExtensions
{
    public static bool IsHorizontal(this MoveDirection moveDirection) =>
        moveDirection is MoveDirection.Left or MoveDirection.Right;

    public static bool IsVertical(this MoveDirection moveDirection) =>
        moveDirection is MoveDirection.Up or MoveDirection.Down;
}
