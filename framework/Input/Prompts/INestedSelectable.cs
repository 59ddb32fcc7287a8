using EngineLayer;

namespace JUXFramework;

/// <summary>A control that holds others, such as a list.</summary>
public interface INestedSelectable
{
    /// <summary>The object that is actually selected inside.</summary>
    SceneObject? GetInternalSelection();
}
