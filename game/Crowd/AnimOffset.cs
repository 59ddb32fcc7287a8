using EngineLayer;

namespace FOZ;

/// <summary>Gives a spectator a pace of their own.</summary>
public class AnimOffset : Component
{
    public const string PlaySpeed = "PlaySpeed";

    public float animSpeed;

    protected override void OnStarted() => GetComponent<StateAnimator>()!.SetFloat(PlaySpeed, animSpeed);
}
