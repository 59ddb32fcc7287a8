using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Turns what the player does into calls on a target. <see cref="FixedUpdate"/> runs once in every input tick: with
/// each physics step, and once a frame while time stands still, so that menus still work in a paused game.
/// </summary>
public abstract class Controller : ZorvBehaviour
{
    private ActionSet? ownActions;
    private bool isEnabled;

    /// <summary>
    /// Each assignment calls its hook, even without a change; inside the hook the old value still applies.
    /// </summary>
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            CallHook(value);
            StoreEnabled(value);
        }
    }

    /// <summary>
    /// Whether the controller runs while the game is paused. Computer drivers return false: nothing may move on then.
    /// </summary>
    protected virtual bool RunsWhilePaused => true;

    /// <summary>
    /// The hook is called before the derived constructor runs, so anything it reads must be set by field initialisers.
    /// </summary>
    protected Controller(bool enabled)
        : base("")
    {
        CallHook(enabled);
        isEnabled = enabled;
        AddComponent<InputTicks>().Controller = this;
    }

    public abstract override void FixedUpdate();

    public virtual void OnDeviceClassChanged(InputDeviceClass deviceClass) { }

    public override void Destroy()
    {
        base.Destroy();
        ownActions?.Destroy();
        ownActions = null;
    }

    protected virtual void OnSwitchedOn() { }

    protected virtual void OnSwitchedOff() { }

    /// <summary>Stores the flag without calling a hook.</summary>
    protected void StoreEnabled(bool enabled)
    {
        isEnabled = enabled;
        if (ownActions is not null)
            ownActions.Enabled = enabled;
    }

    /// <summary>
    /// Ties an action set to this controller, which also destroys it. The set is disabled while the controller is off:
    /// otherwise the key that ends a pause would begin the next one within the same tick.
    /// </summary>
    protected T Own<T>(T actions)
        where T : ActionSet
    {
        ownActions = actions;
        actions.Enabled = isEnabled;
        return actions;
    }

    private void CallHook(bool enabled)
    {
        if (enabled)
            OnSwitchedOn();
        else
            OnSwitchedOff();
    }

    /// <summary>Marks the types that can be a controller's target.</summary>
    public interface IGameTarget;

    private sealed class InputTicks : Component
    {
        public Controller Controller = null!;

        protected override void OnInputTick()
        {
            if (Clock.TimeScale != 0f || Controller.RunsWhilePaused)
                Controller.FixedUpdate();
        }
    }
}
