/*
 * Places an object between a stored local start and that start plus an offset; BeginTransition
 * only stores these, and nothing moves until Transition is called.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Shifts any object.</summary>
public sealed class TransformDisplacementTransition : Component, ITransitionable
{
    public Vector3 startLocation,
        transitionOffset;
    public Placement? item;

    /// <summary>
    /// Takes the present place as the start, so a call in mid-transition makes the shifted place
    /// the new start.
    /// </summary>
    public void BeginTransition(Placement item, Vector3 transitionOffset) =>
        BeginTransition(item, item.LocalPosition, transitionOffset);

    public void BeginTransition(Placement item, Vector3 startLocation, Vector3 transitionOffset)
    {
        this.item = item;
        (this.startLocation, this.transitionOffset) = (startLocation, transitionOffset);
    }

    public void Transition(float transitionAmmount)
    {
        if (item.Exists())
            item.LocalPosition = startLocation + transitionOffset * Numbers.Clamp01(transitionAmmount);
    }
}
