using JUXFramework;

namespace FOZ;

/// <summary>A phase that shows nothing itself, and runs others one after the other.</summary>
public abstract class BaseEventModule<T>(IPhaseOwner owner) : GameGlobalsPhase(owner)
    where T : Global, new()
{
    /// <summary>The phase that is running.</summary>
    protected Phase? phase;

    private readonly GlobalHolder<T> holder = new();

    protected new T Global => holder.Global;

    public override void OnShow() { }

    public override void OnHide() { }

    protected override void Close()
    {
        base.Close();
        phase = null;
    }
}
