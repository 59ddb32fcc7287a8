using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Makes the state of a control obvious: it lights up and swells under the focus, punches in when it is pressed, and
/// fades when it can't be used. The mouse takes the focus along, so that only one control is ever lit. Costs nothing
/// while nothing moves.
/// </summary>
public sealed class ButtonLook
    : Component,
        IPointerEnterHandler,
        IPointerExitHandler,
        ISelectHandler,
        IDeselectHandler,
        IDimmable
{
    private const float Stiffness = 900f,
        Damping = 34f; // settles in about 0.15 s, slightly over its goal

    [Stored]
    private List<Part> parts = [];
    private Selectable control = null!;
    private SelectableState state;
    private float focus,
        scale = 1f,
        speed;
    private bool isMoving = true; // the component stays enabled, because it would otherwise get no pointer events
    private bool isDimmed;

    /// <summary>How much the control grows under the focus.</summary>
    [Stored]
    public float Swell = 1.04f;

    /// <summary>Whether it lights up under the pointer, for controls that never get the focus.</summary>
    [Stored]
    public bool LightsUnderPointer;

    private struct Part
    {
        public Graphic Graphic;
        public StateLooks<Color> Colors;
    }

    /// <summary>Adds a graphic that has its own colour in each state.</summary>
    public void Add(Graphic graphic, Color normal, Color highlighted, Color pressed, Color disabled)
    {
        parts.Add(new Part { Graphic = graphic, Colors = new(normal, highlighted, pressed, disabled) });
        graphic.Color = normal;
    }

    /// <summary>Adds a text or an icon on the control, which turns dark on the lit plate.</summary>
    /// <param name="normal">The colour in the normal state, or null for the one that it has now.</param>
    public T AddContent<T>(T graphic, Color? normal = null)
        where T : Graphic
    {
        Add(
            graphic,
            normal ?? graphic.Color,
            ThemeColors.TextOnAccent,
            ThemeColors.TextOnAccent,
            ThemeColors.Quiet.WithAlpha(0.45f)
        );
        return graphic;
    }

    /// <summary>Makes it look lit from now on, even without the focus. Meant for the one thing to press next.</summary>
    public void KeepLit()
    {
        for (int i = 0; i < parts.Count; i++)
            parts[i] = parts[i] with { Colors = parts[i].Colors with { Normal = parts[i].Colors.Highlighted } };
        focus = 0f;
        isMoving = true;
    }

    public void Dim(bool isDimmed)
    {
        this.isDimmed = isDimmed;
        SceneObject.GetOrAddComponent<UiGroup>().Alpha = isDimmed ? 0.45f : 1f;
        if (ActiveAndEnabled)
            Show(atOnce: false);
    }

    // The control was added before its look.
    protected override void OnCreated()
    {
        control = GetComponent<Selectable>()!;
        control.StateShown += (_, atOnce) => Show(atOnce);
    }

    // A control that was disabled before it appeared reports no state.
    protected override void OnEnabled()
    {
        if (!control.Enabled)
            Show(atOnce: true);
    }

    public void OnPointerEnter(PointerEvent pointer)
    {
        // A finger has its own way of pressing, and a mouse that merely lies where a screen has opened must not get in
        // the way of a pad.
        if (pointer.PointerId < 0 && pointer.Delta != Vector2.Zero && control.IsInteractable)
            TakeFocus();
        Show(atOnce: false);
    }

    public void OnPointerExit(PointerEvent pointer) => Show(atOnce: false);

    public void OnSelect(UiEvent e)
    {
        // The sound is for moves only, not for the focus that a screen gives when it opens.
        bool isMoved = Devices.MouseMovement != Vector2.Zero || Devices.MenuDirection != Vector2.Zero;
        if (isMoved)
            ThemeSounds.Play(ThemeSounds.Focus);
        Show(atOnce: false);
    }

    public void OnDeselect(UiEvent e) => Show(atOnce: false);

    protected override void OnFrame()
    {
        if (!isMoving)
            return;
        float seconds = MathF.Min(Clock.UnscaledDelta, 1f / 30f),
            goal = state switch
            {
                SelectableState.Highlighted => Swell,
                SelectableState.Pressed => 0.955f,
                _ => 1f,
            };
        // In small steps, or the spring would burst on a slow machine.
        for (int i = 0; i < 4; i++)
        {
            speed += ((goal - scale) * Stiffness - speed * Damping) * seconds * 0.25f;
            scale += speed * seconds * 0.25f;
        }
        focus = MathF.Min(1f, focus + seconds / 0.08f);
        foreach (var part in parts)
            part.Graphic.Color = Color.Lerp(part.Graphic.Color, part.Colors.Of(state), focus);
        bool isSettled = focus >= 1f && MathF.Abs(goal - scale) < 0.0005f && MathF.Abs(speed) < 0.005f;
        if (isSettled)
            scale = goal;
        Placement.LocalScale = new Vector3(scale, scale, 1f);
        isMoving = !isSettled;
    }

    private void TakeFocus()
    {
        bool isTyping = UiEvents.Current?.Selected?.GetComponent<UiInputField>() is { IsFocused: true };
        if (control.Navigation.Mode != NavigationMode.None && !isTyping)
            control.Select();
        if (control is UiButton button)
            GetComponentInParents<VirtualSelectableGroup>()?.UpdateInternalState(button);
    }

    private void Show(bool atOnce)
    {
        var newState = control.State;
        bool isOutshone = !control.IsSelected && (isDimmed || !LightsUnderPointer); // also before anything has the focus, or it would stay lit beside what gets it
        if (newState == SelectableState.Highlighted && isOutshone)
            newState = SelectableState.Normal;
        if (newState == SelectableState.Normal && GameObjectSelectionUtility.IsHighlighted(SceneObject))
            newState = SelectableState.Highlighted;
        if (newState == state && !atOnce)
            return;
        state = newState;
        focus = 0f;
        isMoving = true;
        if (!atOnce)
            return;
        (focus, speed) = (1f, 0f);
        scale = state == SelectableState.Highlighted ? Swell : 1f;
        foreach (var part in parts)
            part.Graphic.Color = part.Colors.Of(state);
        Placement.LocalScale = new Vector3(scale, scale, 1f);
    }
}
