using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Steers by a finger that rests to the left or right of its middle. Its screen needs a
/// <see cref="RectTransformRaycaster"/>.
/// </summary>
public class ButtonDPad : Component, IPointerHoverHandler, IPointerExitHandler, IPointerDownHandler
{
    public Color onColor = new(1f, 1f, 1f, 0.2f),
        offColor = Color.White,
        disabledColor = new(1f, 1f, 1f, 0.2f);
    public float fadeDuration = 0.2f;

    /// <summary>Whether only a press that began on the pad counts.</summary>
    public bool requireDownState;

    public Graphic? left,
        right;

    private (bool Left, bool Right, bool Interactable) shown;

    [field: Stored]
    public bool interactable { get; set; } = true;

    /// <summary>X from -1 at the left edge to 1 at the right; Y stays 0.</summary>
    public Vector2 Axis { get; private set; }

    public Action<Vector2>? onValueChanged { get; set; }

    private RectPlacement rectTransform => (RectPlacement)Placement;

    // Without this handler, the pad would not be noted as pressed.
    void IPointerDownHandler.OnPointerDown(PointerEvent pointer) { }

    public void OnPointerHover(PointerEvent eventData)
    {
        if (!interactable || requireDownState && eventData.Pressed != SceneObject)
            return;
        Rect area = rectTransform.Rect;
        float x = rectTransform.TryScreenToLocal(eventData.Position, out Vector2 local)
            ? (local.X - area.Center.X) / (area.Width * 0.5f)
            : 0f;
        if (!Numbers.Approximately(x, Axis.X))
            SetAxis(x);
    }

    public void OnPointerExit(PointerEvent pointer) => SetAxis(0f);

    protected override void OnStarted()
    {
        // The pad itself takes the pointer, also between its two pictures.
        if (left.Exists())
            left.IsTarget = false;
        if (right.Exists())
            right.IsTarget = false;
    }

    protected override void OnEnabled()
    {
        RectTransformRegistry.Register(rectTransform);
        shown = (false, false, true);
        if (left.Exists() && right.Exists())
            Tint(offColor);
    }

    protected override void OnDisabled() => RectTransformRegistry.Unregister(rectTransform);

    protected override void OnFrame()
    {
        if (!left.Exists() || !right.Exists())
            return;
        var before = shown;
        shown = (interactable && Axis.X < 0f, interactable && Axis.X > 0f, interactable);
        if (interactable != before.Interactable)
            Tint(interactable ? offColor : disabledColor);
        if (!interactable)
            return;
        if (shown.Left != before.Left)
            left.FadeTint(shown.Left ? onColor : offColor, fadeDuration);
        if (shown.Right != before.Right)
            right.FadeTint(shown.Right ? onColor : offColor, fadeDuration);
    }

    private void Tint(Color color)
    {
        left!.FadeTint(color, 0f);
        right!.FadeTint(color, 0f);
    }

    private void SetAxis(float x)
    {
        Axis = new Vector2(x, 0f);
        onValueChanged?.Invoke(Axis);
    }
}
