using System.Numerics;
using EngineLayer;

/// <summary>A move that a pad has made in place of the navigation axes.</summary>
public sealed class VirtualAxisEventData : MoveEvent
{
    public Vector2 ControllerPosition { get; }

    public VirtualAxisEventData(MoveEvent source, Vector2 controllerPosition)
    {
        (Vector, Direction) = (source.Vector, source.Direction);
        ControllerPosition = controllerPosition;
    }
}
