/*
 * Builds a row of images and gives each a filled or unfilled sprite by its index. OnStarted
 * ensures there is a layout row and builds the stored number of segments. SetMaxSegments rebuilds
 * them all, whereas CurrentSegments only changes the sprites of those that exist.
 */
using EngineLayer;

namespace JUXFramework;

/// <summary>A row of pictures, of which the first ones are filled.</summary>
public sealed class SegmentedBar : Component
{
    public Sprite? startSegmentFilled,
        middleSegmentFilled,
        endSegmentFilled;
    public Sprite? startSegmentUnfilled,
        middleSegmentUnfilled,
        endSegmentUnfilled;

    [Stored]
    private int maxSegments = 10,
        currentSegments;
    private UiImage[] segments = [];

    public int MaxSegments
    {
        get => maxSegments;
        set => SetMaxSegments(value);
    }

    public int CurrentSegments
    {
        get => currentSegments;
        set
        {
            currentSegments = value;
            for (int i = 0; i < segments.Length; i++)
                segments[i].Sprite = GetSprite(i, segments.Length, value);
        }
    }

    public void SetMaxSegments(int max)
    {
        maxSegments = max;
        // Clears every child, not just segments, so keep nothing else under this object.
        foreach (var child in Placement.Children)
            Destroy(child.SceneObject);
        segments = new UiImage[max];
        for (int i = 0; i < max; i++)
        {
            segments[i] = new SceneObject("Segment", isRect: true)
            {
                Layer = SceneObject.Layer,
            }.AddComponent<UiImage>();
            segments[i].Rect.AffixTo(Placement);
        }

        // Assigning the value to itself runs the setter, which gives the new images their sprites.
        CurrentSegments = currentSegments;
    }

    /// <summary>
    /// Index 0 is tested first, so a lone segment uses the start sprites. With max 4 and current 2:
    /// start filled, middle filled, middle unfilled, end unfilled.
    /// </summary>
    public Sprite? GetSprite(int index, int max, int current) =>
        index < current
            ? index == 0
                ? startSegmentFilled
                : index == max - 1
                    ? endSegmentFilled
                    : middleSegmentFilled
            : index == 0
                ? startSegmentUnfilled
                : index == max - 1
                    ? endSegmentUnfilled
                    : middleSegmentUnfilled;

    protected override void OnStarted()
    {
        SceneObject.GetOrAddComponent<LayoutRow>();
        SetMaxSegments(maxSegments);
    }
}
