using System;
using System.Globalization;
using System.Numerics;
using EngineLayer;

namespace FOZ;

// Things to look at: cards, bars, money, hints, and the popup that asks something.
public static partial class Theme
{
    /// <summary>A leaning panel with a heading; what is added to the result stands in a column below it.</summary>
    public static RectPlacement Card(this RectPlacement parent, string title, string note = "")
    {
        var card = parent.Panel(title, leans: true);
        var stripe = card.Shape("Stripe", ThemeColors.Accent, Slant);
        stripe.Rect.At(TextAlign.Left, 0f, 0f, 10f, 0f);
        (stripe.Rect.AnchorMin, stripe.Rect.AnchorMax) = (Vector2.Zero, new Vector2(0f, 1f));
        card.Heading(title, 76f, TextAlign.TopLeft).Rect.At(TextAlign.TopLeft, 62f, 10f, 420f, 92f);
        if (note.Length > 0)
        {
            var quiet = card.Label(note, 36f, TextAlign.Right, ThemeColors.Quiet);
            (quiet.Wraps, quiet.LetterSpacing) = (false, 0.04f);
            quiet.Rect.At(TextAlign.TopRight, 62f, 14f, 360f, 92f);
        }
        return card.Column("Content", 8f).Fill(left: 34f, right: 72f, top: 112f, bottom: 26f);
    }

    /// <summary>A named value as a row of blocks.</summary>
    /// <param name="preview">What it would become, or -1.</param>
    public static SegmentBar Bar(this RectPlacement parent, string text, float value, float preview = -1f)
    {
        var row = parent.Row(text, 16f).Sized(0f, 36f);
        row.Label(text, 32f).Rect.Sized(170f, 0f);
        var bar = row.Piece("Bar").Sized(0f, 22f, grows: true).SceneObject.AddComponent<SegmentBar>();
        Centre(row);
        (bar.Value, bar.Preview, bar.Slant, bar.IsTarget) = (value, preview, Slant, false);
        return bar;
    }

    /// <summary>How much money the player has.</summary>
    public static UiText Cash(this RectPlacement parent, int amount)
    {
        var panel = parent.Panel("Cash", leans: true).At(TextAlign.TopRight, 110f, 88f, 350f, 100f);
        var coin = panel.Shape("Coin", ThemeColors.Cash);
        coin.Radius = 28f;
        coin.Rect.At(TextAlign.Left, 36f, 0f, 54f, 54f);
        coin.Rect.Heading("$", 46f, TextAlign.Center, ThemeColors.TextOnAccent);
        var number = panel.Heading(amount.ToString("N0", CultureInfo.CurrentCulture), 80f, TextAlign.Right, ThemeColors.Cash);
        number.Rect.Fill(left: 110f, right: 36f);
        return number;
    }

    /// <summary>A key or pad button and what it does, for the lower edge of a screen.</summary>
    public static RectPlacement Hint(this RectPlacement parent, string key, string text)
    {
        var row = parent.Row(key, 16f).Fitted(width: true, height: false);
        Centre(row);
        var cap = row.Piece("Key").SceneObject.AddComponent<UiShape>();
        (cap.Color, cap.Radius, cap.IsTarget) = (ThemeColors.Text, 8f, false);
        var capRow = cap.SceneObject.AddComponent<LayoutRow>();
        (capRow.Padding, capRow.Align) = (new Edges(16f, 0f), TextAlign.Center);
        cap.Rect.Sized(0f, 48f);
        var name = cap.Rect.Label(key, 32f, TextAlign.Center, ThemeColors.TextOnAccent);
        (name.Wraps, name.MinSize) = (false, 0f);
        var meaning = row.Label(text, 36f);
        (meaning.Wraps, meaning.MinSize) = (false, 0f);
        return row;
    }

    /// <summary>A question over everything else. It leaves by itself when one of the answers is pressed.</summary>
    /// <param name="answers">The first one has the focus, the last one is also what cancelling means.</param>
    public static SceneObject Popup(string title, string message, params (string Text, Action? Action)[] answers)
    {
        var root = new SceneObject("Popup", isRect: true);
        var screen = root.Screen(order: 100);
        screen.Piece("Glass").SceneObject.AddComponent<UiBlur>().Color = ThemeColors.Glass;
        var panel = screen.Shape("Panel", ThemeColors.PanelSolid, Slant);
        panel.Rect.At(TextAlign.Center, 0f, 0f, 1240f, 560f);
        var edge = panel.Rect.Shape("Edge", ThemeColors.Accent, Slant);
        edge.Rect.At(TextAlign.Left, 0f, 0f, 14f, 0f);
        (edge.Rect.AnchorMin, edge.Rect.AnchorMax) = (Vector2.Zero, new Vector2(0f, 1f));
        panel.Rect.Heading(title, 112f, TextAlign.TopLeft).Rect.Fill(left: 112f, right: 80f, top: 36f, bottom: 370f);
        panel.Rect.Label(message, 46f, TextAlign.TopLeft).Rect.Fill(left: 88f, right: 110f, top: 190f, bottom: 200f);
        var row = panel.Rect.Row("Answers", 28f).At(TextAlign.Bottom, 0f, 56f, 1080f, ButtonHeight);
        var focus = root.AddComponent<PopupFocus>();
        UiButton? first = null;
        foreach (var (text, action) in answers)
        {
            var button = row.Button(text);
            button.Rect.Sized(0f, ButtonHeight, grows: true);
            button.Clicked += () => EngineObject.Destroy(root);
            button.Clicked += action;
            first ??= button;
            focus.CancelAnswer = button;
        }
        first?.Select();
        return root;
    }

    private static void Centre(RectPlacement row)
    {
        var line = row.GetComponent<LayoutRow>()!;
        (line.Stretches, line.Align) = (false, TextAlign.Left);
    }
}
