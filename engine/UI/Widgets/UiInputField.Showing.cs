/*
 * Shows the text in the view, or dots for a password or pin, and draws the caret or the selection
 * over it. SetText and the setters of View and Placeholder call Show. While the field is focused,
 * OnLateFrame calls ShowCaret, which makes the caret when there is none and slides the view to
 * keep it in sight.
 */
using System;
using System.Numerics;

namespace EngineLayer;

// The text as it is seen, with its caret.
public partial class UiInputField
{
    /// <summary>
    /// The caret is seen for this long and then hidden for as long, so a full turn takes 1.06
    /// seconds.
    /// </summary>
    private const float BlinkSeconds = 0.53f;

    private string masked = "";
    private FieldCaret? caret;
    private float blinkStart,
        scroll;

    protected internal override void OnLateFrame()
    {
        if (IsFocused && view.Exists())
            ShowCaret(view);
    }

    private void Show()
    {
        // The dots depend on the length alone, so they are made anew only when it changes.
        if (Content is FieldContent.Password or FieldContent.Pin && masked.Length != text.Length)
            masked = new string('•', text.Length);
        if (view.Exists())
            view.Text = Content is FieldContent.Password or FieldContent.Pin ? masked : text;
        if (placeholder.Exists())
            placeholder.Enabled = text.Length == 0;
    }

    private void ShowCaret(UiText shown)
    {
        if (!caret.Exists())
        {
            var made = new SceneObject("Caret", isRect: true) { Layer = SceneObject.Layer };
            made.Placement.SetParent(shown.Rect, keepWorldPlacement: false);
            made.Rect!.AnchorMin = Vector2.Zero;
            made.Rect.AnchorMax = Vector2.One;
            made.Rect.SizeDelta = Vector2.Zero;
            made.Rect.Pivot = shown.Rect.Pivot; // so that both count from the same point
            caret = made.AddComponent<FieldCaret>();
            caret.IsTarget = false;
        }
        Rect end = shown.CaretAt(caretPosition);
        // The caret is a child of the view, so the place measured before stays right when the view
        // slides.
        KeepInSight(shown, end);
        bool selects = SelectionStart != SelectionEnd;
        caret.Color = shown.Color.WithAlpha(selects ? 0.35f : 1f);
        if (selects && !IsMultiline)
        {
            Rect a = shown.CaretAt(SelectionStart),
                b = shown.CaretAt(SelectionEnd);
            caret.Show([new Rect(MathF.Min(a.X, b.X), a.Y, MathF.Abs(b.X - a.X), a.Height)]);
        }
        else if (!CaretBlinks || (Clock.UnscaledTime - blinkStart) % (2f * BlinkSeconds) < BlinkSeconds)
            caret.Show([end]);
        else
            caret.Show([]);
    }

    // A text longer than the field moves along with the caret.
    private void KeepInSight(UiText shown, Rect end)
    {
        if (IsMultiline || shown.Rect.Parent is not RectPlacement window)
            return;
        // Adding scroll back gives the view's place before any sliding, which is taken as the
        // margin on both sides.
        float left = shown.Rect.Rect.X,
            room = window.Rect.Width - 2f * (shown.Rect.AnchoredPosition.X + scroll),
            at = end.X - left;
        // With a room of 100 and the caret at 130, a scroll of 0 becomes 34, which leaves the
        // caret 4 short of the end.
        float wanted = Numbers.Clamp(scroll, at - room + 4f, at);
        wanted = MathF.Max(0f, wanted);
        if (MathF.Abs(wanted - scroll) < 0.5f)
            return;
        // Both change by opposite amounts, so their sum stays the margin used above.
        shown.Rect.AnchoredPosition += new Vector2(scroll - wanted, 0f);
        scroll = wanted;
    }

    private bool TryCharacterAt(Vector2 point, out int character)
    {
        character = 0;
        if (!view.Exists() || !view.Rect.TryScreenToLocal(point, out Vector2 local))
            return false;
        character = Clamp(view.CharacterAt(local));
        return true;
    }

    private Rect ScreenArea()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Rect.GetWorldCorners(corners);
        // The type is written out because Rect alone means the field's own placement here.
        return EngineLayer.Rect.FromMinMax(
            new Vector2(corners[0].X, corners[0].Y),
            new Vector2(corners[2].X, corners[2].Y)
        );
    }
}
