/*
 * Fits a separate graphic to the text on enabling and whenever the text's rectangle changes, and
 * hides it when the text is disabled. The stored backgroundVisible isn't touched by that, so
 * OnEnabled can restore the last choice.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A text with a picture behind it that follows its place and size.</summary>
public class TMP_BackgroundText : UiText
{
    public Graphic? backgroundImage;
    public float horizontalPadding,
        verticalPadding;
    public bool square;

    [Stored]
    private bool backgroundVisible = true;

    public bool BackgroundVisible
    {
        get => backgroundVisible;
        set
        {
            backgroundVisible = value;
            ShowBackground(value);
        }
    }

    protected override void OnEnabled()
    {
        FitBackground();
        ShowBackground(backgroundVisible);
    }

    protected override void OnDisabled() => ShowBackground(false);

    protected override void OnRectChanged() => FitBackground();

    private void ShowBackground(bool shows)
    {
        if (backgroundImage.Exists())
            backgroundImage.Enabled = shows;
    }

    private void FitBackground()
    {
        if (!backgroundImage.Exists())
            return;
        // The padding counts on both sides: a width of 100 with a padding of 10 gives 120. For a
        // square, the longer side is taken after padding.
        Vector2 size = Rect.SizeDelta + 2f * new Vector2(horizontalPadding, verticalPadding);
        if (square)
            size = new Vector2(MathF.Max(size.X, size.Y));
        var behind = backgroundImage.Rect;
        behind.Position = Rect.Position;
        // Adds the difference to the actual size instead of assigning the size, because SizeDelta
        // is relative to the anchors and equals the size only if they are not stretched. From 80
        // to 120 it grows by 40.
        behind.SizeDelta += size - behind.Rect.Size;
    }
}
