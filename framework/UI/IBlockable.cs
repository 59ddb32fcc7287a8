using EngineLayer;

namespace JUXFramework;

/// <summary>A control that another screen may cover.</summary>
public interface IBlockable
{
    Navigation navigation { get; }
    RectPlacement rectTransform { get; }
    Canvas canvas { get; }
}
