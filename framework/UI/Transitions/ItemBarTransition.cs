/*
 * Moves and scales an item in proportion to the amount it is given, from a resting state to a full
 * one. That state comes either from Create or, with autoInitialize, from the component's own
 * object in OnStarted. The caller drives it through Transition, and nothing happens while there is
 * no item.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Lifts an item of a list and lets it grow.</summary>
public sealed class ItemBarTransition : Component, ITransitionable
{
    /// <summary>
    /// Whether the item rests at the position and scale that the component's own object has at the start.
    /// </summary>
    public bool autoInitialize = true;
    public Vector3 initialItemScale = Vector3.One,
        startLocation,
        transitionOffset;

    /// <summary>The scale at the full effect.</summary>
    public Vector3 scaleOffset = Vector3.One;
    public Placement? item;

    /// <summary>
    /// Halfway, at an amount of 0.5, this lifts the item by 52.5 and scales it to 1.25.
    /// </summary>
    public static ItemBarTransition Create(Placement holder, Placement item) =>
        Create(holder, item, Vector3.Zero, new Vector3(0f, 105f, 0f), Vector3.One, 1.5f);

    public static ItemBarTransition Create(
        Placement? holder,
        Placement item,
        Vector3 initialPosition,
        Vector3 transitionOffsetPosition,
        Vector3 initialScale,
        float itemScaleFactor
    )
    {
        if (!holder.Exists())
            throw new ArgumentNullException(nameof(holder));
        var transition = holder.SceneObject.AddComponent<ItemBarTransition>();
        transition.item = item;
        // Otherwise OnStarted would replace the given position and scale with those of the holder.
        transition.autoInitialize = false;
        (transition.startLocation, transition.transitionOffset) = (initialPosition, transitionOffsetPosition);
        (transition.initialItemScale, transition.scaleOffset) = (initialScale, initialScale * itemScaleFactor);
        return transition;
    }

    public void Transition(float transitionAmmount)
    {
        if (!item.Exists())
            return;
        float amount = Numbers.Clamp01(transitionAmmount);
        // The offset is added to the resting position, whereas scaleOffset is itself the final
        // scale. Both use the clamped amount, so 1.2 goes no further than 1.
        item.LocalPosition = startLocation + transitionOffset * amount;
        item.LocalScale = Vector3.Lerp(initialItemScale, scaleOffset, amount);
    }

    protected override void OnStarted()
    {
        if (autoInitialize)
            (initialItemScale, startLocation) = (Placement.LocalScale, Placement.LocalPosition);
    }
}
