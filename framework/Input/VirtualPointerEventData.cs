using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A press made with a button of a pad. Some controls respond to it differently than to a real pointer.
/// </summary>
public sealed class VirtualPointerEventData(ActionableType type) : PointerEvent
{
    public ActionableType Type => type;
}
