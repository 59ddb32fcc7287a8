/*
 * Carries what SpriteListItemTemplate.Build assigns and SpriteListItem draws into. Moving Pivot
 * takes Image and OverlayAnchor along, but not LabelArea.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class SpriteListItemUI : UI
{
    public UiImage Image { get; set; } = null!;

    public RectPlacement LabelArea { get; set; } = null!;

    public UiText Label { get; set; } = null!;

    /// <summary>Carries the picture.</summary>
    public RectPlacement Pivot { get; set; } = null!;

    public RectPlacement OverlayAnchor { get; set; } = null!;
}
