namespace EngineLayer;

/// <summary>Turns devices into events for the screens. It sits beside <see cref="UiEvents"/>, one at a time is at work.</summary>
public abstract class UiInputModule : Component
{
    protected UiEvents Events => GetComponent<UiEvents>()!;

    /// <summary>Whether it has something to do that should make it take over from another module.</summary>
    public virtual bool ShouldActivate => true;

    public virtual void Activate() { }
    public virtual void Deactivate() { }

    /// <summary>Each frame, also while another module is at work.</summary>
    public virtual void UpdateModule() { }

    /// <summary>Each frame while it is at work.</summary>
    public abstract void Process();

    public virtual bool IsPointerOver(int pointerId) => false;
}
