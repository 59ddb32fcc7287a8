using EngineLayer;

/// <summary>
/// Starts the object's animation at a random or given point, so that a row of flags doesn't wave in step.
/// </summary>
public class AnimationRandomizer : Component
{
    public bool forcedOffset;
    public float normalizedTimeOffset; // where to begin if the offset is forced, 0..1

    protected override void OnStarted()
    {
        if (GetComponent<StateAnimator>() is { } animator)
            animator.Play(
                animator.CurrentState().Name,
                normalisedTime: forcedOffset ? normalizedTimeOffset : Numbers.Random.NextFloat()
            );
    }
}
