/*
 * Fills the closing screen of a career from the place reached, the earlier best and the stage that
 * follows. The constructor sets the texts, the awards and the stage card, and shows the prize as
 * 0. PlayTrophyAnimation then lets the prize count up and the card unlock, both only after the
 * base animation is complete. Each of the two sets its own flag when done, and HasShownAll needs
 * both flags as well as the base class's word.
 */
using System.Collections;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>The trophy or the belt of a career and its prize, beside the card of the stage that follows.</summary>
public class CareerFinalScreen : FinalScreen<CareerFinalScreenUI>
{
    public const string AssetPath = "UI/CareerFinalScreen";
    public const float CASH_WAIT_TIME = 2f; // seconds

    /// <summary>
    /// The award level for the card of a following stage: it lies behind every real place, so it
    /// cannot be taken for an award.
    /// </summary>
    private const int NoPlace = int.MaxValue;
    private const float BeltTilt = 8f; // degrees, as the titles lean

    private readonly Profile profile = Context.Current.Get<Profile>();
    private readonly CareerMenuItem nextStageItem;
    private readonly bool opensNextStage;

    /// <summary>The prize money, before it is doubled for subscribers.</summary>
    private readonly int prizeCash;
    private bool isPrizeShown,
        isStageOpen;

    /// <param name="nextUnlocked">Whether this result is the one that has opened the next stage.</param>
    /// <param name="nextCareer">The stage that follows, or null after the last one.</param>
    public CareerFinalScreen(
        int position,
        int previousBestPosition,
        bool nextUnlocked,
        CareerInfo career,
        CareerInfo? nextCareer,
        IListener listener
    )
        : base(position, true, listener, AssetPath)
    {
        // After the last stage there is nothing to open, so this stays false whatever nextUnlocked
        // says, and isStageOpen starts out true.
        opensNextStage = nextUnlocked && nextCareer is not null;
        Set(
            UI.titleText,
            !topThreeFinish ? "career_stage_progress"
                : career.IsChampionship ? "career_championship_complete"
                : "career_stage_complete"
        );
        if (!topThreeFinish)
            Set(UI.nextUnlockText, "try_again");
        else if (nextCareer is null)
            Set(UI.nextUnlockText, position == 0 ? "world_champion" : "world_champion_top_three");
        else
            Set(UI.nextUnlockText, "stage_unlocked", nextCareer.Id);

        ShowAward(UI.trophyImage, position, career);
        // Places count from 0, so 2 is the last one with an award. A win after a third place (0
        // against 2) shows the old award; an equal place fails the first test, and int.MaxValue,
        // the value for a first time, fails the second.
        bool hasBeatenAnAward = position < previousBestPosition && previousBestPosition <= 2;
        UI.oldTrophyImage.Placement.Parent!.SceneObject.SetActive(hasBeatenAnAward);
        if (hasBeatenAnAward)
            ShowAward(UI.oldTrophyImage, previousBestPosition, career);

        // In all other cases prizeCash stays 0. isPrizeShown then starts out true, because
        // AddPrizeCash starts no count that could set it later.
        if (career is { IsChampionship: true, HasRewards: true })
            prizeCash = career.GetRewards().ForPlace(position).Value;
        UI.rewardText.Placement.Parent!.SceneObject.SetActive(career.IsChampionship);
        ShowPrize(0);
        (isPrizeShown, isStageOpen) = (prizeCash == 0, !opensNextStage);

        CareerInfo shown = nextCareer ?? career;
        nextStageItem = new CareerMenuItem(shown, UI.careerStageHolder, shown.Id);
        nextStageItem.SetAwardLevel(nextCareer is null ? position : NoPlace);
        // A following stage that is about to be opened starts locked, so that
        // PlayTopThreeFinishAnimation has something to unlock. Otherwise it shows as open after a
        // top-three finish or when the profile already has it. The last career shows its own card,
        // open.
        nextStageItem.Unlock(
            nextCareer is null || (!opensNextStage && (topThreeFinish || profile.IsCareerStageUnlocked(nextCareer)))
        );
        nextStageItem.Button.Enabled = false; // it is for display only
    }

    public override void PlayTrophyAnimation()
    {
        base.PlayTrophyAnimation();
        // The prize waits for the base animation here, while the card's routine does its own
        // waiting on the same condition.
        UI.DelayUntil(AddPrizeCash, IsAnimationComplete);
        if (opensNextStage)
            UI.StartRoutine(PlayTopThreeFinishAnimation());
    }

    protected override bool HasShownAll => base.HasShownAll && isPrizeShown && isStageOpen;

    private static Sprite GetChampionshipBelt(int position, CareerInfo career) =>
        Awards.LoadBelt(Awards.BeltName(career, position));

    private void ShowAward(UiImage image, int position, CareerInfo career)
    {
        image.Sprite = career.IsChampionship ? GetChampionshipBelt(position, career) : TrophyOf(position);
        if (career.IsChampionship)
            image.Rect.Rotate(0f, 0f, BeltTilt);
    }

    private void AddPrizeCash()
    {
        if (prizeCash != 0)
            UI.StartRoutine(TickToCash(prizeCash));
    }

    private IEnumerator TickToCash(int reward)
    {
        // A prize of 500 becomes 1000 for a subscriber, and after 0.5 of the 2 seconds the text
        // shows 250.
        int amount = profile.IsSubbed ? 2 * reward : reward;
        for (float elapsed = 0f; elapsed < CASH_WAIT_TIME && !isInHaste; elapsed += Clock.Delta)
        {
            ShowPrize((int)(amount * elapsed / CASH_WAIT_TIME));
            yield return null;
        }
        // Inside the loop elapsed stays below CASH_WAIT_TIME, and haste can end it early, so the
        // full amount has to be set here.
        ShowPrize(amount);
        isPrizeShown = true;
    }

    private void ShowPrize(int amount) => Set(UI.rewardText, "game_money", amount);

    private IEnumerator PlayTopThreeFinishAnimation()
    {
        while (!IsAnimationComplete())
            yield return null;
        // A pause of half a second between the trophy and the card, cut short by haste.
        for (float began = Clock.Time; Clock.Time - began < 0.5f && !isInHaste; )
            yield return null;
        nextStageItem.UnlockAnimated();
        isStageOpen = true;
    }
}
