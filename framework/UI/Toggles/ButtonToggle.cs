using EngineLayer;

namespace JUXFramework;

/// <summary>A button that stays chosen after its click. Listeners of the click still see the state before it.</summary>
public class ButtonToggle : ButtonExtended, IToggleable
{
    [Stored]
    private ButtonToggleGroup? toggleGroup;

    public ButtonToggleGroup? ToggleGroup
    {
        get => toggleGroup;
        set => ButtonToggleGroup.Move(this, ref toggleGroup, value);
    }

    public virtual bool Selected { get; private set; }

    public override SelectableState State => StateOf(base.State, Selected, IsPointerDown);

    bool IToggleable.interactable
    {
        get => Interactable;
        set => Interactable = value;
    }

    /// <summary>Chooses it, and gives it the focus if keys and pads can go there.</summary>
    public new void Select()
    {
        if (Navigation.Mode != NavigationMode.None)
            base.Select();
        Selected = true;
        Refresh();
        if (!toggleGroup.Exists())
            return;
        toggleGroup.RegisterToggle(this); // it may not be awake yet
        toggleGroup.NotifyToggleOn(this);
    }

    public virtual void DeSelect()
    {
        Selected = false;
        Refresh();
    }

    public void Toggle() => Toggle(!Selected);

    public void Toggle(bool on)
    {
        if (on == Selected)
            return;
        if (on)
            Select();
        else
            DeSelect();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        if (pointer.Button == PointerButton.Left && !pointer.IsDragging && IsInteractable)
            Toggle();
    }

    public override void OnSubmit(UiEvent e)
    {
        if (this.IsBlocked(includeNonNavigable: false))
            return;
        base.OnSubmit(e);
        if (IsInteractable)
            Toggle();
    }

    /// <summary>A chosen toggle looks highlighted, except while it is held.</summary>
    internal static SelectableState StateOf(SelectableState plain, bool isChosen, bool isDown) =>
        !isChosen ? plain
        : isDown ? SelectableState.Normal
        : SelectableState.Highlighted;

    protected override void OnCreated() => ToggleGroup = toggleGroup;

    protected override void OnDestroyed() => ToggleGroup = null;
}
