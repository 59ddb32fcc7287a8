using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Beside a sideways list: up and down press two buttons, so that a value is changed without leaving the list.
/// </summary>
internal sealed class UpDownRelay : Component, IMoveHandler
{
    public UiButton up = null!,
        down = null!;

    public void OnMove(MoveEvent move)
    {
        if (move.Direction.IsVertical())
            (move.Direction == MoveDirection.Up ? up : down).OnSubmit(move);
    }
}
