using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>What a layer of an animator is doing.</summary>
/// <param name="NormalisedTime">
/// The time since the state began, in lengths of its clip. It goes on rising past 1.
/// </param>
public readonly record struct AnimatorState(string Name, float NormalisedTime, float Length);

/// <summary>
/// Plays the states of a plan on its object and what is below it. Disabled, it keeps its state. Without a plan, and in
/// states without a clip, it counts as settled.
/// </summary>
public sealed partial class StateAnimator : Component
{
    private static readonly List<StateAnimator> active = [];

    /// <summary>Set before the first use; call <see cref="Rebind"/> after a later change.</summary>
    public StatePlan? Plan;

    /// <summary>Whether the animator goes on while the game stands still.</summary>
    public bool UsesRealTime;

    /// <summary>
    /// Whether the animator stands still while neither its object nor anything below it is on screen.
    /// </summary>
    public bool RestsUnseen;

    private Layer[] layers = [];
    private float[] parameters = [];
    private MotionBinding? binding; // none until it is first used
    private Vector4[] pose = [],
        layerPose = [],
        formerPose = [];
    private MeshRenderer[] renderers = [];
    private Graphic[] graphics = [];

    /// <summary>Raised with the name of each timed event that a clip reaches.</summary>
    public event Action<string>? EventReached;

    public int LayerCount => Plan == null ? 0 : Plan.Layers.Count;

    public AnimatorState CurrentState(int layer = 0)
    {
        Prepare();
        if (layer >= layers.Length)
            return new AnimatorState("", 1f, 0f);
        var now = layers[layer];
        float length = now.State.Clip?.Length ?? 0f;
        return new AnimatorState(now.State.Name, length > 0f ? (float)(now.Time / length) : 1f, length);
    }

    /// <summary>Makes a state current at once.</summary>
    public void Play(string state, int layer = 0, float normalisedTime = 0f)
    {
        Prepare();
        if (Plan == null)
            return;
        layers[layer].Begin(Plan.FindState(Plan.Layers[layer], state), normalisedTime, blendSeconds: 0f);
    }

    /// <summary>Starts over with the first states, the plan's default values, and what is now in the tree.</summary>
    public void Rebind()
    {
        binding?.Show(binding.Own);
        binding = null;
    }

