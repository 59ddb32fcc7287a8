using System;
using EngineLayer;
using JUXFramework;

namespace FOZ.App;

/// <summary>What the screens of the program are made of, beside the theme.</summary>
internal static class MenuPieces
{
    /// <summary>Buttons below each other at the left; the first has the focus.</summary>
    public static void Choices(this RectPlacement screen, params ReadOnlySpan<(string Text, string Note, Action Action)> choices)
    {
        GameInputModule.Provide();
        var column = screen.Column("Choices", 22f).At(TextAlign.TopLeft, 120f, 390f, 680f, 130f * choices.Length);
        UiButton? first = null;
        foreach (var (text, note, action) in choices)
        {
            var button = column.Button<ButtonExtended>(text, note);
            button.Clicked += action;
            first ??= button;
        }
        first?.Select();    }

    public static void MenuHints(this RectPlacement screen)
    {
        var row = screen.HintRow();
        row.Hint("↑ ↓", "Choose");
        row.Hint("ENTER", "Select");
    }

    /// <summary>How to drive.</summary>
    public static void DrivingHints(this RectPlacement screen)
    {
        var row = screen.HintRow();
        row.Hint("W A S D", "Drive");
        row.Hint("SHIFT", "Handbrake");
        row.Hint("R", "Back on its wheels");
        row.Hint("ESC", "Pause");
    }

    private static RectPlacement HintRow(this RectPlacement screen) => screen.Row("Hints", 46f).At(TextAlign.BottomLeft, 120f, 84f, 2200f, 56f);
}
