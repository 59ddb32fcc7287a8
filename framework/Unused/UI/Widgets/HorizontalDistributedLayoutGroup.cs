using EngineLayer;

namespace JUXFramework;

/// <summary>Leaves equal gaps before, between and after its children, which keep their widths.</summary>
public sealed class HorizontalDistributedLayoutGroup : LayoutRow, ILayoutDriver
{
    void ILayoutDriver.SetWidth()
    {
        float free = Rect.Rect.Width;
        for (int i = 0; i < Rect.Children.Count; i++)
            free -= ((RectPlacement)Rect.Children[i]).Rect.Width;
        float gap = free / (Rect.Children.Count + 1);
        if (gap != Spacing)
            Spacing = gap;
        SetWidth();
    }

    protected override void OnCreated() => (Align, KeepsWidths) = (TextAlign.Center, true);
}
