namespace JUXFramework;

/// <summary>A mode whose work is done by phases. It decides what follows each of them.</summary>
public abstract class GameModePhase<T> : GameModeBase<T>, IPhaseOwner
    where T : Global, new()
{
    /// <summary>The current one of the phases that the mode itself owns.</summary>
    protected Phase? phase;

    public abstract void OnEnd(IPhase sender, IData data);
    public abstract void OnData(IPhase sender, IData data);
}
