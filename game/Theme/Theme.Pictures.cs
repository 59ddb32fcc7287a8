using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Pictures, shades, and what shows that work goes on.
public static partial class Theme
{
    /// <summary>A sprite in its own proportions; the menu may set it later.</summary>
    public static UiImage Image(this RectPlacement parent, string name, Sprite? sprite = null)
    {
        var image = parent.Piece(name).SceneObject.AddComponent<UiImage>();
        image.Sprite = sprite;
        image.KeepsAspect = true;
        image.IsTarget = false;
        return image;
    }

    /// <summary>A whole texture, stretched over the rectangle.</summary>
    public static UiPicture Picture(this RectPlacement parent, string name)
    {
        var picture = parent.Piece(name).SceneObject.AddComponent<UiPicture>();
        picture.IsTarget = false;
        return picture;
    }

    /// <summary>An icon in the middle of its parent, or in its place in a row.</summary>
    public static UiImage Icon(this RectPlacement parent, Icon icon, float size = 64f, Color? color = null)
    {
        var image = parent.Image(icon.ToString(), ThemeIcons.Of(icon));
        image.Color = color ?? ThemeColors.Text;
        image.Rect.At(TextAlign.Center, 0f, 0f, size, size).Sized(size, size);
        return image;
    }

    public static UISpinner Spinner(this RectPlacement parent, float size = 96f)
    {
        var spinner = parent.Icon(FOZ.Icon.Spinner, size, ThemeColors.Accent).SceneObject.AddComponent<UISpinner>();
        spinner.CycleTime = -0.9f; // clockwise
        spinner.SceneObject.AddComponent<SlowFadeIn>(); // most waits are over within a few frames
        return spinner;
    }

    /// <summary>A wheel that rolls while the game loads. It fills its parent.</summary>
    public static UiImage Tyre(this RectPlacement parent)
    {
        var tyre = parent.Image("Tyre", ThemeIcons.Of(FOZ.Icon.Tyre));
        tyre.Color = ThemeColors.Text.WithAlpha(0.9f);
        tyre.SceneObject.AddComponent<UISpinner>().CycleTime = -1.6f;
        return tyre;
    }

    /// <summary>The game's logo, in the proportions 16 by 9.</summary>
    public static UiImage Logo(this RectPlacement parent) =>
        parent.Image("Logo", Assets.Load<Sprite>(SplashScreen.TitleLogo));

    /// <summary>A race clock without a sign, such as 01:23.45. Its digits are about as high as its place.</summary>
    public static UVTimer Timer(
        this RectPlacement parent,
        UVTimer.Alignment alignment = UVTimer.Alignment.Center,
        bool showsMinutes = true
    )
    {
        var timer = parent.Piece("Timer").SceneObject.AddComponent<UVTimer>();
        timer.alignment = alignment;
        timer.showMinutes = showsMinutes;
        timer.displaySign = UVTimer.SignDisplay.None;
        timer.delimiterTwoType = UVTimer.DelimiterType.Period;
        timer.millisecondPrecision = UVTimer.MillisecondPrecision.Two;
        timer.RebuildLayout();
        return timer;
    }

    /// <summary>Darkness with a glow along its lower edge, behind the logos.</summary>
    public static RectPlacement Night(this RectPlacement screen)
    {
        var night = screen.Shape("Night", Color.Hex(0x2A170E)).Fill(-4f, -4f, -4f, -4f);
        night.TopColor = Color.Hex(0x0A0C10);
        night.IsTarget = true;
        return night.Rect;
    }

    /// <summary>Blurs and dims all that lies behind, and keeps the pointer from it.</summary>
    public static RectPlacement Glass(this RectPlacement screen)
    {
        var glass = screen.Piece("Glass").SceneObject.AddComponent<UiBlur>();
        glass.Color = ThemeColors.Glass;
        return glass.Rect;
    }

