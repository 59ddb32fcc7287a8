using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Turns what the player does into calls on a target. <see cref="FixedUpdate"/> runs once in every input tick: with each physics
/// step, and once a frame while time stands still, so that a paused game still has a menu.
/// </summary>
public abstract class Controller : ZorvBehaviour
{
    private ActionSet? ownActions;
    private bool isEnabled;

    /// <summary>Each setting calls its hook, also without a change; within the hook the old value still stands.</summary>
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            CallHook(value);
            StoreEnabled(value);
        }
    }

    /// <summary>Drivers that think for themselves answer no: nothing may move on in a paused game.</summary>
    protected virtual bool RunsWhilePaused => true;

    /// <summary>The hook is called before the derived constructor runs: what it reads belongs into field initialisers.</summary>
    protected Controller(bool enabled) : base("")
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
        if (ownActions is not null) ownActions.Enabled = enabled;
    }

    /// <summary>
    /// Ties a set to this controller, which ends it too. It rests while the controller is off: otherwise the key that ends a pause
    /// would begin the next one within the same tick.
    /// </summary>
    protected T Own<T>(T actions) where T : ActionSet
    {
        ownActions = actions;
        actions.Enabled = isEnabled;
        return actions;
    }

    private void CallHook(bool enabled)
    {
        if (enabled) OnSwitchedOn();
        else OnSwitchedOff();
    }

    /// <summary>Marks what a controller can have as its target.</summary>
    public interface IGameTarget;

    private sealed class InputTicks : Component
    {
        public Controller Controller = null!;

        protected override void OnInputTick()
        {
            if (Clock.TimeScale != 0f || Controller.RunsWhilePaused) Controller.FixedUpdate();
        }
    }
}
