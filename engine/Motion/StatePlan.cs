using System;
using System.Collections.Generic;
using System.Linq;

namespace EngineLayer;

public enum ParameterKind
{
    Bool,
    Int,
    Float,
    Trigger,
}

/// <summary>
/// A value that the game sets and transitions look at. A trigger is spent by the transition it causes.
/// </summary>
public sealed record MotionParameter(string Name, ParameterKind Kind, float Default = 0f);

public enum ConditionKind
{
    True,
    False,
    Greater,
    Less,
    Equal,
    NotEqual,
}

public sealed record MotionCondition(string Parameter, ConditionKind Kind = ConditionKind.True, float Value = 0f);

/// <summary>A way from one state to another, taken when all conditions hold.</summary>
/// <param name="From">The state to leave; null for any.</param>
/// <param name="Seconds">The time over which the motions blend.</param>
/// <param name="After">How many lengths of the clip must have been played first.</param>
public sealed record MotionTransition(
    string? From,
    string To,
    float Seconds = 0f,
    float After = 0f,
    params MotionCondition[] Conditions
);

/// <summary>One thing an animator can be doing.</summary>
/// <param name="Clip">None for a state that only rests.</param>
/// <param name="SpeedParameter">A number parameter that sets the speed as a further factor.</param>
public sealed record MotionState(string Name, MotionClip? Clip = null, float Speed = 1f, string? SpeedParameter = null);

/// <summary>States of which one is current. A later layer covers what its clips move.</summary>
public sealed class MotionLayer(params MotionState[] states)
{
    /// <summary>The states, beginning with the one that is current at the start.</summary>
    public IReadOnlyList<MotionState> States => states;

    /// <summary>The transitions, of which the first that fits is taken.</summary>
    public IReadOnlyList<MotionTransition> Transitions { get; init; } = [];
    public float Weight { get; init; } = 1f;
}

/// <summary>What an animator can do. Any number of animators share one plan.</summary>
public sealed class StatePlan : EngineObject
{
    public IReadOnlyList<MotionParameter> Parameters { get; }
    public IReadOnlyList<MotionLayer> Layers { get; }

    /// <summary>
    /// The transitions of each layer with numbers in place of names, as they are checked in every frame.
    /// </summary>
    internal Way[][] Ways { get; }

    public StatePlan(string name, IReadOnlyList<MotionParameter> parameters, params MotionLayer[] layers)
    {
        Name = name;
        Parameters = parameters;
        Layers = layers;
        Ways = Array.ConvertAll(layers, layer =>
            layer
                .Transitions.Select(transition => new Way(
                    transition.From is null ? -1 : FindState(layer, transition.From),
                    FindState(layer, transition.To),
                    Array.ConvertAll(transition.Conditions, c => (FindParameter(c.Parameter), c.Kind, c.Value)),
                    transition
                ))
                .ToArray()
        );
    }

    internal int FindParameter(string parameter) => IndexOf(Parameters, parameter, static p => p.Name);

    internal int FindState(MotionLayer layer, string state) => IndexOf(layer.States, state, static s => s.Name);

    private int IndexOf<T>(IReadOnlyList<T> list, string wanted, Func<T, string> nameOf)
    {
        for (int i = 0; i < list.Count; i++)
            if (nameOf(list[i]) == wanted)
                return i;
        throw new ArgumentException($"The plan \"{Name}\" has no \"{wanted}\".");
    }

    internal sealed record Way(
        int From,
        int To,
        (int Parameter, ConditionKind Kind, float Value)[] Conditions,
        MotionTransition Transition
    );
}
