namespace JUXFramework;

/// <summary>A mode or phase that has started a phase and hears from it.</summary>
public interface IPhaseOwner
{
    /// <summary>The phase is gone and nothing has the focus: the owner says what comes next.</summary>
    void OnEnd(IPhase sender, IData data);

    /// <summary>The phase, or one below it, reports and goes on.</summary>
    void OnData(IPhase sender, IData data);
}
