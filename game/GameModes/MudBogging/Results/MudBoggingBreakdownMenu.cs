using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Reveals the figures of a mud run one by one, and counts the bonus into its total.</summary>
public class MudBoggingBreakdownMenu : GameMenu<MudBoggingBreakdownUI>
{
    public const string AssetPath = "UI/MudBoggingBreakdown";
    public const float DELAY_TIME = 0.75f,
        TICK_TIME = 2f; // seconds

    private const string RevealSound = "crash",
        TickSound = "CashTicker";
    private const float RevealVolume = 0.2f; // as soft as the count that follows

    private readonly IAudio audio;

    public MudBoggingBreakdownMenu(IListener listener, LevelInfo levelInfo, IAudio audio)
        : base(AssetPath)
    {
        this.audio = audio;
        ShowAllStats(false);
        UI.levelLogo.Sprite = Assets.Load<Sprite>(levelInfo.Logo);
        UI.levelBackdrop.Sprite = Assets.Load<Sprite>(levelInfo.Image);
        Set(UI.titleText, "event_complete");
        SetText(UI.skipButton, "menu_skip");
        SetText(UI.nextButton, "menu_next");
        UI.skipButton.Clicked += listener.OnSkipped;
        UI.nextButton.Clicked += listener.OnNext;
    }

    private UiText[] Values =>
        [UI.gatesPassed, UI.polesSmashed, UI.timeTaken, UI.penaltyTime, UI.timeBonus, UI.totalScore];
    private bool ShowsAll => UI.nextButton.SceneObject.Active;

    public void ShowAllStats(bool visible)
    {
        foreach (var value in Values)
            ShowRow(value, visible);
        UI.skipButton.SceneObject.SetActive(!visible);
        UI.nextButton.SceneObject.SetActive(visible);
    }

    public void ShowResults(
        int gatesPassed,
        int polesSmashed,
        float timeBonus,
        int totalScore,
        float timeTaken,
        float penaltyTime
    )
    {
        int plain = (int)(totalScore / timeBonus);
        UI.gatesPassed.Text = gatesPassed.ToString();
        UI.polesSmashed.Text = polesSmashed.ToString();
        UI.timeTaken.Text = timeTaken.ToFormattedTime();
        UI.penaltyTime.Text = penaltyTime.ToFormattedTime();
        UI.timeBonus.Text = $"×{timeBonus:0.#}";
        LiveText.SetNumber(UI.totalScore, plain);
        if (Numbers.Approximately(penaltyTime, 0f))
            UI.penaltyTime.Color = UI.gatesPassed.Color;
        if (Numbers.Approximately(timeBonus, 1f))
            UI.timeBonus.Color = UI.gatesPassed.Color;
        UI.StartRoutine(Reveal(plain, totalScore));
    }

    public override void Destroy()
    {
        audio.MuteOneShot(TickSound);
        base.Destroy();
    }

    // A hidden row keeps its room, so that the card doesn't grow.
    private static void ShowRow(UiText value, bool visible) =>
        value.GetComponentInParents<UiGroup>()!.Alpha = visible ? 1f : 0f;

    private IEnumerator Reveal(int initial, int final)
    {
        foreach (var value in Values)
        {
            if (ShowsAll)
                break; // skipped: everything is visible, so the total must start counting up at once
            SoundGroups.Play(RevealSound, RevealVolume);
            ShowRow(value, true);
            for (float began = Clock.Time; value != UI.totalScore && !ShowsAll && Clock.Time - began < DELAY_TIME; )
                yield return null;
        }
        audio.PlayOneShot(TickSound);
        for (float elapsed = 0f; elapsed < TICK_TIME; elapsed += Clock.Delta)
        {
            LiveText.SetNumber(UI.totalScore, (int)Numbers.Lerp(initial, final, elapsed / TICK_TIME));
            yield return null;
        }
        audio.MuteOneShot(TickSound);
        LiveText.SetNumber(UI.totalScore, final);
        ShowAllStats(true);
    }

    public interface IListener
    {
        void OnNext();
        void OnSkipped();
    }
}
