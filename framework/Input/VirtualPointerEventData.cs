using EngineLayer;

namespace JUXFramework;

/// <summary>A press that a button of a pad stands for. Some controls answer it otherwise than a real pointer.</summary>
public sealed class VirtualPointerEventData(ActionableType type) : PointerEvent
{
    public ActionableType Type => type;
}
