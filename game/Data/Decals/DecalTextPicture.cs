/*
 * Turns a string into a texture by building a temporary canvas with the text, pointing a temporary
 * orthographic camera at it and rendering once. The measured glyph bounds set both the height of
 * the picture and the zoom of the camera. Everything happens within one call to Draw, and only the
 * texture outlives it, so the caller must release that.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>Draws the pictures of text decals: white letters that fill the width.</summary>
internal static class DecalTextPicture
{
    private const int Width = 1024,
        FontSize = 72;
    private const string FontName = "AgencyFB-Bold";

    /// <summary>
    /// The text is set up here, away from the rest of the scene, because the camera sees whatever
    /// lies on the decal layer within its view.
    /// </summary>
    private static readonly Vector3 farFromEverything = new(0f, 2000f, 0f);

    public static RenderTexture Draw(string text)
    {
        var root = new SceneObject("Decal Text", isRect: true) { Layer = LayerTable.Decals };
        root.Placement.Position = farFromEverything;
        var canvas = root.AddComponent<Canvas>();
        canvas.Mode = CanvasMode.World;

        var child = new SceneObject("", isRect: true) { Layer = LayerTable.Decals };
        child.Placement.SetParent(root.Placement, false);
        var letters = child.AddComponent<UiText>();
        letters.Font = FontTable.Find(FontName) ?? FontTable.Default;
        letters.FontSize = FontSize;
        letters.Plain = true;
        letters.Wraps = false;
        letters.Align = TextAlign.Center;
        letters.Text = text;
        // Measured only after font, size, wrapping and text are set, since the height of the
        // picture and the framing both depend on it.
        Rect bounds = letters.GlyphBounds;

        var picture = new RenderTexture(Width, HeightFor(bounds)) { Name = "Decal Text" };
        var camera = new SceneObject("ProjCamera").AddComponent<SceneCamera>();
        // The bounds are relative to the text, which sits at the root's position, so their centre
        // is added to that. Standing one unit in front puts the text halfway to the far plane at
        // 2.
        camera.Placement.Position = farFromEverything + new Vector3(bounds.Center, -1f);
        camera.IsOrthographic = true;
        // Half the visible height that makes the visible width equal the longer side of the text.
        // Bounds of 600 by 60 give a picture of 1024 by 128, so 600 / 2 / 8 = 37.5: the view is 75
        // high and 600 wide. The floor of 1 keeps the view from shrinking to nothing when the
        // bounds are empty.
        camera.HalfHeight =
            MathF.Max(MathF.Max(bounds.Width, bounds.Height), 1f) / 2f / (Width / (float)picture.Height);
        camera.Far = 2f;
        camera.LayerMask = 1 << LayerTable.Decals;
        camera.Clear = CameraClear.Color;
        camera.ClearColor = Color.Clear;
        camera.Target = picture;
        // The layout has to be done before the render, and both at once, because the objects are
        // destroyed just below and never reach a later frame.
        canvas.LayoutNow();
        camera.RenderNow();
        EngineObject.DestroyNow(camera.SceneObject);
        EngineObject.DestroyNow(root);
        return picture;
    }

    /// <summary>The power of two that is enough for the text at full width.</summary>
    private static int HeightFor(Rect bounds)
    {
        // Bounds of 600 by 60 give a share of 10, then 1024 / 10 = 102, rounded up to 128. Text
        // taller than wide counts as square and gets 1024; bounds without height give a share of
        // 1024 and so a height of 1.
        float share = bounds.Height > 0f ? MathF.Max(bounds.Width / bounds.Height, 1f) : Width;
        return (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(1, (int)(Width / share)));
    }
}
