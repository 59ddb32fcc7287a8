using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A row of dots, one for each page. The current one can't be pressed; the others lead to their page.
/// </summary>
public class BubbleSelect : LayoutRow
{
    public BubbleStyling_Internal defaultBubbleStyling = new(null, null, null, null, Color.White);

    /// <summary>The size of one dot.</summary>
    public float height = 100f,
        width = 100f;

    private readonly List<Bubble> bubbles = [];
    private readonly Dictionary<int, BubbleStyling> overrideStyles = [];

    public delegate void OnBubbleClickedEvent(int index);

    public event OnBubbleClickedEvent? OnBubbleClicked;

    /// <summary>Adds or removes dots. The others keep their look, and a new one is never the current one.</summary>
    public void SetBubbleCount(int bubbleCount, bool destroyImmediate = false)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(bubbleCount);
        while (bubbles.Count > bubbleCount)
        {
            Destroy(bubbles[^1].gameObject);
            bubbles.RemoveAt(bubbles.Count - 1);
        }

        while (bubbles.Count < bubbleCount)
            AddBubble();
    }

    public void SetSelected(int index)
    {
        var current = bubbles[index];
        foreach (var bubble in bubbles)
            bubble.button.Interactable = bubble != current;
    }

    public void ClickBubble(int index)
    {
        SetSelected(index);
        OnBubbleClicked?.Invoke(index);
    }

    /// <summary>Sets the look of a dot that has none of its own yet.</summary>
    public void SetBubbleStyling(int index, BubbleStyling style)
    {
        overrideStyles.Add(index, style);
        ApplyStyling(bubbles[index], GetBubbleStyle(index));
    }

    public void RemoveBubbleStyling(int index)
    {
        overrideStyles.Remove(index);
        ApplyStyling(bubbles[index], defaultBubbleStyling);
    }

    public void RemoveAllBubbleStyling()
    {
        overrideStyles.Clear();
        UpdateStyling();
    }

    public void UpdateStyling()
    {
        for (int i = 0; i < bubbles.Count; i++)
            ApplyStyling(bubbles[i], GetBubbleStyle(i));
    }

    public BubbleStyling_Internal GetBubbleStyle(int index)
    {
        var own = overrideStyles.GetValueOrDefault(index);
        var usual = defaultBubbleStyling;
        return new(
            own.inactive ?? usual.inactive,
            own.active ?? usual.active,
            own.hover ?? usual.hover,
            own.pressed ?? usual.pressed,
            own.tint ?? usual.tint
        );
    }

    protected virtual void OnAddBubble(Bubble bubble) { }

    protected virtual void ApplyStyling(Bubble bubble, BubbleStyling_Internal style)
    {
        bubble.image.Sprite = style.inactive;
        bubble.image.Color = style.tint;
        bubble.button.Sprites = new(null, style.hover, style.pressed, style.active);
        bubble.button.TargetGraphic = bubble.image; // assigning this refreshes the state that is shown
        (bubble.layout.PreferredWidth, bubble.layout.PreferredHeight) = (width, height);
    }

    private void AddBubble()
    {
        var dot = new SceneObject("Bubble", isRect: true) { Layer = SceneObject.Layer };
        var bubble = new Bubble(
            dot,
            dot.AddComponent<UiImage>(),
            dot.AddComponent<UiButton>(),
            dot.AddComponent<LayoutElement>()
        );
        int index = bubbles.Count;
        bubble.image.KeepsAspect = true;
        bubble.button.Transition = StateTransition.Sprite;
        bubble.button.SetNavigationMode(NavigationMode.None); // keys and pads turn the pages themselves
        bubble.button.Clicked += () => ClickBubble(index);
        bubbles.Add(bubble);
        OnAddBubble(bubble);
        dot.AffixTo(Rect);
        ApplyStyling(bubble, defaultBubbleStyling);
    }

    /// <summary>The look of a dot; "active" is that of the current one.</summary>
    public record struct BubbleStyling_Internal(
        Sprite? inactive,
        Sprite? active,
        Sprite? hover,
        Sprite? pressed,
        Color tint
    );

    /// <summary>A dot's differences from the usual look. Anything left out stays as usual.</summary>
    public record struct BubbleStyling(
        Sprite? inactive = null,
        Sprite? active = null,
        Sprite? hover = null,
        Sprite? pressed = null,
        Color? tint = null
    );

    protected readonly record struct Bubble(
        SceneObject gameObject,
        UiImage image,
        UiButton button,
        LayoutElement layout
    );
}
