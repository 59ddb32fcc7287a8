using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Moves values of one object over a time. Nothing happens before <see cref="Start"/>. A tween takes a value over from an
/// older one that still moves it, and ends when its target is destroyed. Routines can wait for it.
/// <code>new TweenRun(group, 0.2f, Ease.QuadOut).Value("alpha", 0f).Start();</code>
/// </summary>
public sealed class TweenRun(object target, float seconds, Ease ease = Ease.Linear) : WaitObject
{
    private static readonly List<TweenRun> running = [];

    private readonly List<Channel> channels = [];
    private TweenRun? next;
    private double time; // a sum of many small floats would end late

    public object Target => target;

    /// <summary>Speed of this tween alone.</summary>
    public float TimeScale { get; init; } = 1f;

    /// <summary>
    /// Whether the tween stands still with the game. By default it goes on in a pause, so that screens keep moving.
    /// </summary>
    public bool UsesGameTime { get; init; }

    /// <summary>Whether to go from the given values back to the present ones.</summary>
    public bool IsReverse { get; init; }

    public bool IsRunning { get; private set; }

    /// <summary>True until the last tween of the chain has ended.</summary>
    public override bool keepWaiting => IsRunning || next is { keepWaiting: true };

    /// <param name="isRelative">Whether to add the value to the present one.</param>
    public TweenRun Position(Vector3 world, bool isRelative = false) =>
        Add(MotionMember.Position, new Vector4(world, 0f), isRelative);

    public TweenRun Scale(Vector3 scale, bool isRelative = false) =>
        Add(MotionMember.Scale, new Vector4(scale, 0f), isRelative);

    /// <summary>Moves any public float of the target, by its name.</summary>
    public TweenRun Value(string member, float value, bool isRelative = false) =>
        Add(MotionMember.Of(target.GetType(), member), new Vector4(value, 0f, 0f, 0f), isRelative);

    public TweenRun Value(string member, Color color) =>
        Add(MotionMember.Of(target.GetType(), member), new Vector4(color.r, color.g, color.b, color.a), false);

    /// <summary>Starts another tween once this one has reached its end.</summary>
    public TweenRun Then(TweenRun following)
    {
        if (next is null)
            next = following;
        else
            next.Then(following);
        return this;
    }

    public TweenRun Start()
    {
        if (IsRunning)
            return this;
        foreach (var channel in channels)
        {
            foreach (var other in running)
                other.GiveUp(target, channel.Member);
            var present = channel.Member.Get(target);
            var given = channel.IsRelative ? present + channel.Given : channel.Given;
            (channel.From, channel.To) = IsReverse ? (given, present) : (present, given);
        }
        time = 0;
        IsRunning = true;
        running.Add(this);
        if (IsReverse)
            Show(0f); // not one frame at the end values
        return this;
    }

    /// <summary>Stops the tween, and leaves the values where they are. The rest of the chain doesn't start.</summary>
    public void Stop()
    {
        IsRunning = false;
        next?.Stop();
        next = null;
    }

    internal static void AdvanceAll()
    {
        // Setters may start tweens; those begin in the next frame.
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var run = running[i];
            if (!run.IsRunning)
                continue;
            try
            {
                run.Advance();
            }
            catch (Exception exception)
            {
                run.Stop();
                EngineLog.Exception(exception);
            }
        }
        running.RemoveAll(static run => !run.IsRunning);
    }

    internal static void Reset() => running.Clear();

    private TweenRun Add(MotionMember member, Vector4 value, bool isRelative)
    {
        channels.Add(new Channel(member, value, isRelative));
        return this;
    }

    private void Advance()
    {
        if (target is EngineObject { IsRemoved: true })
        {
            Stop();
            return;
        }
        time += (UsesGameTime ? Clock.Delta : Clock.UnscaledDelta) * TimeScale;
        float share = seconds > 0f ? Numbers.Clamp01((float)(time / seconds)) : 1f;
        Show(share);
        if (share < 1f || !IsRunning)
            return;
        IsRunning = false;
        next?.Start();
    }

    private void Show(float share)
    {
        float eased = ease.Apply(share);
        for (int i = 0; i < channels.Count; i++) // a setter may start a tween that takes channels over
        {
            var channel = channels[i];
            channel.Member.Set(target, share == 1f ? channel.To : channel.From + (channel.To - channel.From) * eased);
        }
    }

    private void GiveUp(object toMove, MotionMember member)
    {
        if (!IsRunning || !ReferenceEquals(target, toMove))
            return;
        channels.RemoveAll(channel => channel.Member == member);
        if (channels.Count == 0)
            Stop();
    }

    private sealed class Channel(MotionMember member, Vector4 given, bool isRelative)
    {
        public readonly MotionMember Member = member;
        public readonly Vector4 Given = given;
        public readonly bool IsRelative = isRelative;
        public Vector4 From,
            To;
    }
}
