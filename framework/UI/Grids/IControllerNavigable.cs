using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A control with a selection of its own. While it is selected, the moves and presses of keys and pads reach it as
/// virtual events.
/// </summary>
public interface IControllerNavigable
{
    SceneObject GetDefaultSelectedObject();
}
