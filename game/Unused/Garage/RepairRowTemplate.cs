/*
 * Builds the bill line in code and offers a filled sample of it. Build assigns the references that
 * RepairRow works with, and both classes share one asset path.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class RepairRowTemplate() : ScreenTemplate<RepairRowUI>(RepairRow.AssetPath, ScreenKind.Piece)
{
    public override IMenu Sample()
    {
        var row = new RepairRow(static _ => { });
        row.SetText("number", "Gearbox", 840);
        row.SetToggleOn(true);
        return row;
    }

    // Black on paper, like a bill.
    protected override void Build(RectPlacement screen, RepairRowUI ui)
    {
        ui.highlightPanel = screen.Sized(900f, 96f).Shape("Paper", ThemeColors.Text);
        ui.highlightPanel.IsTarget = true;
        ui.toggle = screen.SceneObject.AddComponent<UiToggle>();
        // The toggle sits on the root and tints the panel, so its state colours the whole line and
        // not only the box.
        ui.toggle.TargetGraphic = ui.highlightPanel;
        ui.toggle.Tints = new(Color.White, ThemeColors.AccentTop, ThemeColors.Cash, ThemeColors.Quiet);
        ui.box = screen.Shape("Box", ThemeColors.PanelSolid).At(TextAlign.Left, 24f, 0f, 56f, 56f).Rect;
        ui.toggle.CheckMark = ui.box.Icon(Icon.Check, 44f, ThemeColors.Good);
        // The box ends at 24 + 56 = 80, so the text starts 28 further on; the space on the right
        // is kept for the price.
        ui.description = screen.Label("", 44f, color: Color.Black).Fill(left: 108f, right: 240f);
        ui.price = screen.Heading("", 56f, TextAlign.Right, Color.Black).Along(TextAlign.Right, 200f, 24f);
    }
}
