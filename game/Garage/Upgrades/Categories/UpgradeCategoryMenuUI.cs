using EngineLayer;
using JUXFramework;

namespace FOZ;

public class UpgradeCategoryMenuUI : UI
{
    public BackButton backButton = null!;
    public UiButton leftButton = null!,
        rightButton = null!;
    public ScrollRectSnap scrollRect = null!;
    public LayoutRow scrollLayout = null!;
    public ButtonSoundCache foleySFX = null!;

    /// <summary>What the selected category is for, or why it is shut.</summary>
    public UiText note = null!;
}
