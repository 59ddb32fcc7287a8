/*
 * Joins a stat's bar with its value text, so that TruckStatsPopup can set both in one step.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class StatBarUI : UI
{
    public UiText Text { get; internal set; } = null!;
    public SegmentProgress ProgressBar { get; internal set; } = null!;
}
