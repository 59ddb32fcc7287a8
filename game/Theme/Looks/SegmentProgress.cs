using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A row of blocks that fills and empties to its value.</summary>
public sealed class SegmentProgress : ProgressBar
{
    private const float Speed = 3f; // whole bars a second

    private SegmentBar bar = null!;
    private float shown;

    /// <summary>The value that the present one is compared with: what lies between shows as a gain or a loss.</summary>
    public float? Former { get; set; }

    protected override void OnCreated() => bar = GetComponent<SegmentBar>()!;

    protected override void OnProgressChanged() { }

    protected override void OnFrame()
    {
        shown = Numbers.MoveTowards(shown, Progress, Speed * Clock.UnscaledDelta);
        bar.Value = Former ?? shown;
        bar.Preview = Former is null ? -1f : shown;
    }
}
