using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// Turns everything on the screen into text, so that a test can compare it at once: one part of the screen after the
/// other, and in each a line for each row. Pictures come by their names, in brackets. In front of a text, * means the
/// colour of the player and of money, + that of good news, - that of bad news, and ~ that it is faint, as on a button
/// that can't be pressed. A question hides what lies behind it.
/// </summary>
public static class ScreenReader
{
    private const float SameRow = 12f; // pixels
    private const float Faint = 0.6f;
    private const string TimerCells = "0123456789:.+-";

    public static void Expect(string screen)
    {
        string read = Read();
        Assert.True(
            read == screen,
            $"The screen lacks\n{string.Join('\n', screen.Split('\n').Except(read.Split('\n')))}\n\nsince it reads\n{read}"
        );
    }

    public static string Read()
    {
        Canvas[] screens = [.. Canvas.InOrder.Where(static canvas => canvas.ActiveAndEnabled)];
        int question = Array.FindLastIndex(screens, static canvas => canvas.Order == ScreenOrder.Popup);
        return string.Join(
            '\n',
            screens
                .Skip(question)
                .SelectMany(static screen =>
                    screen
                        .GetComponentsInChildren<Graphic>()
                        .Where(IsSeen)
                        .GroupBy(PartOf)
                        .OrderBy(static part => part.Key)
                )
                .SelectMany(static part =>
                    Rows([
                        .. part.SelectMany(Tell)
                            .Where(static piece => piece.Place.X >= 0f && piece.Place.X <= Window.Width),
                    ])
                )
        );
    }

    private static IEnumerable<(Vector2 Place, string What)> Tell(Graphic piece)
    {
        if (piece is UiText { Text.Length: > 0 } text)
            yield return (
                PlaceOf(text, text.GlyphBounds.Center),
                MarkOf(text) + Regex.Replace(text.Text, "<[^>]*>", "").Trim()
            );
        if (piece is not UiImage { Sprite: { } usual } image)
            yield break;
        if (image.GetComponentInParents<UVTimer>() is not { } timer)
            yield return (
                PlaceOf(image, image.Rect.Rect.Center),
                $"{MarkOf(image)}[{(image.OverrideSprite ?? usual).Name}]"
            );
        else if (timer.Glyphs.First(static cell => cell.SceneObject.Active).Image == image)
            yield return (
                PlaceOf(image, default),
                MarkOf(image)
                    + string.Concat(
                        timer
                            .Glyphs.Where(static cell => cell.SceneObject.Active)
                            .Select(static cell => TimerCells[(int)cell.Offset])
                    )
            );
    }

    private static IEnumerable<string> Rows(List<(Vector2 Place, string What)> pieces)
    {
        while (pieces.Count > 0)
        {
            float top = pieces.Max(static piece => piece.Place.Y);
            yield return string.Join(
                " | ",
                pieces
                    .Where(piece => piece.Place.Y > top - SameRow)
                    .OrderBy(static piece => piece.Place.X)
                    .Select(static piece => piece.What)
            );
            pieces.RemoveAll(piece => piece.Place.Y > top - SameRow);
        }
    }

    /// <summary>The sibling index of the part of the screen that a piece belongs to.</summary>
    private static int PartOf(Graphic piece)
    {
        Placement[] above = [.. piece.Placement.Traverse(static place => place.Parent).Reverse()];
        int screen = Array.FindLastIndex(above, static place =>
            place.Name == ThemeMotions.Sheet || place.GetComponent<Canvas>() != null
        );
        return screen + 1 < above.Length ? above[screen + 1].SiblingIndex : -1;
    }

    private static Vector2 PlaceOf(Graphic piece, Vector2 point)
    {
        Vector3 place = piece.Rect.Point(new Vector3(point, 0f));
        return new Vector2(place.X, place.Y);
    }

    private static string MarkOf(Graphic piece)
    {
        Color color = piece.Color.WithAlpha(1f);
        string mark =
            color.Equals(ThemeColors.Cash) ? "*"
            : color.Equals(ThemeColors.Good) ? "+"
            : color.Equals(ThemeColors.Bad) ? "-"
            : "";
        return AlphaOf(piece) < Faint ? "~" + mark : mark;
    }

    private static bool IsSeen(Graphic piece) => piece.Depth >= 0 && AlphaOf(piece) > 0.02f;

    private static float AlphaOf(Graphic piece) =>
        piece
            .Placement.Traverse(static place => place.Parent)
            .Aggregate(piece.Color.a * piece.Tint.a, static (alpha, place) =>
                alpha * (place.GetComponent<UiGroup>()?.Alpha ?? 1f)
            );
}
