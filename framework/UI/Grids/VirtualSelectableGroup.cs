using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// One control that stands for a line of buttons. It is selected as a whole, and leads keys and pads through its
/// members, which have no navigation of their own. A move also goes to the group's own neighbour, so it must have none
/// on the sides that it uses.
/// </summary>
public class VirtualSelectableGroup : Selectable, IBlockable, IPointerClickHandler, IControllerNavigable
{
    public bool enableNavigationEvents = true;

    /// <summary>The members. One that is wider than the others may occupy several cells.</summary>
    public UiButton[] buttons = [];
    public UiButton? defaultButton;

    public ActionableType previousAction = ActionableType.Left,
        nextAction = ActionableType.Right;

    /// <summary>The button that presses the current member; with None, every button does.</summary>
    public ActionableType clickAction = ActionableType.Confirm;

    protected int index,
        oldIndex;

    private readonly HashSet<UiButton> listenedTo = [];
    private SceneObject? lit;
    private Canvas? _canvas;

    public UiButton Current => buttons[index];

    public Navigation navigation => Navigation;

    /// <summary>The rectangle of the current member.</summary>
    public RectPlacement rectTransform => Current.Rect;

    public Canvas canvas =>
        _canvas.Exists() ? _canvas : _canvas = GetComponentInParents<Canvas>(includeInactive: true)!;

    public SceneObject GetDefaultSelectedObject() => Current.SceneObject;

    public void SetMembers(UiButton[] buttons, UiButton defaultButton)
    {
        this.buttons = buttons;
        SetDefaultButton(defaultButton);
        SetUpButtonListeners();
    }

    public void SetDefaultButton(UiButton button)
    {
        int place = buttons.IndexOf(button);
        if (place < 0)
            throw new IndexOutOfRangeException(
                "You are trying to set a default button that is not part of the selectable group!"
            );
        defaultButton = button;
        index = place;
        oldIndex = place;
        if (lit is not null || IsSelected)
            HighlightCurrent();
    }

    /// <summary>Moves on to the next usable member, and from the last to the first.</summary>
    public virtual void FindNextElement(ActionableType action)
    {
        oldIndex = index;
        int step =
            action == previousAction ? -1
            : action == nextAction ? 1
            : 0;
        for (int tried = 1; tried < buttons.Length && step != 0; tried++)
        {
            int candidate = (oldIndex + step * tried).Loop(buttons.Length);
            if (!buttons[candidate].IsEnabledActiveAndInteractable())
                continue;
            index = candidate;
            return;
        }
    }

    /// <summary>
    /// Makes a member the current one. A wide one that already is keeps the cell by which it was entered.
    /// </summary>
    public virtual void UpdateInternalState(UiButton button)
    {
        int place = buttons.IndexOf(button);
        if (place < 0)
            return;
        if (button != Current)
            (oldIndex, index) = (index, place);
        HighlightCurrent();
    }

    public void UpdateEventPointerPos(PointerEvent pointer, Selectable target) =>
        pointer.Position = target.Rect.GetScreenCentre();

    public override void OnSelect(UiEvent e)
    {
        base.OnSelect(e);
        HighlightCurrent();
    }

    public override void OnDeselect(UiEvent e)
    {
        base.OnDeselect(e);
        Light(null);
    }

    public override void OnMove(MoveEvent move)
    {
        if (
            move is VirtualAxisEventData
            && enableNavigationEvents
            && ActionOf(move.Direction) is not ActionableType.None and var action
        )
        {
            FindNextElement(action);
            HighlightCurrent();
        }
        base.OnMove(move);
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        if (pointer is VirtualPointerEventData pad)
            FindNextElement(pad.Type);
        HighlightCurrent();
    }

    public override void OnPointerDown(PointerEvent pointer) => Pass(Current, pointer, UiCalls.PointerDown);

    public override void OnPointerUp(PointerEvent pointer) => Pass(Current, pointer, UiCalls.PointerUp);

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer is VirtualPointerEventData pad && PressesCurrent(pad))
            Click(Current, pad);
    }

    protected override void OnCreated()
    {
        index = oldIndex = Math.Max(0, buttons.IndexOf(defaultButton));
        SetUpButtonListeners();
    }

    protected override void OnDisabled() => Light(null);

    protected virtual ActionableType ActionOf(MoveDirection direction) =>
        direction switch
        {
            MoveDirection.Left => previousAction,
            MoveDirection.Right => nextAction,
            _ => ActionableType.None,
        };

    protected bool PressesCurrent(VirtualPointerEventData pad) =>
        clickAction == ActionableType.None || clickAction == pad.Type;

    protected void HighlightCurrent() => Light(buttons.Length > 0 ? Current.SceneObject : null);

    protected void Pass<T>(UiButton member, PointerEvent pointer, Action<T, PointerEvent> call)
        where T : class
    {
        UpdateEventPointerPos(pointer, member);
        UiEvents.Send(member.SceneObject, pointer, call);
    }

    protected void Click(UiButton member, PointerEvent pointer)
    {
        if (!member.IsEnabledActiveAndInteractable())
            return;
        UpdateEventPointerPos(pointer, member);
        CustomExecuteEvents.Click(member.SceneObject, pointer);
    }

    /// <summary>
    /// Highlights the current member. The caller has to end the highlight of the former one, which is returned.
    /// </summary>
    private protected SceneObject? HandOverLight()
    {
        (var former, lit) = (lit, null);
        HighlightCurrent();
        return former;
    }

    private void Light(SceneObject? member)
    {
        if (ReferenceEquals(member, lit))
            return;
        (var former, lit) = (lit, member);
        GameObjectSelectionUtility.Highlight(former, false);
        GameObjectSelectionUtility.Highlight(member, true);
    }

    private void SetUpButtonListeners()
    {
        listenedTo.RemoveWhere(static button => !button.Exists());
        foreach (var button in buttons)
            if (listenedTo.Add(button))
                button.Clicked += () => UpdateInternalState(button);
    }
}
