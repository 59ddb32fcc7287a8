using EngineLayer;

namespace JUXFramework;

/// <summary>A column that is as high as its contents.</summary>
public sealed class VerticalLayoutGroupResize : LayoutColumn, ILayoutDriver
{
    void ILayoutDriver.SetHeight()
    {
        Rect.SetSizeAlong(1, PreferredHeight);
        SetHeight();
    }
}
