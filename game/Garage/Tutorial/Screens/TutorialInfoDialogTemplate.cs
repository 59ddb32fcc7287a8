/*
 * Builds the note that TutorialInfoDialog fills in and positions. The backing shapes are made
 * first and set loose, so the column stacks just the text and the answers. LieFlat can later trade
 * that column for the row prepared here.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class TutorialInfoDialogTemplate() : ScreenTemplate<TutorialInfoDialogUI>(TutorialInfoDialog.AssetPath)
{
    private const float Width = 980f;

    protected override int Order => ScreenOrder.Lesson;

    public override IMenu Sample() =>
        new TutorialInfoDialog(
            "tutorial_intro_2",
            "menu_next",
            RectTransformAnchor.TopLeft,
            TextBoxMode.Normal,
            static () => { }
        );

    protected override void Build(RectPlacement screen, TutorialInfoDialogUI ui)
    {
        ui.messageBox = screen.Piece("Box").At(TextAlign.Center, 0f, 0f, Width, 520f);
        ui.panel = ui
            .messageBox.Column("Note", 26f, new Edges(56f, 56f, 44f, 44f))
            .At(TextAlign.Center, 0f, 0f, Width, 300f)
            .Fitted();
        ui.panel.Shape("Shadow", Color.Black.WithAlpha(0.5f)).Rect.Loose().GetComponent<UiShape>()!.Softness = 60f;
        var paper = ui.panel.Shape("Paper", ThemeColors.Text);
        paper.Radius = 10f;
        paper.IsTarget = true; // a click on the note must not press what it hides
        // The strip is 14 high and set off by -7, so half of it stands out above the paper.
        paper
            .Rect.Loose()
            .Shape("Edge", ThemeColors.Accent, Theme.Slant)
            .Rect.At(TextAlign.TopLeft, 56f, -7f, 180f, 14f);

        // Clear but still a target, so a click anywhere on the note counts. It is made before the
        // answers so as not to cover the real button.
        var area = ui.panel.Shape("Area", Color.Clear);
        area.IsTarget = true;
        ui.continueButtonArea = area.Rect.Loose().SceneObject.AddComponent<UiButton>().PassedBy();

        ui.messageText = ui.panel.Label("", 50f, TextAlign.TopLeft, ThemeColors.TextOnAccent);
        var answers = ui.panel.Answers();
        answers.Shape("Plate", ThemeColors.PanelSolid, Theme.Slant).Rect.Loose(); // a waiting button's text can only be read on a dark ground
        ui.continueButton = answers.Answer("Next").TakesFocus();
        ui.continueText = ui.continueButton.Caption();
        ui.answers = answers;

        // Both layouts sit on the panel with the same padding; the row starts disabled, because
        // two active ones would both arrange the children.
        ui.column = ui.panel.GetComponent<LayoutColumn>()!;
        ui.row = ui.panel.SceneObject.AddComponent<LayoutRow>();
        ui.row.Spacing = 48f;
        ui.row.Padding = ui.column.Padding;
        ui.row.Enabled = false;
    }
}
