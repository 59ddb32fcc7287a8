/*
 * Drives a small popup through headless frames and checks what StateAnimator does to its objects.
 * The constructor builds a parent with one child, four clips and a plan of two layers, and xUnit
 * repeats this for each test, so states and the event log start fresh. A test sets parameters or
 * calls Play, lets EngineLoop run, then compares the state, the animated values and the events.
 * Setting a parameter only asks for a transition; a frame has to run to take it.
 */
using System;
using System.Collections.Generic;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class AnimatorTests : HeadlessTest
{
    private sealed class Picture : Component
    {
        public float alpha = 1f;
        public string shown = "none";
    }

    private readonly SceneObject screen = new("Popup");
    private readonly Picture picture;
    private readonly StateAnimator animator;
    private readonly List<string> events = [];

    public AnimatorTests()
    {
        var panel = new SceneObject("Panel");
        panel.Placement.SetParent(screen.Placement);
        picture = panel.AddComponent<Picture>();

        // Paths count from the animator's object: the empty path moves the popup itself, "Panel"
        // its child. At 0.25 s the straight curves are half way, with X at -5 and alpha at 0.5,
        // and the switch changes to "open".
        var enter = new MotionClip("Enter", 0.5f)
        {
            Tracks =
            [
                new("", MotionMember.LocalPosition, KeyCurve.Straight((0f, -10f), (0.5f, 0f))),
                Alpha((0f, 0f), (0.5f, 1f)),
            ],
            Switches =
            [
                new MotionSwitch<Picture, string>(
                    "Panel",
                    (p, value) => p.shown = value,
                    (0f, "closed"),
                    (0.25f, "open")
                ),
            ],
            Events = [(0f, "begin"), (0.5f, "end")],
        };
        var exit = new MotionClip("Exit", 0.5f) { Tracks = [Alpha((0f, 1f), (0.5f, 0f))] };
        // The two nulls leave the first two components without a curve; only the third turns, by
        // 360 degrees in 0.2 s.
        var spin = new MotionClip("Spin", 0.2f)
        {
            Loop = true,
            Tracks = [new("Panel", MotionMember.LocalRotation, null, null, KeyCurve.Straight((0f, 0f), (0.2f, 360f)))],
            Events = [(0f, "tick")],
        };
        var punch = new MotionClip("Punch", 0.1f)
        {
            Tracks = [new("Panel", MotionMember.Scale, KeyCurve.Straight((0f, 2f), (0.1f, 1f)))],
        };
        animator = screen.AddComponent<StateAnimator>();
        animator.EventReached += events.Add;
        // A layer begins in its first state. A null source lets a transition start from any state,
        // even from its own target, which is how Punch can restart itself. Waiting takes its speed
        // from the parameter Speed, 1 by default.
        animator.Plan = new StatePlan(
            "Popup",
            [
                new("Visible", ParameterKind.Bool),
                new("Punch", ParameterKind.Trigger),
                new("Speed", ParameterKind.Float, 1f),
                new("Mood", ParameterKind.Int),
            ],
            new MotionLayer(
                new("Hidden"),
                new("PopupEnter", enter),
                new("PopupExit", exit),
                new("Waiting", spin, 1f, "Speed")
            )
            {
                Transitions =
                [
                    new("Hidden", "PopupEnter", 0f, 0f, new MotionCondition("Visible")),
                    new("PopupEnter", "PopupExit", 0.2f, 0f, new MotionCondition("Visible", ConditionKind.False)),
                    new("PopupExit", "Hidden", 0f, After: 1f),
                    new(null, "Waiting", 0f, 0f, new MotionCondition("Mood", ConditionKind.Greater, 1f)),
                ],
            },
            new MotionLayer(new("Still"), new("Punch", punch))
            {
                Transitions = [new(null, "Punch", 0f, 0f, new MotionCondition("Punch"))],
            }
        );
    }

    private static MotionTrack Alpha(params (float, float)[] points) =>
        new("Panel", MotionMember.Of<Picture>("Alpha"), KeyCurve.Straight(points));

    [Fact]
    public void ParametersTriggerTransitionsBetweenStates()
    {
        // Hidden has no clip: its normalised time reads 1, and alpha keeps the value it had.
        EngineLoop.Advance(0.1f);
        Assert.Equal(
            ("Hidden", 1f, 1f),
            (animator.CurrentState().Name, animator.CurrentState().NormalisedTime, picture.alpha)
        );
        animator.SetBool(StateAnimator.IdOf("Visible"), true);
        EngineLoop.Advance(0.27f); // the first frame takes the transition
        Assert.Equal(
            ("PopupEnter", 0.5f),
            (animator.CurrentState().Name, MathF.Round(animator.CurrentState().NormalisedTime, 2))
        );
        Assert.Equal(
            (-5f, 0.5f, "open"),
            (MathF.Round(screen.Placement.LocalPosition.X, 2), MathF.Round(picture.alpha, 2), picture.shown)
        );
        EngineLoop.Advance(0.5f);
        Assert.Equal(1f, picture.alpha);
        Assert.Equal(["begin", "end"], events);

        animator.SetBool("Visible", false);
        // After the frame that takes the transition, about 0.1 s of the 0.2 s blend has run. Exit
        // alone would give 0.8 and the finished Enter 1, so the mix lies near 0.9.
        EngineLoop.Advance(0.12f);
        Assert.InRange(picture.alpha, 0.8f, 0.95f); // half way from the one motion into the other
        EngineLoop.Advance(0.5f);
        Assert.Equal("Hidden", animator.CurrentState().Name);
    }

    [Fact]
    public void PlayIsImmediateAndAPauseStopsOnlyGameTime()
    {
        animator.Play("PopupExit");
        Assert.Equal(("PopupExit", 0f), (animator.CurrentState().Name, animator.CurrentState().NormalisedTime));
        Clock.TimeScale = 0f;
        EngineLoop.Advance(0.25f);
        Assert.Equal((0f, 1f), (animator.CurrentState().NormalisedTime, picture.alpha));
        animator.UsesRealTime = true;
        // Real time goes on although TimeScale is still 0, and 0.25 s is half of the clip.
        EngineLoop.Advance(0.25f);
        Assert.Equal(0.5f, picture.alpha, 0.01f);
        animator.Enabled = false;
        // Time that passes while the animator is disabled must not count: the state is still at
        // 0.5 afterwards.
        EngineLoop.Advance(0.25f);
        animator.Enabled = true;
        Assert.Equal(
            ("PopupExit", 0.5f),
            (animator.CurrentState().Name, MathF.Round(animator.CurrentState().NormalisedTime, 2))
        );
        // Rebind returns to the first state and gives alpha back its value from before the
        // animation.
        animator.Rebind();
        Assert.Equal(("Hidden", 1f), (animator.CurrentState().Name, picture.alpha));
        Assert.Throws<ArgumentException>(() => animator.Play("Nothing"));
    }

    [Fact]
    public void LoopsRepeatEventsLayersOverrideAndTriggersReset()
    {
        animator.SetInteger("Mood", 2);
        // At half speed the 0.2 s loop lasts 0.4 s, so a fourth tick would come only at 1.2 s.
        animator.SetFloat("Speed", 0.5f);
        EngineLoop.Advance(1.05f);
        Assert.Equal("Waiting", animator.CurrentState().Name);
        Assert.Equal(["tick", "tick", "tick"], events); // at 0, 0.4 and 0.8 s

        animator.SetTrigger("Punch");
        // The scale falls from 2 to 1 in 0.1 s, so about 0.05 s of play gives 1.5. Taking the
        // transition uses up the trigger, which then reads false.
        EngineLoop.Advance(0.07f);
        Assert.InRange(picture.Placement.LocalScale.X, 1.3f, 1.7f);
        Assert.False(animator.GetBool("Punch"));
        animator.SetTrigger("Punch"); // again, in the middle of the first
        // One frame takes the transition and the next plays 0.001 s, which gives 1.99. Without a
        // restart the scale would still be near 1.5.
        EngineLoop.Frame(0.001);
        EngineLoop.Frame(0.001);
        Assert.InRange(picture.Placement.LocalScale.X, 1.95f, 2f);
        EngineLoop.Advance(0.2f);
        Assert.Equal(1f, picture.Placement.LocalScale.X);
        // No transition leads out of Punch, so the layer stays there and holds the last key.
        Assert.Equal("Punch", animator.CurrentState(1).Name);
    }

    [Fact]
    public void AnAnimatorMakesNoGarbageAndRestsWhileUnseen()
    {
        animator.SetInteger("Mood", 2);
        // Lets first-time allocations happen before the measurement begins.
        EngineLoop.Advance(0.1f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        EngineLoop.Advance(0.5f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        animator.RestsUnseen = true;
        var rotation = picture.Placement.LocalRotation;
        // A running animator would turn the panel by 126 degrees in 0.07 s, so an equal rotation
        // shows that it rests.
        EngineLoop.Advance(0.07f);
        Assert.Equal(rotation, picture.Placement.LocalRotation);
        Assert.Equal(1f, new SceneObject("Bare").AddComponent<StateAnimator>().CurrentState().NormalisedTime);
    }
}
