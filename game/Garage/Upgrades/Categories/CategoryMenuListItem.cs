/*
 * Shows one category as a labelled model, with a note when it is restricted or has no part
 * installed. The model loads through the settings' loader, by way of the render checker, and is
 * then made still.
 */
using System.Threading;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class CategoryMenuListItem : MenuListItem<CategoryMenuListItemUI, ListItemResourceSettings>
{
    public const string AssetPath = "UI/Components/CategoryMenuListItem";

    private readonly Placement? probeAnchor;

    public CategoryMenuListItem(ListItemResourceSettings settings, Placement? probeAnchor)
        : base(settings, AssetPath)
    {
        this.probeAnchor = probeAnchor;
        Set(UI.label, settings.DisplayNameKey);
        if (settings.Restriction is not null)
            UI.label.Alpha = 0.4f;
        // An installed part without restriction needs no note, so the model keeps its full space.
        if (settings.Restriction is null && !settings.IsEmptyPart)
            return;
        // A reason may take two lines and "not installed" one, which puts the model's top inset at
        // 82 or 44.
        UI.ShowNote(lines: settings.Restriction is null ? 1 : 2);
        // A restriction takes precedence when the part is also missing.
        Set(UI.subLabel, settings.Restriction?.Reason ?? "part_not_installed");
    }

    public ButtonExtended Button => UI.GetComponent<ButtonExtended>()!;

    protected override IGameObjectLoader GetDisplayLoader(ListItemResourceSettings settings) => settings.GetLoader();

    protected override void Load(ListItemResourceSettings settings, CancellationToken token) =>
        LoadWhenDrawn(UI.renderChecker, settings, token);

    protected override void OnDisplayObjectLoaded(SceneObject obj) => MakeStill(obj, probeAnchor);
}
