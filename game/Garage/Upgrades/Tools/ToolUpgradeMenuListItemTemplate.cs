/*
 * Builds the tile of one tool and stores its heading, tick and render listener where
 * ToolUpgradeMenuListItem looks for them.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class ToolUpgradeMenuListItemTemplate()
    : ScreenTemplate<ToolUpgradeMenuListItemUI>(ToolUpgradeMenuListItem.AssetPath, ScreenKind.Piece)
{
    /// <summary>
    /// Needs at least one tool info, since First throws on an empty list. The tool counts as
    /// available, and no probe anchor is given.
    /// </summary>
    public override IMenu Sample() =>
        new ToolUpgradeMenuListItem(
            new ToolUpgradeListItemSettings(
                new ToolUpgradeData(Info.ByType<ToolUpgradeInfo>().First()),
                available: true
            ),
            null
        );

    protected override void Build(RectPlacement screen, ToolUpgradeMenuListItemUI ui)
    {
        ui.description = screen.ModelTile(ui, stripHeight: 76f).Heading("", 56f, TextAlign.Center);
        ui.background = screen.Tick();
        ui.renderChecker = OnWillRenderListener.AddTo(screen);
    }
}
