using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The display of a run for points: the time, and a panel with the present trick, its points and its multiplier.
/// </summary>
public abstract class ScoreEventHUD<T> : GameMenu<T>
    where T : ScoreEventHUDUI
{
    protected static readonly int ANIMATOR_PROP_POSITION_PUNCH = StateAnimator.IdOf(ScoreEventHUDUI.PositionPunch),
        ANIMATOR_PROP_TIME_PANIC = StateAnimator.IdOf(ScoreEventHUDUI.TimePanic),
        ANIMATOR_PROP_BONUS = StateAnimator.IdOf(ScoreEventHUDUI.Bonus),
        ANIMATOR_PROP_SCORE_PUNCH = StateAnimator.IdOf(ScoreEventHUDUI.ScorePunch),
        ANIMATOR_PROP_MULTIPLIER_PUNCH = StateAnimator.IdOf(ScoreEventHUDUI.MultiplierPunch),
        ANIMATOR_PROP_SCORE_SHAKE = StateAnimator.IdOf(ScoreEventHUDUI.ScoreShake);

    private const float LongestTime = 99f * 60f - 1f; // that the clock can show
    private const float FadeInTime = 0.2f;

    // Two ladders, one above the other.
    private static readonly string[] trickSounds =
    [
        "combo_x1",
        "combo_x2",
        "combo_x3",
        "combo_x4",
        "combo_x5",
        "combo_x6",
        "combo_x7",
        "combo_x8",
        "combo_x9",
        "combo_x10",
    ];
    private static readonly LanguageKey lost = new("event_combo_lost");

    private readonly LiveText status;
    private string currentTrick = "";
    private int currentMultiplier;
    private bool isPanicking;

    protected ScoreEventHUD(string assetPath)
        : base(assetPath, GameMenuOption.UseScaledTime)
    {
        status = new LiveText(UI.tricks, Localizer);
        UI.trickGroup.Alpha = 0f;
        Set(UI.timeText, "general_time");
        Set(UI.bonusText, "event_bonus_time");
    }

    /// <summary>The colour of the points, while nothing is wrong.</summary>
    protected Color ScoreColour { get; set; } = ThemeColors.Text;

    /// <summary>
    /// Prepares letters, words and room for numbers before the first trick, whose frame they would hold up.
    /// </summary>
    public void Learn(TricksMultiplier tricks)
    {
        var texts = UI.GetComponentsInChildren<UiText>();
        string[] shown = Array.ConvertAll(texts, static text => text.Text);
        foreach (var text in texts)
            text.Text = "+0,123,456,789";
        canvas!.LayoutNow();
        for (int i = 0; i < texts.Length; i++)
            texts[i].Text = shown[i];
        foreach (var trick in tricks.All)
        {
            status.Show(trick.GetDisplayStatus());
            canvas.LayoutNow();
        }
    }

    public void SetTime(float time)
    {
        UI.timeValue.Seconds = Numbers.Clamp(time, 0f, LongestTime);
        bool panics = IsTimePanic(time);
        if (panics || isPanicking)
            animatorInterceptor.SetBool(ANIMATOR_PROP_TIME_PANIC, panics); // each frame, or the animator would go to sleep
        if (panics != isPanicking)
            UI.panicGlow.Enabled = isPanicking = panics;
    }

    public void UpdateStatus(int score, LanguageKey statusText)
    {
        status.Show(statusText);
        LiveText.SetNumber(UI.score, score);
    }

    /// <param name="key">Identifies the trick. A different one makes the panel jump.</param>
    public virtual void SetTrick(int score, string key, LanguageKey statusText, int multiplier, bool forcePunch)
    {
        if (forcePunch || key != currentTrick)
            animatorInterceptor.SetTrigger(ANIMATOR_PROP_SCORE_PUNCH);
        if (multiplier != currentMultiplier)
            animatorInterceptor.SetTrigger(ANIMATOR_PROP_MULTIPLIER_PUNCH);
        currentTrick = key;
        currentMultiplier = multiplier;
        LiveText.SetNumber(UI.multiplier, multiplier, "×");
        UI.multiplierParent.SetActive(multiplier > 1);
        UI.score.Color = ScoreColour;
        UI.FadeTricks(1f, FadeInTime);
        UpdateStatus(score, statusText);
    }

    /// <summary>
    /// Plays the sound of a trick, which climbs with the multiplier. The upper ladder is climbed again and again.
    /// </summary>
    public void RingTrick(int multiplier) => Global.Audio.PlayOneShot(SoundOfTrick(multiplier));

    /// <summary>Fades the panel for as long as the combo can still be continued.</summary>
    public void RegisterTrickSuccessful(float fadeTime) => UI.FadeTricks(0f, fadeTime);

    public void RegisterTrickFailed(float fadeTime)
    {
        animatorInterceptor.SetTrigger(ANIMATOR_PROP_SCORE_SHAKE);
        status.Show(lost);
        UI.score.Color = ThemeColors.Bad;
        UI.trickGroup.Alpha = 1f;
        UI.FadeTricks(0f, fadeTime);
        Global.Audio.PlayOneShot("combo_lost");
    }

    public void HideTrickStatus(float fadeTime) => UI.FadeTricks(0f, fadeTime);

    /// <summary>Shows what a combo was worth, in place of the panel.</summary>
    public void ShowBanked(int points)
    {
        HideTrickStatus(0f);
        LiveText.SetNumber(UI.banked, points, "+");
        animatorInterceptor.SetTrigger(ScoreEventHUDUI.Banked);
        Global.Audio.PlayOneShot("combo_banked");
    }

    /// <summary>Shows a few words across the screen, for a moment.</summary>
    public void Announce(LanguageKey key)
    {
        Set(UI.announcement, key);
        animatorInterceptor.SetTrigger(ScoreEventHUDUI.Announce);
    }

    internal static string SoundOfTrick(int multiplier)
    {
        int step = Math.Max(multiplier, 1) - 1,
            ladder = trickSounds.Length / 2;
        return trickSounds[step < ladder ? step : ladder + step % ladder];
    }

    protected virtual bool IsTimePanic(float time) => time < 10f;
}
