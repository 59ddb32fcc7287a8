namespace JUXFramework;

/// <summary>
/// Takes any state between rest and its full effect. It keeps no time of its own: the caller sets the amount.
/// </summary>
public interface ITransitionable
{
    /// <param name="transitionAmmount">0 is rest, 1 the full effect.</param>
    void Transition(float transitionAmmount);
}
