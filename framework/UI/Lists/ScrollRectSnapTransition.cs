using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A snapping list that tells each item how near it is to the middle, so that it can rise, grow or brighten.
/// </summary>
public class ScrollRectSnapTransition : ScrollRectSnap
{
    public bool affectAll;

    /// <summary>Whether the items only react while the list has the focus or the pointer.</summary>
    public bool onlyTransitionOnFocus;

    /// <summary>
    /// How far from the middle items still react, in distances between items. Those up to the range less one get the
    /// full value. From there, it falls to 0 over the length of the falloff.
    /// </summary>
    public float transitionRange = 1f,
        transitionFalloff = 1f;

    private readonly List<TransitionData> itemTransitions = [];

    public delegate void TransitionValueChanged(float value);

    /// <summary>Raised with the largest value of the frame.</summary>
    public event TransitionValueChanged? OnTransitionValueChanged;

    public void ClearAllTransitionChangedEvents() => OnTransitionValueChanged = null;

    public override void ForceUpdate()
    {
        base.ForceUpdate();
        ForceUpdateTransitions();
    }

    public void ForceUpdateTransitions()
    {
        itemTransitions.Clear();
        foreach (var child in content.Children)
        {
            var item = new TransitionData(child.GetComponentsInChildren<ITransitionable>());
            foreach (var transition in item.transitions)
                transition.Transition(0f);
            itemTransitions.Add(item);
        }
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!content.Exists())
            return;
        var items = content.Children;
        if (items.Count != itemTransitions.Count)
            ForceUpdateTransitions();

        int axis = horizontal ? 0 : 1;
        float spacing = items.Count > 1 ? MathF.Abs(items[0].Position[axis] - items[1].Position[axis]) : 0f,
            largest = 0f;
        bool changed = false;
        for (int i = 0; i < items.Count; i++)
        {
            float value =
                items.Count == 1 ? 1f : ValueAt(MathF.Abs(items[i].Position[axis] - viewport.Position[axis]), spacing);
            largest = MathF.Max(largest, value);
            var item = itemTransitions[i];
            if (value == item.transitionValue)
                continue;
            item.transitionValue = value;
            foreach (var transition in item.transitions)
                transition.Transition(value);
            changed |= item.transitions.Length > 0;
        }

        if (changed)
            OnTransitionValueChanged?.Invoke(largest);
    }

    private float ValueAt(float distance, float spacing)
    {
        if (onlyTransitionOnFocus && !Selected && !Hover)
            return 0f;
        float beyond = distance - spacing * (transitionRange - 1f),
            fall = spacing * transitionFalloff;
        return affectAll || beyond <= 0f ? 1f
            : beyond < fall ? 1f - beyond / fall
            : 0f;
    }

    private sealed class TransitionData(ITransitionable[] transitions)
    {
        public readonly ITransitionable[] transitions = transitions;
        public float transitionValue;
    }
}
