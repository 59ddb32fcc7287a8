/*
 * Builds a backdrop, a title, a bar and a line of text when constructed, under one root object.
 * Show then changes only the bar's width and the text, and Close destroys the root, after which
 * Show must not be called.
 */
using EngineLayer;
using FOZ.Content;

namespace FOZ.App;

/// <summary>Keeps the player company while the content is being made, at the first start.</summary>
internal sealed class WorkshopScreen
{
    private const float BarWidth = 1400f;

    private readonly SceneObject root = new("Workshop", isRect: true);
    private readonly RectPlacement done;
    private readonly UiText note;

    public WorkshopScreen()
    {
        var screen = root.Screen();
        screen.Shape("Backdrop", Color.Hex(0x30363B)).TopColor = Color.Hex(0x6A5B4C);
        screen.Title("FOZ", "BUILDING THE TRUCKS");
        var bar = screen.Shape("Bar", ThemeColors.Well, Theme.Slant).Rect.At(TextAlign.BottomLeft, 170f, 200f, BarWidth, 28f);
        done = bar.Shape("Done", ThemeColors.Accent, Theme.Slant).Rect.At(TextAlign.Left, 0f, 0f, 0f, 28f);
        note = screen.Label("", 38f, TextAlign.BottomLeft, ThemeColors.Quiet);
        note.Rect.At(TextAlign.BottomLeft, 170f, 120f, BarWidth, 50f);
    }

    public void Show(WorkshopProgress progress)
    {
        // Nothing limits the share here, so it has to come in between 0 and 1: 0.25 gives a width
        // of 350 out of 1400.
        done.SizeDelta = new(BarWidth * progress.Share, done.SizeDelta.Y);
        note.Text = progress.Last;
    }

    public void Close() => EngineObject.Destroy(root);
}
