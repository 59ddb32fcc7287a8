using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Things to look at: boxes of facts, prices, and the popup that asks something.
public static partial class Theme
{
    /// <summary>
    /// A dark panel whose pieces stand in a column. With <see cref="ThemePlacing.Fitted"/> it is as high as they are.
    /// </summary>
    /// <param name="leans">Whether it leans and has an orange edge, for small cards beside the truck.</param>
    public static RectPlacement Box(this RectPlacement parent, string name, float spacing = 14f, bool leans = false)
    {
        var box = parent.Column(name, spacing, leans ? new Edges(68f, 64f, 22f, 32f) : new Edges(48f, 36f));
        var panel = box.Panel("Panel", leans).Loose();
        if (leans)
            panel.Shape("Stripe", ThemeColors.Accent, Slant).Along(TextAlign.Left, 10f);
        return box;
    }

    /// <summary>A line of a column: a quiet name at the left, and its value at the right.</summary>
    /// <param name="key">The text key of the name, if that never changes.</param>
    public static (UiText Name, UiText Value) Fact(
        this RectPlacement column,
        LanguageKey? key = null,
        float size = 44f,
        Color? color = null
    )
    {
        var row = column.Row("Fact", 24f).Sized(0f, size * 1.5f);
        var name = row.Label("", size, TextAlign.Left, ThemeColors.Quiet).Sized(1f, 0f, grows: true);
        name.Wraps = false;
        var value = row.Heading("", size * 1.3f, TextAlign.Right, color);
        value.Capitals = false; // units keep their small letters
        return (key is null ? name : name.Says(key), value);
    }

    /// <summary>A coin and a yellow number, for a row or a column. Hide it by the text's parent.</summary>
    public static UiText Price(this RectPlacement parent, float size = 72f, TextAlign align = TextAlign.Left)
    {
        var row = parent.Row("Price", size * 0.2f).Aligned(align).Sized(0f, size * 1.2f);
        row.Image("Coin", SpriteTable.Find("money")).Sized(size * 0.72f, size * 0.72f);
        return row.Heading("", size, TextAlign.Left, ThemeColors.Cash).OneLine();
    }

    /// <summary>
    /// A question to ask while the game starts. It closes by itself when one of the answers is pressed.
    /// </summary>
    /// <param name="answers">The first one has the focus, the last one is also what cancelling means.</param>
    public static SceneObject Popup(string title, string message, params (string Text, Action? Action)[] answers)
    {
        var root = new SceneObject("Popup", isRect: true);
        var screen = root.Screen(order: 100);
        screen.Night();
        if (AssetStore.IsOpen(AssetStore.Resources))
            screen.Logo().At(TextAlign.Top, 0f, 70f, 640f, 320f); // the message may be about what is missing
        var panel = screen.Shape("Panel", ThemeColors.PanelSolid, Slant);
        panel.Rect.At(TextAlign.Center, 0f, 0f, 1240f, 560f);
        var edge = panel.Rect.Shape("Edge", ThemeColors.Accent, Slant);
        edge.Rect.At(TextAlign.Left, 0f, 0f, 14f, 0f);
        edge.Rect.AnchorMin = Vector2.Zero;
        edge.Rect.AnchorMax = new Vector2(0f, 1f);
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
            if (answers.Length > 1)
                button.HeldBack(); // the question comes only once
            first ??= button;
            focus.CancelAnswer = button;
        }
        first?.Select();
        return root;
    }
}
