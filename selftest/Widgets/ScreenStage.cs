using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.SelfTest;

/// <summary>
/// Shows the sample of one screen until it has come to rest, and says what a player would find wrong with it.
/// </summary>
public sealed class ScreenStage : IDisposable
{
    private const int SettlingFrames = 8;
    private const double FrameSeconds = 0.1;
    private const float Tolerance = 4f; // canvas units by which ink may exceed its rectangle

    private readonly HashSet<SceneObject> before = [.. Roots()];
    private readonly IMenu menu;

    public ScreenStage(ScreenTemplate template)
    {
        menu = template.Sample();
        if (menu.canvas == null)
            Hang(menu.rectTransform);
        menu.SetActive(true);
        for (int frame = 0; frame < SettlingFrames; frame++)
            EngineLoop.Frame(FrameSeconds);
    }

    public RectPlacement Root => (RectPlacement)menu.rectTransform.Root;

    /// <summary>Does what screens expect a mode to have done. To be called once, after the game's start-up.</summary>
    public static void Prepare()
    {
        GameInputModule.Provide();
        var load = new GlobalHolder<GameGlobals>().LoadGlobals();
        for (int frame = 0; frame < 600 && !load.IsCompleted; frame++)
            EngineLoop.Frame(FrameSeconds);
    }

    public IEnumerable<string> Faults()
    {
        foreach (
            var text in Root.GetComponentsInChildren<UiText>()
                .Where(static text => text.Depth >= 0 && text.Text.Length > 0)
        )
        {
            Rect ink = text.GlyphBounds,
                room = text.Rect.Rect;
            float slack = Tolerance + text.FontSize * 0.25f; // accents and descenders stick out of their line
            if (text.Text.Contains("#NoKey#", StringComparison.Ordinal))
                yield return $"{text.Text} needs a line in each language's file in content/Languages";
            else if (text.LacksGlyphs)
                yield return $"no font has all characters of \"{text.Text}\"";
            else if (ink.Width > room.Width + slack || ink.Height > room.Height + slack)
                yield return $"\"{text.Text}\" doesn't fit into its space";
        }
    }

    public void Dispose()
    {
        menu.Destroy();
        foreach (var root in Roots().Where(root => !before.Contains(root)))
            EngineObject.Destroy(root);
        EngineLoop.Frame(FrameSeconds);
    }

    // A sample may bring more screens than its own.
    private static SceneObject[] Roots() => [.. Canvas.InOrder.Select(static canvas => canvas.SceneObject)];

    private static void Hang(RectPlacement piece)
    {
        var screen = new SceneObject("Stage", isRect: true).Screen();
        var size = Vector2.Max(piece.Rect.Size, new Vector2(100f));
        if (piece.GetComponent<LayoutElement>() is { } wish)
            size = new Vector2(
                wish.PreferredWidth > 0f ? wish.PreferredWidth : 1400f,
                wish.PreferredHeight > 0f ? wish.PreferredHeight : 600f
            );
        else if (size == new Vector2(100f))
            size = new Vector2(800f, 600f);
        piece.AffixToAndFill(screen.Piece("Place").At(TextAlign.Center, 0f, 0f, size.X, size.Y));
        piece.Fill();
    }
}
