using EngineLayer;
using JUXFramework;

namespace FOZ;

// What popups are made of.
public static partial class Theme
{
    /// <summary>The panel of a popup, in the middle of the screen: a column that is as high as what it holds.</summary>
    public static RectPlacement Dialog(this RectPlacement screen, float width = 1360f)
    {
        var dialog = screen
            .Column("Dialog", 40f, new Edges(88f, 88f, 76f, 72f))
            .At(TextAlign.Center, 0f, 0f, width, 560f)
            .Fitted();
        var shadow = dialog.Shape("Shadow", Color.Black.WithAlpha(0.45f));
        shadow.Softness = 70f;
        shadow.Rect.Loose();
        var panel = dialog.Shape("Panel", Color.Hex(0x15181E));
        panel.TopColor = Color.Hex(0x232831);
        panel.Radius = 8f;
        panel.IsTarget = true;
        panel.Rect.Loose().Shape("Edge", ThemeColors.Accent, Slant).Rect.At(TextAlign.TopLeft, 88f, -7f, 220f, 14f);
        return dialog;
    }

    /// <summary>The message of a dialog, which takes the room that the rest leaves.</summary>
    public static UiText Message(this RectPlacement dialog, float size = 58f)
    {
        var message = dialog.Label("", size, TextAlign.Center);
        var element = message.SceneObject.AddComponent<LayoutElement>();
        (element.MinHeight, element.FlexibleHeight) = (170f, 1f);
        return message;
    }

    /// <summary>The row for a dialog's buttons.</summary>
    public static RectPlacement Answers(this RectPlacement dialog) =>
        dialog.Row("Answers", 36f).Sized(0f, ButtonHeight);

    /// <summary>A button with its text in the middle, which shares a row equally with the others.</summary>
    public static ButtonExtended Answer(this RectPlacement answers, string name) =>
        answers.Answer<ButtonExtended>(name);

    /// <summary>
    /// The answer that refuses should be a <see cref="BackButton"/>, so that Escape and the pad's second button give it
    /// too.
    /// </summary>
    public static T Answer<T>(this RectPlacement answers, string name)
        where T : UiButton, new()
    {
        var button = answers.Pressable<T>(name, out var look, ThemeColors.Key);
        button.Rect.Sized(1f, ButtonHeight, grows: true);
        var label = button.Rect.Heading(name, 72f, TextAlign.Center);
        label.Rect.Fill(left: 36f, right: 36f);
        look.AddContent(label);
        return button;
    }
}
