/*
 * Holds the parts that the career screen adds to the shared event selection, set by
 * CareerEventSelectTemplate and read by CareerEventSelect.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class CareerEventSelectUI : EventSelectUI
{
    public RectPlacement panel = null!,
        listArea = null!;
    /// <summary>
    /// CareerEventSelect.SetKind uses the kind field itself, as it has no property.
    /// </summary>
    public UiText progress = null!,
        kind = null!,
        topDescriptor = null!;
    public ScrollRectSnap scroll = null!;
    public CareerEventSelectScoreUI scoreTemplate = null!;

    public RectPlacement Panel => panel;
    public RectPlacement List => listArea;
    public UiText Progress => progress;
    public UiText TopDescriptor => topDescriptor;
    public ScrollRectSnap Scroll => scroll;
    public CareerEventSelectScoreUI ScoreTemplate => scoreTemplate;
}
