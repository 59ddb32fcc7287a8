using EngineLayer;

namespace FOZ;

/// <summary>Lets a picture fade in so slowly that nothing flashes up if it is hidden again at once.</summary>
internal sealed class SlowFadeIn : Component
{
    private const float Seconds = 0.6f;

    protected override void OnEnabled()
    {
        var picture = GetComponent<Graphic>()!;
        picture.Tint = picture.Tint.WithAlpha(0f);
        picture.FadeAlpha(1f, Seconds);
    }
}
