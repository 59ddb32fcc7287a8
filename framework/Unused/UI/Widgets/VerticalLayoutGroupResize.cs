using EngineLayer;

namespace JUXFramework;

/// <summary>A column that is as high as what it holds.</summary>
public sealed class VerticalLayoutGroupResize : LayoutColumn, ILayoutDriver
{
    void ILayoutDriver.SetHeight()
    {
        Rect.SetSizeAlong(1, PreferredHeight);
        SetHeight();
    }
}
