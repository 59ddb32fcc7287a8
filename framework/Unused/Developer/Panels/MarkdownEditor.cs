using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using EngineLayer;

namespace JUXFramework.Editor;

/// <summary>
/// A text area of the overlay, with a toolbar for a small dialect of Markdown: two headings, bullets, bold and italic.
/// </summary>
public static class MarkdownEditor
{
    private const string SmallHeading = "#### ",
        LargeHeading = "##### ",
        Bullet = "..* ",
        Bold = "**",
        Italic = "_",
        ClearTool = "Clear";
    private const float ToolbarHeight = 18f,
        ToolWidth = 40f,
        ClearWidth = 50f,
        LineHeight = 14f;

    private static readonly string[] toolNames = ["H4", "H5", "I", "B", "•"];
    private static readonly string[] prefixes = [LargeHeading, SmallHeading, Bullet]; // the longer heading first, since it contains the shorter
    private static readonly Color boxColor = new(0.16f, 0.18f, 0.22f);
    private static readonly Dictionary<Rect, DevTextEditor> editors = []; // an editor is identified by its place

    static MarkdownEditor() => ShutDown.Add(editors.Clear);

    /// <inheritdoc cref="Show(Rect, string, bool, Color?)"/>
    public static string Show(string text, int lines, bool showPreview, Color? style = null) =>
        Show(text, showPreview, style, new Vector2(Window.Width, lines * LineHeight + 20f));

    /// <inheritdoc cref="Show(Rect, string, bool, Color?)"/>
    public static string Show(string text, bool showPreview, Color? style, Vector2 size) =>
        Show(DevOverlay.Reserve(size), text, showPreview, style);

    /// <param name="style">The colour of its boxes.</param>
    /// <returns>The text as it is now.</returns>
    public static string Show(Rect rect, string text, bool showPreview, Color? style = null)
    {
        if (!editors.TryGetValue(rect, out DevTextEditor? editor))
            editors[rect] = editor = new DevTextEditor();
        editor.Text = text;
        float half = rect.Height / 2f;

        DevOverlay.BeginArea(rect);
        DevOverlay.TextArea(
            Band(ToolbarHeight, (showPreview ? half : rect.Height) - ToolbarHeight),
            editor,
            Color.White
        );
        Rect toolbar = Band(0f, ToolbarHeight);
        DevOverlay.Fill(toolbar, style ?? boxColor);
        for (int i = 0; i < toolNames.Length; i++)
            if (DevOverlay.Button(toolbar with { X = rect.X + i * ToolWidth, Width = ToolWidth }, toolNames[i]))
                Apply(toolNames[i], editor);
        if (DevOverlay.Button(toolbar with { X = rect.Max.X - ClearWidth, Width = ClearWidth }, ClearTool))
            Apply(ClearTool, editor);
        if (showPreview)
        {
            DevOverlay.Fill(Band(half + 10f, 20f), style ?? boxColor);
            DevOverlay.Paragraph(Band(half + 10f, 20f), "Preview", Color.White, TextAlign.Center);
            DevOverlay.Paragraph(Band(half + 60f, half - 60f), ConvertToRichText(editor.Text), Color.White);
        }
        DevOverlay.EndArea();
        return editor.Text;

        Rect Band(float top, float height) => new(rect.X, rect.Y + top, rect.Width, Math.Max(0f, height));
    }

    public static string ConvertToRichText(string text)
    {
        text = Regex.Replace(text, "^" + Regex.Escape(Bullet), " •  ", RegexOptions.Multiline);
        text = Regex.Replace(text, $"^{LargeHeading}(.*)", "<size=24>$1</size>", RegexOptions.Multiline);
        text = Regex.Replace(text, $"^{SmallHeading}(.*)", "<size=16>$1</size>", RegexOptions.Multiline);
        return Tag(Tag(text, Bold, "b", Italic), Italic, "i", Bold);
    }

    internal static void Apply(string tool, DevTextEditor editor)
    {
        var (start, end) = (editor.Start, editor.End);
        switch (tool)
        {
            case ClearTool:
                editor.Replace(Without(editor.Selected, [Bold, Italic, .. prefixes]));
                editor.Select(start, start);
                break;
            case "I" or "B":
                string marker = tool == "I" ? Italic : Bold;
                editor.Replace(marker + editor.Selected + marker);
                editor.Select(start, end + 2 * marker.Length);
                break;
            case "H4" or "H5":
                editor.Text = SetPrefix(editor.Text, start, end, tool == "H4" ? SmallHeading : LargeHeading);
                editor.Select(start, end);
                break;
            default:
                editor.Text = SetPrefix(editor.Text, start, end, Bullet);
                editor.Select(start, end + Bullet.Length);
                break;
        }
    }

    /// <summary>
    /// On every line that the selection touches, takes the prefix away or puts it in place of any other.
    /// </summary>
    private static string SetPrefix(string text, int start, int end, string prefix)
    {
        string[] lines = text.Split('\n');
        for (int i = text.AsSpan(0, start).Count('\n'); i <= text.AsSpan(0, end).Count('\n'); i++)
            lines[i] = lines[i].StartsWith(prefix, StringComparison.Ordinal)
                ? lines[i][prefix.Length..]
                : prefix + Without(lines[i], prefixes);
        return string.Join('\n', lines);
    }

    private static string Without(string text, string[] markers) =>
        markers.Aggregate(text, (rest, marker) => rest.Replace(marker, ""));

    // The tag closes around each marker of the other kind, so that tags never cross.
    private static string Tag(string text, string marker, string tag, string other) =>
        Regex.Replace(
            text,
            $"{Regex.Escape(marker)}(.*?){Regex.Escape(marker)}",
            span => $"<{tag}>{span.Groups[1].Value.Replace(other, $"</{tag}>{other}<{tag}>")}</{tag}>",
            RegexOptions.Singleline
        );
}
