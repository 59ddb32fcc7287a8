namespace EngineLayer;

/// <summary>
/// Tells a layout how large a rectangle would like to be. -1 means no opinion. If an object has several, those with the
/// highest priority are asked, and the largest answer counts.
/// </summary>
public interface ILayoutElement
{
    /// <summary>Called before the widths are read, when those of all children are known.</summary>
    void MeasureWidth();

    /// <summary>Called before the heights are read, when the object's own width is final.</summary>
    void MeasureHeight();

    float MinWidth { get; }
    float PreferredWidth { get; }

    /// <summary>The share of any room left over.</summary>
    float FlexibleWidth { get; }

    float MinHeight { get; }
    float PreferredHeight { get; }
    float FlexibleHeight { get; }
    int LayoutPriority { get; }
}
