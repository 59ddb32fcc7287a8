namespace EngineLayer;

/// <summary>
/// Sets rectangles during a layout: its own, or those of its children. Widths are set before heights are measured.
/// </summary>
public interface ILayoutDriver
{
    /// <summary>
    /// Whether it sets its children: then the layout begins with it, and not at a child that has changed.
    /// </summary>
    bool DrivesChildren { get; }

    void SetWidth();
    void SetHeight();
}
