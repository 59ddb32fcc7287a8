using EngineLayer;

namespace JUXFramework;

/// <summary>A control that holds others, such as a list.</summary>
public interface INestedSelectable
{
    /// <summary>What is really selected inside.</summary>
    SceneObject? GetInternalSelection();
}
