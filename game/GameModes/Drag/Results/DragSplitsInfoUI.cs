using EngineLayer;

namespace FOZ;

/// <summary>One competitor's card on the versus screen.</summary>
public class DragSplitsInfoUI : Component
{
    public UiText playerName = null!, totalTime = null!, totalTimeText = null!;

    /// <summary>The three times, and their captions.</summary>
    public UiText[] splits = new UiText[3], splitTexts = new UiText[3];
}
