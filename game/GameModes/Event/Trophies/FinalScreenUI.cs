using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

public class FinalScreenUI : UI
{
    // The parameters and states of its animator, and the events of their clips.
    public const string Play = "Play",
        TopThree = "TopThree",
        Won = "ResultsTrophyFlash",
        Lost = "ResultsTrophyFlashLost";
    public const string Impact = nameof(PlayTrophyImpact),
        Confetti = nameof(PlayConfettiCannons);

    public UiText placeText = null!,
        titleText = null!,
        nextUnlockText = null!;
    public UiImage trophyImage = null!;
    public UiButton nextButton = null!;

    /// <summary>The trophies by place. The last one is for all other places.</summary>
    public Sprite[] trophySlots = [];
    public ConfettiCannon[] confettiCannons = [];

    public ConfettiCannon[] ConfettiCannons => confettiCannons;

    private static IAudio Audio => Context.Current.Get<IAudio>();

    public void PlayTrophyImpact() => Audio.PlayOneShot(GameAudio.Clips.TrophyImpact);

    public void PlayConfettiCannons() => ConfettiCannon.Celebrate(confettiCannons);

    protected override void OnStarted() =>
        GetComponent<StateAnimator>()!.EventReached += name =>
        {
            if (name == Impact)
                PlayTrophyImpact();
            else if (name == Confetti)
                PlayConfettiCannons();
        };
}
