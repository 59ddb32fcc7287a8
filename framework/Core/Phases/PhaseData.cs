namespace JUXFramework;

/// <summary>
/// Base of the results that phases return to their owners. The type tells the owner what has happened.
/// </summary>
public abstract class PhaseData : IData
{
    public virtual bool Success => true;
}
