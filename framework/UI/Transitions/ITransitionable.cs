namespace JUXFramework;

/// <summary>Takes any pose between rest and its full effect. It keeps no clock: somebody else says how far.</summary>
public interface ITransitionable
{
    /// <param name="transitionAmmount">0 is rest, 1 the full effect.</param>
    void Transition(float transitionAmmount);
}
