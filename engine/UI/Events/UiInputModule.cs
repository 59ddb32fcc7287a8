namespace EngineLayer;

/// <summary>
/// Turns devices into events for the screens. It sits beside <see cref="UiEvents"/>, where only one module at a time is
/// in use.
/// </summary>
public abstract class UiInputModule : Component
{
    protected UiEvents Events => GetComponent<UiEvents>()!;

    /// <summary>Whether it has something to do that should make it take over from another module.</summary>
    public virtual bool ShouldActivate => true;

    public virtual void Activate() { }

    public virtual void Deactivate() { }

    /// <summary>Called each frame, even while another module is in use.</summary>
    public virtual void UpdateModule() { }

    /// <summary>Called each frame while the module is in use.</summary>
    public abstract void Process();

    public virtual bool IsPointerOver(int pointerId) => false;
}
