using EngineLayer;

namespace FOZ;

public class ToolUpgradeMenuListItemUI : MenuListItemUI
{
    public UiText description = null!;

    /// <summary>Marks a tool that the player has.</summary>
    public SceneObject background = null!;
    public OnWillRenderListener renderChecker = null!;
}
