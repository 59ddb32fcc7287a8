namespace JUXFramework;

/// <summary>A mode or phase that has started a phase and hears from it.</summary>
public interface IPhaseOwner
{
    /// <summary>Called when a phase has ended and nothing has the focus: the owner decides what comes next.</summary>
    void OnEnd(IPhase sender, IData data);

    /// <summary>Called when the phase, or one below it, reports something and carries on.</summary>
    void OnData(IPhase sender, IData data);
}
