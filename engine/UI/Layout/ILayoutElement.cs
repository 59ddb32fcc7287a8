namespace EngineLayer;

/// <summary>
/// Tells a layout how large a rectangle would like to be. -1 means no opinion. Of several on one object those with the
/// highest priority speak, and the largest answer counts.
/// </summary>
public interface ILayoutElement
{
    /// <summary>Widths are asked for after this call, when those of all children are known.</summary>
    void MeasureWidth();

    /// <summary>Heights are asked for after this call; the own width is final by then.</summary>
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
