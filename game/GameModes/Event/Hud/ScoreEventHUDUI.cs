using EngineLayer;
using JUXFramework;

namespace FOZ;

public class ScoreEventHUDUI : UI
{
    // The parameters of its animator.
    public const string PositionPunch = "PositionPunch",
        TimePanic = "TimePanic",
        Bonus = "Bonus",
        ScorePunch = "ScorePunch",
        MultiplierPunch = "MultiplierPunch",
        ScoreShake = "ScoreShake",
        Banked = "Banked",
        Announce = "Announce";

    public SceneObject multiplierParent = null!;
    public UiText score = null!,
        multiplier = null!,
        tricks = null!,
        timeText = null!,
        bonusText = null!,
        banked = null!,
        announcement = null!;
    public UVTimer timeValue = null!;
    public UiGroup trickGroup = null!;
    public Graphic panicGlow = null!;

    private float wantedAlpha,
        fadeSpeed;

    /// <summary>
    /// Fades the trick panel to an alpha in so many seconds of game time, in place of any earlier fade.
    /// </summary>
    public void FadeTricks(float alpha, float seconds)
    {
        if (seconds <= 0f)
            trickGroup.Alpha = alpha;
        wantedAlpha = alpha;
        fadeSpeed = seconds <= 0f ? 0f : float.Abs(alpha - trickGroup.Alpha) / seconds;
    }

    protected override void Update()
    {
        base.Update();
        trickGroup.Alpha = Numbers.MoveTowards(trickGroup.Alpha, wantedAlpha, fadeSpeed * Clock.Delta);
    }
}
