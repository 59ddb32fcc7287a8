/*
 * Tints and scales a picture from two stored flags, whether it is interactable and whether it is
 * selected. Select and Deselect go through Show, which fades the tint and replaces the running
 * scale routine, while setting Interactable only fades the tint. Enabling applies both flags
 * again, the tint at first without a fade.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Highlights a picture as if it were a control.</summary>
public sealed class FauxHighlight : Component
{
    public UiImage targetGraphic = null!;
    public StateLooks<Color> colors = new(Color.White, Color.White, Color.White, new Color(0.78f, 0.78f, 0.78f, 0.5f));
    public float fadeDuration = 0.1f,
        scaleFactor = 1f,
        growTime = 0.3f;

    [Stored]
    private bool interactable = true;
    private bool selected;
    private Vector3? initialScale;
    private Routine? grow;

    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            Tint(fadeDuration);
        }
    }

    public void Select() => Show(true);

    public void Deselect() => Show(false);

    protected override void OnEnabled()
    {
        Tint(0f);
        Show(selected);
    }

    private void Show(bool isSelected)
    {
        selected = isSelected;
        if (!targetGraphic.Exists())
            return;
        Tint(fadeDuration);
        // Taken once, so that a change in mid-growth still multiplies the resting scale: with a
        // factor of 1.2, selecting twice ends at 1.2 and not 1.44.
        initialScale ??= targetGraphic.Rect.LocalScale;
        StopRoutine(grow);
        // While inactive only the flag is kept; OnEnabled calls Show again and catches up.
        if (ActiveAndEnabled)
            grow = StartRoutine(
                ButtonSelectGrow.Grow(targetGraphic.Rect, initialScale.Value * (selected ? scaleFactor : 1f), growTime)
            );
    }

    private void Tint(float seconds)
    {
        if (targetGraphic.Exists())
            targetGraphic.FadeTint(
                !interactable ? colors.Disabled
                    : selected ? colors.Highlighted
                    : colors.Normal,
                seconds
            );
    }
}
