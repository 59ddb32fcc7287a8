/*
 * Turns what happens in the race into texts, colours and animations on the pieces of
 * DragModeHUDUI. Every message goes through Say, which shows it at once and sets the time from
 * which DragModeHUDUI fades it. Penalties add up here over the life of the display. The clock's
 * colour follows from two remembered states, the last split and the panic, which TintClock
 * combines.
 */
using System;
using EngineLayer;
using JUXFramework;
using JUXFramework.Lights;

namespace FOZ;

/// <summary>
/// The display of a drag race: time, place, the gap to the opponent, and messages about the start and penalties.
/// </summary>
public class DragModeHUD : GameMenu<DragModeHUDUI>
{
    public const string AssetPath = "UI/InGame/DragHUD";

    /// <summary>
    /// No real place is -1, so the first call of SetPosition always gets past the check for a
    /// change.
    /// </summary>
    private int currentPosition = -1;
    /// <summary>
    /// The sum of all penalties so far, which the penalty clock shows. Hiding that clock does not
    /// reset it.
    /// </summary>
    private float penaltyTotal;
    private LanguageKey? unit;
    /// <summary>
    /// Null while no split is being shown; TintClock then falls back to the panic colour or the
    /// plain one.
    /// </summary>
    private Color? splitColour;
    private bool isPanicking;

    public DragModeHUD(int competitorCount)
        : base(AssetPath, GameMenuOption.UseScaledTime)
    {
        Set(UI.positionText, "event_position_short");
        // Starts in last place, such as 2 of 2. currentPosition stays at -1, so even a first real
        // place of 2 still plays its punch.
        LiveText.SetPlace(UI.positionValue, competitorCount, competitorCount);
        SetTime(0f);
        SetDistance(0f);
        HidePenalty();
        UI.canvasGroup.Alpha = 0f;
    }

    public void SetTime(float seconds) => UI.time.Seconds = seconds;

    /// <param name="distance">Metres by which the player leads.</param>
    public void SetDistance(float distance)
    {
        var gap = Units.Distance.FromMeters(MathF.Abs(distance));
        // Sign and colour below depend on the rounded number, so that no "+0" or "-0" appears. A
        // gap of -0.4 in the displayed unit gives a plain 0 in the neutral colour, and -14.3 gives
        // "-" with 14.
        int shown = (int)MathF.Round(gap.Median);
        LiveText.SetNumber(
            UI.leadValue,
            shown,
            shown == 0 ? ""
                : distance > 0f ? "+"
                : "-"
        );
        UI.leadValue.Color =
            shown == 0 ? ThemeColors.Text
            : distance > 0f ? UI.positiveColour
            : UI.negativeColour;
        // The number changes often but its unit seldom does, so the caption is set again only when
        // the unit's key is another object.
        if (ReferenceEquals(unit, gap.MedianName.Short))
            return;
        unit = gap.MedianName.Short;
        Set(UI.leadText, "event_gap", unit);
    }

    public void SetPosition(int position, int totalCompetitors)
    {
        // Without this check each call would restart the punch. A change of totalCompetitors alone
        // is not drawn either.
        if (position == currentPosition)
            return;
        currentPosition = position;
        animatorInterceptor.SetTrigger(DragModeHUDUI.PositionPunch);
        LiveText.SetPlace(UI.positionValue, position, totalCompetitors);
    }

    public void ShowPosition(bool show) => UI.positionGroup.SceneObject.SetActive(show);

    /// <summary>Makes the clock jump, and colours it by who was at the split first.</summary>
    public void SetSplitAnimationStatus(bool shouldAnimate, bool isInfront)
    {
        if (shouldAnimate)
            animatorInterceptor.SetTrigger(DragModeHUDUI.Split);
        // A call with shouldAnimate false takes the split colour away, whatever isInfront says.
        splitColour =
            !shouldAnimate ? null
            : isInfront ? UI.positiveColour
            : UI.negativeColour;
        TintClock();
    }

