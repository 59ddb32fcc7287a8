using System.Numerics;
using EngineLayer;

/// <summary>A move event for a selected group, with the screen position of the group's default selection.</summary>
public sealed class VirtualAxisEventData : MoveEvent
{
    public Vector2 ControllerPosition { get; }

    public VirtualAxisEventData(MoveEvent source, Vector2 controllerPosition)
    {
        Vector = source.Vector;
        Direction = source.Direction;
        ControllerPosition = controllerPosition;
    }
}
