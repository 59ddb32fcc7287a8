/*
 * Select and a click both lead to Choose, which sets the chosen flag, refreshes and then notifies
 * the group; State takes the flag into account only while a group exists.
 */
using EngineLayer;

namespace JUXFramework;

/// <summary>A plain button, until it is given a group: then it stays chosen like a toggle.</summary>
public class ToggleableSelectable : ButtonExtended, IToggleable
{
    [Stored]
    private ButtonToggleGroup? toggleGroup;
    private bool internalySelected;

    public ButtonToggleGroup? ToggleGroup
    {
        get => toggleGroup;
        set => ButtonToggleGroup.Move(this, ref toggleGroup, value);
    }

    public override SelectableState State =>
        toggleGroup.Exists() ? ButtonToggle.StateOf(base.State, internalySelected, IsPointerDown) : base.State;

    bool IToggleable.interactable
    {
        get => Interactable;
        set => Interactable = value;
    }

    bool IToggleable.Selected => internalySelected;

    /// <summary>Gives it the focus, and chooses it in its group.</summary>
    public new void Select()
    {
        // This method hides the base one, so a call through a base-typed reference doesn't choose.
        base.Select();
        if (toggleGroup.Exists())
            Choose(true);
    }

    public virtual void DeSelect()
    {
        // Unlike Choose, this doesn't notify the group.
        internalySelected = false;
        Refresh();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        if (toggleGroup.Exists() && IsInteractable)
            Choose(!internalySelected);
    }

    /// <summary>
    /// Runs the stored group through Move, which the field alone has not done.
    /// </summary>
    protected override void OnCreated() => ToggleGroup = toggleGroup;

    protected override void OnDestroyed() => ToggleGroup = null;

    /// <summary>
    /// Callers check that the group exists. It is notified when the flag turns false too.
    /// </summary>
    private void Choose(bool isChosen)
    {
        internalySelected = isChosen;
        Refresh();
        toggleGroup!.NotifyToggleOn(this);
    }
}
