/*
 * Shows one tool of the shelf, with its model, name, lock and owned mark. Lock and name follow the
 * settings in OnUpdate, but the mark changes only through MarkOwned, so ToolsUpgradeMenu has to
 * call that after a purchase.
 */
using System.Threading;
using EngineLayer;

namespace FOZ;

public class ToolUpgradeMenuListItem(ToolUpgradeListItemSettings settings, Placement? probeAnchor)
    : MenuListItem<ToolUpgradeMenuListItemUI, ToolUpgradeListItemSettings>(settings, AssetPath)
{
    public const string AssetPath = "UI/Components/ToolUpgradeMenuListItem";

    public void MarkOwned(bool isOwned) => UI.background.SetActive(isOwned);

    protected override IGameObjectLoader GetDisplayLoader(ToolUpgradeListItemSettings settings) =>
        new AsyncGameObjectLoader(settings.Tool.Info.Source);

    /// <summary>
    /// Hands the tile's render checker to the loading, so the template must have set it before this
    /// runs.
    /// </summary>
    protected override void Load(ToolUpgradeListItemSettings settings, CancellationToken token) =>
        LoadWhenDrawn(UI.renderChecker, settings, token);

    protected override void OnDisplayObjectLoaded(SceneObject obj) => MakeStill(obj, probeAnchor);

    protected override void OnUpdate(
        ToolUpgradeListItemSettings settings,
        ToolUpgradeListItemSettings? previousSettings
    )
    {
        overlay.ShowLock(settings.IsLocked);
        Set(UI.description, settings.Tool.Info.Name);
    }
}
