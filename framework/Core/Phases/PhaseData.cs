namespace JUXFramework;

/// <summary>Base of what phases hand up to their owners. The owner tells by the type what has happened.</summary>
public abstract class PhaseData : IData
{
    public virtual bool Success => true;
}
