using EngineLayer;

namespace FOZ;

/// <summary>One competitor's card on the versus screen.</summary>
public class DragSplitsInfoUI : Component
{
    public UiText playerName = null!,
        totalTime = null!,
        totalTimeText = null!;

    /// <summary>The parts of the total, for a driver who has been penalised.</summary>
    public RectPlacement penalty = null!;
    public UiText drivingTime = null!,
        drivingTimeText = null!,
        penaltyTime = null!,
        penaltyTimeText = null!;

    /// <summary>The three times, and their captions.</summary>
    public UiText[] splits = new UiText[3],
        splitTexts = new UiText[3];
}
