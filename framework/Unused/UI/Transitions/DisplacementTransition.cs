/*
 * Moves an item between its resting anchored position and that position plus an offset. SetUp
 * records the resting position, so call it while the item is unshifted. Transition computes from
 * that record, so repeated calls do not add up.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Shifts a piece of a screen.</summary>
public sealed class DisplacementTransition : Component, ITransitionable
{
    public Vector2 transitionOffset;
    public RectPlacement? item;

    private Vector2 anchorOrigin;

    /// <summary>Sets the item, which rests where it is now.</summary>
    public void SetUp(RectPlacement? item, Vector2 transitionOffset)
    {
        this.item = item;
        this.transitionOffset = transitionOffset;
        if (item.Exists())
            anchorOrigin = item.AnchoredPosition;
    }

    /// <summary>
    /// With an offset of 100, an amount of 0.25 shifts by 25, and 1.5 is clamped to the full 100.
    /// </summary>
    public void Transition(float transitionAmmount)
    {
        if (item.Exists())
            item.AnchoredPosition = anchorOrigin + transitionOffset * Numbers.Clamp01(transitionAmmount);
    }

    protected override void OnCreated() => SetUp(item, transitionOffset);
}
