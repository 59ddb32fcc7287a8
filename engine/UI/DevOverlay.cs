using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Panels for developers, over everything else. They are declared anew in each frame, in any call up to
/// <see cref="Component.OnDevDraw"/>. A control returns its result from the call that declares it. Places are pixels
/// from the upper left corner.
/// </summary>
public static partial class DevOverlay
{
    private const float LineHeight = 34f,
        TextSize = 22f,
        Gap = 4f,
        Indent = 10f;
    private const int MostTexts = 1000; // kept ready; beyond that all are set anew

    private static readonly UiMesh mesh = new();
    private static readonly List<(int FirstQuad, Rect Clip)> parts = [];
    private static readonly Dictionary<string, TextLayout> texts = [];
    private static readonly Dictionary<string, float> scrolls = [];
    private static readonly Stack<Block> blocks = new();
    private static readonly List<Rect> areas = [],
        lastAreas = [];
    private static readonly Predicate<SceneCamera> isForScreen = static camera => camera.Target is null;
    private static Block block;
    private static bool isShownThisFrame;
    private static int controls,
        held = -1; // the control that the mouse went down on, by its number in the frame

    private struct Block
    {
        public Rect Area; // y downwards
        public Vector2 At;
        public bool IsRow;
        public string? ScrollKey;
        public Rect Clip;
    }

    /// <summary>While it is off, nothing is shown and <see cref="Component.OnDevDraw"/> is not called.</summary>
    public static bool Visible { get; set; }

    private static bool IsDrawn => Visible || isShownThisFrame;

    internal static UiMesh Mesh => mesh;
    internal static List<(int FirstQuad, Rect Clip)> Parts => parts;

    private static Vector2 Mouse => new(Devices.MousePosition.X, Window.Height - Devices.MousePosition.Y);

    /// <summary>Makes this frame count as if the overlay were visible, for a panel with a switch of its own.</summary>
    public static void ShowThisFrame() => isShownThisFrame = true;

    /// <summary>Begins a panel. The controls that follow stand in it, one below the other.</summary>
    public static void BeginArea(Rect area)
    {
        Open(
            new Block
            {
                Area = area,
                At = area.Min + new Vector2(Indent),
                Clip = area,
            }
        );
        areas.Add(area);
        Fill(area, new Color(0.05f, 0.06f, 0.08f, 0.88f));
    }

    public static void EndArea() => Close();

    /// <summary>Begins a row, in which controls stand side by side.</summary>
    public static void BeginRow() => Open(block with { IsRow = true, ScrollKey = null });

    public static void EndRow()
    {
        Close();
        block.At.Y += LineHeight + Gap;
    }

    /// <summary>Begins a part of the panel that the mouse wheel scrolls.</summary>
    /// <param name="key">Identifies the part from frame to frame.</param>
    public static void BeginScroll(string key, float height)
    {
        var area = new Rect(block.At.X, block.At.Y, block.Area.X + block.Area.Width - block.At.X - Indent, height);
        block.At.Y += height + Gap;
        scrolls.TryGetValue(key, out float scroll);
        if (area.Contains(Mouse))
            scroll -= Devices.Scroll.Y * LineHeight * 2f;
        scrolls[key] = scroll = MathF.Max(0f, scroll);
        Fill(area, new Color(0f, 0f, 0f, 0.35f));
        Open(
            new Block
            {
                Area = area,
                At = area.Min + new Vector2(Gap, Gap - scroll),
                Clip = area.Intersection(block.Clip),
                ScrollKey = key,
            }
        );
    }

    public static void EndScroll()
    {
        // The end of the content can't be scrolled past the end of the window.
        float content = block.At.Y + scrolls[block.ScrollKey!] - block.Area.Y;
        scrolls[block.ScrollKey!] = Numbers.Clamp(
            scrolls[block.ScrollKey!],
            0f,
            MathF.Max(0f, content - block.Area.Height)
        );
        Close();
    }

    public static void Label(string text) => Write(Take(WidthOf(text)), text, Color.White);

    /// <summary>A button. Returns true in the frame in which it is clicked.</summary>
    public static bool Button(string text)
    {
        Rect place = Take(WidthOf(text) + 2f * Indent);
        bool isOver = TryPress(place, out bool isClicked);
        Fill(place, isOver ? new Color(1f, 0.42f, 0.07f) : new Color(0.3f, 0.33f, 0.38f));
        Write(place, text, Color.White);
        return isClicked;
    }

    /// <summary>A switch. Returns the new value.</summary>
    public static bool Toggle(string text, bool value)
    {
        Rect place = Take(WidthOf(text) + LineHeight + Indent);
        TryPress(place, out bool isClicked);
        value ^= isClicked;
        var box = new Rect(place.X + 6f, place.Y + 6f, LineHeight - 12f, LineHeight - 12f);
        Fill(box, new Color(0.3f, 0.33f, 0.38f));
        if (value)
            Fill(new Rect(box.X + 4f, box.Y + 4f, box.Width - 8f, box.Height - 8f), new Color(0.48f, 0.82f, 0.24f));
        Write(place with { X = place.X + LineHeight - Indent }, text, Color.White);
        return value;
    }