    /// <summary>A background for screens with no scene behind them.</summary>
    public static RectPlacement Backdrop(this RectPlacement screen)
    {
        var backdrop = screen.Shape("Backdrop", Color.Hex(0x20242C));
        backdrop.TopColor = Color.Hex(0x39424F);
        backdrop.IsTarget = true;
        backdrop.Rect.Fill(-Margin, -Margin, -4f, -4f); // still covers the screen while it slides in
        foreach (
            var (x, width, alpha) in (ReadOnlySpan<(float, float, float)>)
                [(260f, 520f, 0.02f), (830f, 120f, 0.02f), (190f, 26f, 0.5f)]
        )
            backdrop
                .Rect.Shape(
                    "Band",
                    (alpha > 0.1f ? ThemeColors.Accent.WithAlpha(0.1f) : Color.White.WithAlpha(alpha)),
                    Slant
                )
                .Rect.Along(TextAlign.Right, width, x);
        return backdrop.Rect;
    }

    /// <summary>
    /// Darkens one edge of a screen, so that white text can be read over a bright scene. Add it first.
    /// </summary>
    /// <param name="edge">Left, Right, Top or Bottom.</param>
    public static RectPlacement Shade(this RectPlacement screen, TextAlign edge = TextAlign.Left, float depth = 900f)
    {
        var shade = screen.Shape("Shade", Color.Hex(0x06070A, 0.7f));
        if (screen.GetComponent<Entrance>() != null)
        {
            // It doesn't fade in, or the scene would flare up whenever one screen follows another.
            shade.Rect.AffixTo(screen.Parent!);
            shade.Rect.SiblingIndex = 0;
        }
        shade.Softness = depth * 0.7f;
        shade.Rect.Along(edge, depth * 1.5f, -depth);
        shade.Rect.SizeDelta +=
            (edge is TextAlign.Left or TextAlign.Right ? Vector2.UnitY : Vector2.UnitX) * depth * 2f;
        return shade.Rect;
    }

    /// <summary>A thin line between the pieces of a column.</summary>
    public static RectPlacement Rule(this RectPlacement column) =>
        column.Shape("Rule", ThemeColors.Edge.WithAlpha(0.5f)).Rect.Sized(0f, 3f);

    /// <summary>A word on a coloured tag, as wide as it needs: "NEW", "OWNED". Hide it by the text's parent.</summary>
    public static UiText Badge(this RectPlacement parent, Color color, float size = 36f)
    {
        var tag = parent
            .Row("Badge", 0f, new Edges(size * 0.5f, 0f))
            .Aligned(TextAlign.Center)
            .Sized(0f, size * 1.35f)
            .Fitted(width: true);
        var shape = tag.SceneObject.AddComponent<UiShape>();
        shape.Color = color;
        shape.Slant = Slant;
        shape.IsTarget = false;
        return tag.Heading("", size, TextAlign.Center, ThemeColors.TextOnAccent).OneLine();
    }

    /// <summary>A bar that fills from the left.</summary>
    public static ProgressBarMasked Progress(this RectPlacement parent, Color? color = null, float height = 22f)
    {
        var well = parent.Shape("Progress", ThemeColors.Edge.WithAlpha(0.4f), Slant).Rect.Sized(0f, height);
        var bar = well.SceneObject.AddComponent<ProgressBarMasked>();
        bar.barGraphic = well.Image("Bar");
        bar.barGraphic.Color = color ?? ThemeColors.Accent;
        bar.barGraphic.Slant = Slant;
        bar.barGraphic.FillFrom = ImageFill.FromLeft;
        bar.Progress = 0f;
        return bar;
    }

    /// <summary>A window that shows a part or a truck, fitted into it.</summary>
    public static GameObjectDisplayPanel Models(this RectPlacement parent, string name = "Models")
    {
        var window = parent.Piece(name);
        window.SceneObject.AddComponent<UiModels>().IsTarget = false;
        return window.Piece("Display").Fill(24f, 24f, 24f, 24f).SceneObject.AddComponent<GameObjectDisplayPanel>();
    }
}
