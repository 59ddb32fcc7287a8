using EngineLayer;

namespace JUXFramework;

/// <summary>Called in each frame in which a pointer is over the object.</summary>
public interface IPointerHoverHandler
{
    void OnPointerHover(PointerEvent eventData);
}
