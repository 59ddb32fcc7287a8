/*
 * Fills a results screen that compares two drag runs. The constructor wires the next button to the
 * listener and sets the texts that don't depend on the runs. SetWinnerInfo and SetLoserInfo then
 * each fill one card through SetSplits, which passes the times on to SetSplit to be turned into
 * text. MarkPlayer only recolours a name, so it can come before or after them.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The splits of the two who have raced, side by side.</summary>
public class VersusScreen : GameMenu<VersusScreenUI>
{
    public const string AssetPath = "UI/VersusScreen";

    public VersusScreen(LanguageKey title, Sprite? logo, IListener listener)
        : base(AssetPath)
    {
        UI.nextButton.Clicked += listener.Next;
        SetText(UI.nextButton, "menu_next");
        UI.stageIcon.Sprite = logo;
        // A missing logo switches the image off, so that no empty picture is drawn.
        UI.stageIcon.Enabled = logo != null;
        Set(UI.qualifierTitle, title);
        Set(UI.winnerText, "event_winner");
        Set(UI.loserText, "event_loser");
        Set(UI.vsText, "event_vs");
    }

    /// <summary>
    /// Shows the one who goes on. That can be a wreck, if the other is one too, but then nobody has won.
    /// </summary>
    public void SetWinnerInfo(string playerName, DragSplits splits)
    {
        SetSplits(UI.winner, playerName, splits);
        if (!splits.DidNotFinish)
            return;
        // Replaces the winner's heading that the constructor has set, so a wreck goes on without
        // being called the winner.
        Set(UI.winnerText, "event_did_not_finish");
        UI.winnerText.Color = ThemeColors.Quiet;
    }

    public void SetLoserInfo(string playerName, DragSplits splits) => SetSplits(UI.loser, playerName, splits);

    /// <summary>Gives the player's name the colour that it has in every table.</summary>
    public void MarkPlayer(bool hasWon) => (hasWon ? UI.winner : UI.loser).playerName.Color = ThemeColors.Cash;

    public void SetSplits(DragSplitsInfoUI info, string playerName, DragSplits splits)
    {
        info.playerName.Text = playerName;
        // The card decides how many splits are shown, so Penalties must have at least as many
        // entries as the card has labels.
        for (int i = 0; i < info.splits.Length; i++)
        {
            Set(info.splitTexts[i], "event_split" + (i + 1));
            // A split counts as reached if its index lies below NextSplitIndex: with 2, splits 0
            // and 1 show times and split 2 reads as not finished.
            SetSplit(info.splits[i], splits.GetSplit(i), splits.NextSplitIndex > i, splits.Penalties[i]);
        }
        // A wreck has no total that a penalty could explain, so its penalty row stays hidden even
        // if it has penalties.
        bool isPenalised = splits.TotalPenalty > 0f && !splits.DidNotFinish;
        info.penalty.SceneObject.SetActive(isPenalised);
        Set(info.drivingTimeText, "event_mudbogging_time_taken");
        SetSplit(info.drivingTime, splits.TotalRecordedTime, reached: true, 0f);
        Set(info.penaltyTimeText, "event_mudbogging_penalty_time");
        Set(info.penaltyTime, new LanguageKey(null, "+" + splits.TotalPenalty.ToFormattedTime()));
        Set(info.totalTimeText, "general_total");
        SetSplit(info.totalTime, splits.TotalTime, !splits.DidNotFinish, 0f);
    }

    /// <summary>
    /// An unreached split gets a translated text, whatever its time. Otherwise the key is null and
    /// the text is passed ready-made, with a red suffix only for a penalty above zero.
    /// </summary>
    public void SetSplit(UiText label, float time, bool reached, float penalty) =>
        Set(
            label,
            !reached
                ? new LanguageKey("event_did_not_finish")
                : new LanguageKey(
                    null,
                    time.ToFormattedTime()
                        + (penalty > 0f ? $" <color=\"red\">+{penalty.ToFormattedSeconds()}</color>" : "")
                )
        );

    public interface IListener
    {
        void Next();
    }
}
