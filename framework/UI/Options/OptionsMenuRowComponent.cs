using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A name at the left and a value at the right, which left and right change. Up and down lead to the next row.
/// </summary>
public abstract class OptionsMenuRowComponent : ConduitPanel, IOptionsRow
{
    public Color normalColour = Color.White,
        highlightedColour = Color.White;
    public float disableTransparency = 0.5f;
    public UiText displayText = null!,
        disabledText = null!;
    public UiButton? leftArrowButton,
        rightArrowButton;
    public UiGroup canvasGroup = null!;

    /// <summary>Holds the value and its arrows; the reason stands in its place while the row is disabled.</summary>
    public SceneObject? arrowPanel;

    public override NavigationDirection Direction => NavigationDirection.Horizontal;

    public UiText RowText => displayText;

    public UiText DisabledText => disabledText;

    protected UiGroup CanvasGroup => canvasGroup;

    public virtual void Enable() => SetAvailable(true, "");

    /// <param name="disableText">The reason, as text for the player.</param>
    public virtual void Disable(string disableText) => SetAvailable(false, disableText);

    public void SetInteractable(bool interactable) => Enabled = Interactable = interactable;

    public virtual void Destroy() => Destroy(SceneObject);

    public override void MoveLeft() => Select();

    public override void MoveRight() => Select();

    public override void MoveUp() { }

    public override void MoveDown() { }

    public override void Press() { }

    public override void OnSelect(UiEvent e)
    {
        base.OnSelect(e);
        Light(true);
    }

    public override void OnDeselect(UiEvent e)
    {
        base.OnDeselect(e);
        Light(HasFocus); // a list takes the focus from its row, and keeps that lit
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        // While the focus is elsewhere, a mouse highlights nothing if it isn't moving, or if it drags another row's
        // slider.
        bool isMeant = pointer.Delta != Vector2.Zero && !pointer.Dragged.Exists();
        if (pointer is not VirtualPointerEventData)
            Light(HasFocus || isMeant || UiEvents.Current?.Selected == null);
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        if (pointer is not VirtualPointerEventData)
            Light(HasFocus);
    }

    private bool HasFocus => IsSelected || GameObjectSelectionUtility.IsHighlighted(SceneObject);

    protected override void OnCreated()
    {
        Lead(leftArrowButton, MoveLeft);
        Lead(rightArrowButton, MoveRight);
    }

    protected override void OnEnabled() => Light(HasFocus);

    private void Lead(UiButton? arrow, Action move)
    {
        if (!arrow.Exists())
            return;
        arrow.Effect = PressEffect.Value;
        arrow.Clicked += () =>
        {
            move();
            Select();
        };
    }

    private void Light(bool isLit)
    {
        if (displayText.Exists())
            displayText.Color = isLit ? Color.Black : Color.White;
        if (TargetGraphic.Exists())
            TargetGraphic.Color = isLit ? highlightedColour : normalColour;
    }

    private void SetAvailable(bool isAvailable, string reason)
    {
        disabledText.Text = reason;
        disabledText.SceneObject.SetActive(!isAvailable);
        canvasGroup.Alpha = isAvailable ? 1f : disableTransparency;
        canvasGroup.Interactable = canvasGroup.BlocksPointer = isAvailable;
        if (arrowPanel.Exists())
            arrowPanel.SetActive(isAvailable);
    }
}