    /// <summary>Shows by the clock that the opponent has finished.</summary>
    public void SetTimerPanic(bool status)
    {
        if (status)
            animatorInterceptor.SetTrigger(DragModeHUDUI.Split);
        // Only remembered here: a split colour still covers the panic colour until it is cleared.
        isPanicking = status;
        TintClock();
    }

    /// <summary>
    /// Tells the player to wait for green. In other events the pedal may be held before the start, but here that costs
    /// time.
    /// </summary>
    public void AskToWait() => Say("event_wait_for_green", ThemeColors.PanelSolid, UI.negativeTextColour, 2.2f);

    public void ShowOutOfTheRace() => Say("event_out_of_the_race", UI.negativeColour, UI.negativeTextColour, 4f);

    /// <summary>
    /// For an early start reactionTime is the penalty, for a good one the reaction itself, and for
    /// any other type it is not shown.
    /// </summary>
    public void SetReactionTime(ReactionTime reactionType, float reactionTime)
    {
        if (reactionType == ReactionTime.Good)
            Say(
                new LanguageKey("event_start_good", reactionTime.ToFormattedSeconds(decimals: 3)),
                UI.positiveColour,
                UI.positiveTextColour,
                3f
            );
        else if (reactionType == ReactionTime.Early) // what it costs, as with every other penalty
            Say(
                new LanguageKey("event_start_early", reactionTime.ToFormattedSeconds(decimals: 2)),
                UI.negativeColour,
                UI.negativeTextColour,
                3f
            );
        else
            Say("event_start_late", UI.negativeColour, UI.negativeTextColour, 3f);
    }

    /// <summary>
    /// Counts from now and replaces an earlier delay, including the one that Say has just set.
    /// </summary>
    public void HideReactionTime(float delay) => UI.FadeMessageAfter(delay);

    public void SetPenaltyTime(float penaltyTime) => SetPenalty("event_time_penalty", penaltyTime);

    public void SetOffTrackTime(float penaltyTime) => SetPenalty("event_off_track", penaltyTime);

    public void SetFalseStart(float penaltyTime) => SetPenalty("event_false_start", penaltyTime);

    public void SetPenalty(string key, float penaltyTime) => SetPenalty(key, penaltyTime, alreadyPaid: 0f);

    /// <param name="alreadyPaid">Earlier penalties for the same trip off the track. The message includes them.</param>
    public void SetPenalty(string key, float penaltyTime, float alreadyPaid)
    {
        // Only the message includes alreadyPaid, because the total already holds it. With 1.0 s
        // paid and 0.5 s new, the message says 1.5 and the total grows by 0.5.
        Say(
            new LanguageKey(key, (alreadyPaid + penaltyTime).ToFormattedSeconds(decimals: 2)),
            UI.negativeColour,
            UI.negativeTextColour,
            2f
        );
        ShowPenalty();
        UI.penaltyTimer.ShowPenalties(penaltyTotal += penaltyTime);
    }

    /// <summary>
    /// Switches the parent of the clock, so whatever else hangs under that parent comes and goes
    /// with it.
    /// </summary>
    public void ShowPenalty() => UI.penaltyTimer.Placement.Parent!.SceneObject.SetActive(true);

    public void HidePenalty() => UI.penaltyTimer.Placement.Parent!.SceneObject.SetActive(false);

    private void Say(LanguageKey message, Color plate, Color letters, float seconds)
    {
        Set(UI.reactionType, message);
        UI.reactionPlate.Color = plate;
        UI.reactionType.Color = letters;
        // Full alpha needs the new delay set below in the same call. With the old, expired time
        // the next Update would fade the message straight away.
        UI.canvasGroup.Alpha = 1f;
        animatorInterceptor.SetTrigger(DragModeHUDUI.MessagePunch);
        HideReactionTime(seconds);
    }

    /// <summary>
    /// A split colour comes first, then panic, then the plain text colour.
    /// </summary>
    private void TintClock() => UI.time.TintColor = splitColour ?? (isPanicking ? UI.negativeColour : ThemeColors.Text);
}
