/*
 * Builds the tile that SpriteListItem fills: a stage with the picture above a strip with the name.
 */
using EngineLayer;

namespace FOZ;

internal sealed class SpriteListItemTemplate() : ScreenTemplate<SpriteListItemUI>(AssetPath, ScreenKind.Piece)
{
    public const string AssetPath = "UI/Components/SpriteListItem";
    public const float Width = 440f;

    /// <summary>
    /// SpriteListItem.Update replaces both values.
    /// </summary>
    protected override void Fill(SpriteListItemUI ui) =>
        (ui.Image.Sprite, ui.Label.Text) = (ThemeIcons.Of(Icon.Engine), "Engine");

    protected override void Build(RectPlacement screen, SpriteListItemUI ui)
    {
        screen.Entry(Width, gap: 16f);

        // The pivot rests at the origin of its parent, from where a transition lifts it.
        ui.Pivot = screen.Piece("Stage").Fill(top: 24f, bottom: 92f).Piece("Pivot");
        // The picture and the overlay hang on the pivot so that they move and grow together. The
        // label stays outside it, which lets SpriteListItemTransitionable fade the name
        // separately.
        ui.Image = ui.Pivot.Image("Image").At(TextAlign.Center, 0f, 0f, 270f, 270f);
        ui.OverlayAnchor = ui.Pivot.Piece("Overlay").At(TextAlign.Center, 0f, 0f, 220f, 190f);
        ui.LabelArea = screen.Piece("LabelArea").Along(TextAlign.Bottom, 80f, inset: 26f, ends: 36f);
        ui.Label = ui.LabelArea.Heading("", 64f, TextAlign.Center);
    }
}
