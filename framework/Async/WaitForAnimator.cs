using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Waits until an animator's current state has played to its end, or the animator is disabled or destroyed.
/// </summary>
public class WaitForAnimator : WaitObject
{
    private readonly StateAnimator animator;
    private readonly float requiredNormalizedProgress;

    /// <param name="epsilon">The share of the state that may remain unplayed.</param>
    public WaitForAnimator(StateAnimator animator, float epsilon = 0.02f)
    {
        ArgumentNullException.ThrowIfNull(animator);
        if (!animator.Exists())
            throw new ArgumentException("The Animator has been destroyed", nameof(animator));
        this.animator = animator;
        requiredNormalizedProgress = Maths.Clamp01(1f - epsilon);
    }

    public override bool keepWaiting =>
        animator.Exists() && animator.Enabled && animator.CurrentState().NormalisedTime < requiredNormalizedProgress;
}