    internal static void AdvanceAll()
    {
        Figure.RestoreAll();
        for (int i = 0; i < active.Count; i++)
        {
            var animator = active[i];
            try
            {
                animator.Advance(animator.UsesRealTime ? Clock.UnscaledDelta : Clock.Delta);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, animator);
            }
        }
        Figure.PoseAll();
    }

    private protected override void WhenActivated() => active.Add(this);

    private protected override void WhenDeactivated() => active.Remove(this);

    private void Prepare()
    {
        if (binding is not null || Plan == null)
            return;
        binding = new MotionBinding(Placement, Plan);
        renderers = GetComponentsInChildren<MeshRenderer>(includeInactive: true);
        graphics = GetComponentsInChildren<Graphic>(includeInactive: true);
        parameters = new float[Plan.Parameters.Count];
        for (int i = 0; i < parameters.Length; i++)
            parameters[i] = Plan.Parameters[i].Default;
        layers = new Layer[Plan.Layers.Count];
        for (int i = 0; i < layers.Length; i++)
            layers[i] = new Layer(Plan.Layers[i]);
        pose = new Vector4[binding.Count];
        layerPose = new Vector4[binding.Count];
        formerPose = new Vector4[binding.Count];
    }

    private void Advance(float delta)
    {
        Prepare();
        if (binding is null || (RestsUnseen && !IsSeen()))
            return;
        bool isAtRest = true;
        for (int i = 0; i < layers.Length; i++)
        {
            var layer = layers[i];
            bool hasRested = layer.IsAtRest;
            layer.Advance(delta * SpeedOf(layer.State));
            TellEvents(layer);
            TakeTransition(layer, Plan!.Ways[i]);
            isAtRest &= hasRested && layer.IsAtRest;
        }
        if (!isAtRest)
            ShowPose(binding); // a screen that has come to rest is not laid out anew in every frame
    }

    private bool IsSeen()
    {
        foreach (var renderer in renderers)
            if (renderer.IsSeen)
                return true;
        foreach (var graphic in graphics)
            if (graphic.State.IsSeen)
                return true;
        return false;
    }

    private float SpeedOf(MotionState state) =>
        state.Speed * (state.SpeedParameter is null ? 1f : parameters[Plan!.FindParameter(state.SpeedParameter)]);

    private void TellEvents(Layer layer)
    {
        if (layer.State.Clip is not { Events.Count: > 0 } clip)
            return;
        // Time runs through the clip once or, in a loop, as often as it fits.
        double from = layer.ToldUntil,
            to = clip.Loop ? layer.Time : Math.Min(layer.Time, clip.Length);
        layer.ToldUntil = to;
        if (EventReached is null)
            return;
        double round =
            clip.Loop && clip.Length > 0f ? Math.Floor(Math.Max(from, 0.0) / clip.Length) * clip.Length : 0.0;
        do
        {
            for (int i = 0; i < clip.Events.Count; i++)
            {
                var (time, name) = clip.Events[i];
                if (round + time > from && round + time <= to)
                    EventReached?.Invoke(name);
            }
            round += clip.Length;
        } while (clip.Loop && clip.Length > 0f && round <= to);
    }

    private void TakeTransition(Layer layer, StatePlan.Way[] ways)
    {
        foreach (var way in ways)
        {
            if (way.From >= 0 ? way.From != layer.StateIndex : way.To == layer.StateIndex && !HasTrigger(way))
                continue;
            if (
                way.Transition.After > 0f
                && layer.State.Clip is { } clip
                && layer.Time < way.Transition.After * clip.Length
            )
                continue;
            if (!Holds(way))
                continue;
            foreach (var (parameter, _, _) in way.Conditions)
                if (Plan!.Parameters[parameter].Kind == ParameterKind.Trigger)
                    parameters[parameter] = 0f;
            layer.Begin(way.To, 0f, way.Transition.Seconds);
            return;
        }
    }

    private bool HasTrigger(StatePlan.Way way)
    {
        foreach (var (parameter, _, _) in way.Conditions)
            if (Plan!.Parameters[parameter].Kind == ParameterKind.Trigger)
                return true;
        return false;
    }

    private bool Holds(StatePlan.Way way)
    {
        foreach (var (parameter, kind, value) in way.Conditions)
        {
            float now = parameters[parameter];
            bool holds = kind switch
            {
                ConditionKind.True => now != 0f,
                ConditionKind.False => now == 0f,
                ConditionKind.Greater => now > value,
                ConditionKind.Less => now < value,
                ConditionKind.Equal => now == value,
                _ => now != value,
            };
            if (!holds)
                return false;
        }
        return true;
    }

    private void ShowPose(MotionBinding bound)
    {
        bound.Own.CopyTo(pose);
        foreach (var layer in layers)
        {
            pose.CopyTo(layerPose, 0);
            bound.Sample(layer.State.Clip, layer.ClipTime, layerPose);
            if (layer.BlendShare < 1f)
            {
                pose.CopyTo(formerPose, 0);
                bound.Sample(layer.Former!.Clip, layer.FormerClipTime, formerPose);
                bound.Blend(formerPose, layerPose, layer.BlendShare);
                formerPose.CopyTo(layerPose, 0);
            }
            bound.Blend(pose, layerPose, layer.Weight);
        }
        bound.Show(pose);
        foreach (var layer in layers)
            bound.ApplySwitches(layer.State.Clip, layer.ClipTime);
    }

    private sealed class Layer(MotionLayer plan)
    {
        private double formerTime;
        private float blended,
            blendSeconds;
        private bool isFresh = true;

        public MotionState State => plan.States[StateIndex];
        public int StateIndex { get; private set; }
        public double Time { get; private set; }
        public double ToldUntil { get; set; } = -1.0; // an event at time 0 is still to come
        public MotionState? Former { get; private set; }
        public float Weight => plan.Weight;
        public float BlendShare => blendSeconds > 0f ? blended / blendSeconds : 1f;
        public float ClipTime => TimeIn(State.Clip, Time);
        public float FormerClipTime => TimeIn(Former?.Clip, formerTime);

        /// <summary>Whether nothing will move any more by itself.</summary>
        public bool IsAtRest =>
            !isFresh && BlendShare >= 1f && State.Clip is null or { Loop: false } && Time >= (State.Clip?.Length ?? 0f);

        public void Begin(int state, float normalisedTime, float blendSeconds)
        {
            Former = State;
            formerTime = Time;
            StateIndex = state;
            Time = normalisedTime * (State.Clip?.Length ?? 0f);
            ToldUntil = normalisedTime > 0f ? Time : -1.0;
            blended = 0f;
            this.blendSeconds = blendSeconds;
            isFresh = true;
        }

        public void Advance(float delta)
        {
            Time += delta;
            formerTime += delta;
            blended = MathF.Min(blended + delta, blendSeconds);
            isFresh = false;
        }

        private static float TimeIn(MotionClip? clip, double time) =>
            clip is null ? 0f
            : clip.Loop && clip.Length > 0f ? (float)(time % clip.Length)
            : (float)Math.Min(time, clip.Length);
    }
}