    /// <summary>A slider. Returns the new value.</summary>
    public static float Slider(string text, float value, float min, float max)
    {
        const float width = 220f;
        Rect place = Take(WidthOf(text) + width + 2f * Indent);
        var track = new Rect(place.X, place.Y + 6f, width, LineHeight - 12f);
        TryPress(track, out _);
        if (held == controls)
            value = Numbers.Lerp(min, max, (Mouse.X - track.X) / track.Width);
        Fill(track, new Color(0.3f, 0.33f, 0.38f));
        Fill(track with { Width = track.Width * Numbers.InverseLerp(min, max, value) }, new Color(1f, 0.42f, 0.07f));
        Write(place with { X = place.X + width }, text, Color.White);
        return value;
    }

    /// <summary>A patch of colour, inside the present panel.</summary>
    public static void Fill(Rect place, Color color)
    {
        if (!IsDrawn || place.Width <= 0f || place.Height <= 0f)
            return;
        UseClip(block.Clip);
        mesh.AddShape(Upwards(place), color, color, radius: 3f);
    }

    /// <summary>Whether the pointer is on a panel, so that screens below must ignore it.</summary>
    internal static bool IsOver(Vector2 screenPoint)
    {
        var point = new Vector2(screenPoint.X, Window.Height - screenPoint.Y);
        foreach (Rect area in lastAreas)
            if (area.Contains(point))
                return true;
        return false;
    }

    /// <summary>Makes the last calls of a frame that may declare something.</summary>
    internal static void FinishFrame()
    {
        if (IsDrawn)
            CallPasses.DevDraw.Run();
        lastAreas.Clear();
        if (IsDrawn)
            lastAreas.AddRange(areas);
        isShownThisFrame = false;
        areas.Clear();
        blocks.Clear(); // an area that was never ended ends here
        if (!Devices.IsDown(MouseControl.LeftButton))
            held = -1;
        controls = 0;
        if (texts.Count > MostTexts)
            texts.Clear();
    }

    /// <summary>Empties the overlay for the next frame, once the picture is drawn.</summary>
    internal static void Clear()
    {
        mesh.Clear();
        parts.Clear();
        block = default;
    }

    private static void Open(in Block next)
    {
        blocks.Push(block);
        block = next;
    }

    private static void Close()
    {
        if (blocks.Count == 0)
            throw new InvalidOperationException(
                "An area, row or scroll view of the developer overlay ends without having begun."
            );
        block = blocks.Pop();
    }

    private static Rect Take(float width)
    {
        var place = new Rect(
            block.At,
            new Vector2(
                block.IsRow ? width : MathF.Min(width, block.Area.X + block.Area.Width - block.At.X - Indent),
                LineHeight
            )
        );
        if (block.IsRow)
            block.At.X += width + Gap;
        else
            block.At.Y += LineHeight + Gap;
        return place;
    }

    private static bool TryPress(Rect place, out bool isClicked)
    {
        controls++;
        bool isOver = IsDrawn && place.Contains(Mouse) && block.Clip.Contains(Mouse);
        if (isOver && Devices.WentDown(MouseControl.LeftButton))
            held = controls;
        isClicked = isOver && held == controls && Devices.WentUp(MouseControl.LeftButton);
        return isOver;
    }

    private static void Write(Rect place, string text, Color color)
    {
        if (!IsDrawn)
            return;
        UseClip(block.Clip);
        foreach (ref readonly Glyph glyph in TextOf(text).Glyphs)
            if (glyph.Face is not null)
                UiText.AddGlyph(
                    mesh,
                    glyph,
                    new Vector2(place.X + Indent, Window.Height - place.Y),
                    glyph.HasColor ? glyph.Color : color
                );
    }

    private static float WidthOf(string text) => TextOf(text).Size.X + Indent;

    private static TextLayout TextOf(string text)
    {
        if (texts.TryGetValue(text, out var known))
            return known;
        var settings = new TextSettings(new TextStyle(FontTable.Default!, TextSize)) { Align = TextAlign.Left };
        var layout = texts[text] = new TextLayout();
        layout.Shape(text, settings);
        layout.Arrange(new Vector2(0f, LineHeight), settings);
        return layout;
    }

    private static void UseClip(Rect clip)
    {
        clip = Upwards(clip);
        if (parts.Count == 0 || parts[^1].Clip != clip)
            parts.Add((mesh.QuadCount, clip));
    }

    private static Rect Upwards(Rect place) => place with { Y = Window.Height - place.Y - place.Height };
}
