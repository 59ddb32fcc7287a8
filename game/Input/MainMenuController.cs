using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>Leads back out of a menu. The screens take no input until the way back is done.</summary>
public sealed class MainMenuController : Controller
{
    private readonly MainMenuActionSet actionSet;
    private readonly IListener listener;
    private int switchedOnFrame = -2;

    public MainMenuController(bool enabled, IListener listener)
        : this(enabled, listener, Context.Current.Get<MainMenuActionSet>()) { }

    public MainMenuController(bool enabled, IListener listener, MainMenuActionSet actionSet)
        : base(enabled)
    {
        this.listener = listener;
        this.actionSet = actionSet;
    }

    public override void FixedUpdate()
    {
        // The set is shared: the press that closed a dialog must not also leave the menu below it, which it has just
        // woken.
        if (
            !IsEnabled
            || Clock.FrameCount <= switchedOnFrame + 1
            || actionSet.SpentOnTick == Devices.UpdateTick
            || !actionSet.Back.WasPressed
        )
            return;
        if (Actionables.GetCurrentActionable(ActionableType.Cancel) is VirtualSelectableKeyboardGrid)
            return; // there the button deletes
        var events = UiEvents.Current;
        // Screens answer later in the frame, but what was pressed on them before this comes first.
        if (events.Exists() && events.CatchUp(InputControl.Action2) && IsEnabled)
            events.DisableUntilTaskCompletes(listener.Back());
    }

    /// <summary>
    /// Keeps the press that is being answered from all other menus, and what followed it from all screens.
    /// </summary>
    internal void SpendPress()
    {
        actionSet.SpentOnTick = Devices.UpdateTick;
        UiEvents.Current?.Tell(PressEffect.Screen);
    }

    protected override void OnSwitchedOn()
    {
        if (!IsEnabled)
            switchedOnFrame = Clock.FrameCount;
    }

    public interface IListener
    {
        Task Back();
    }
}
