/*
 * Fills the screen between career events with the event number, the kind of the next event, the
 * winnings and the standings. The constructor hides the arrows and sets the fixed labels; SetKind,
 * SetTotalEarnings and ShowCareerInformation then fill separate parts and do not depend on each
 * other. Table rows are copies of one hidden template row, and each new table replaces the last.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Shown between the events of a career, with the next venue and the table so far. The career fixes the venue, so there
/// are no arrows.
/// </summary>
public sealed class CareerEventSelect : EventSelect<CareerEventSelectUI>
{
    public const string AssetPath = "UI/EventSelectCareer";

    /// <summary>
    /// The event number counts from 1, so a caller with an index adds one.
    /// </summary>
    public CareerEventSelect(int eventNumber, int eventCount, IListener listener)
        : base(AssetPath, listener)
    {
        UI.Panel.SceneObject.SetActive(true);
        UI.Progress.SceneObject.SetActive(true);
        foreach (UiButton arrow in (UiButton[])[UI.LeftButton, UI.RightButton])
        {
            arrow.Interactable = false;
            arrow.SceneObject.SetActive(false);
        }
        SetText(UI.SelectButton, "menu_race");
        Set(UI.Progress, "event_progress", eventNumber, eventCount);
    }

    /// <summary>Tells the player what to set the truck up for.</summary>
    public void SetKind(EventInfo.ILevelEvent next) =>
        Set(
            UI.kind,
            next switch
            {
                DragEventInfo => "gamemode_obstaclecourse",
                QuarterMileEventInfo => "gamemode_muddrag",
                MudBoggingEventInfo => "gamemode_mudbogging",
                FreestyleEventInfo => "gamemode_freestyle",
                _ => "none",
            }
        );

    public void SetTotalEarnings(int total) => Set(UI.TopDescriptor, "event_total_winnings", total);

    /// <param name="scores">The leader first.</param>
    public void ShowCareerInformation(CareerScore[] scores)
    {
        // Without this a second call would add its rows below the old ones.
        ClearScores();
        foreach (var (index, score) in scores.Index())
        {
            var row = UI.ScoreTemplate.SceneObject.Copy(UI.List).GetComponent<CareerEventSelectScoreUI>()!;
            // The template row is hidden, and so is its copy until now.
            row.SceneObject.SetActive(true);
            // The place comes from the position in the array and not from the score, so index 0
            // shows as place 1 and equal scores still get different places.
            row.Place = (index + 1).AsPlace();
            row.PlayerName = score.playerName;
            row.Score = score.score.ToString("N0", CultureInfo.CurrentCulture);
            row.Highlight(score.isPlayer);
        }
        // The index is -1 when no row is the player's.
        int top = StandingsLayout.TopRow(Array.FindLastIndex(scores, score => score.isPlayer));
        UI.RunNextFrame(() =>
        {
            UI.Scroll.MoveTo(top, immediate: true);
            // Stops any motion left over, which would carry the table away from the chosen row.
            UI.Scroll.velocity = Vector2.Zero;
        });
    }

    public void ClearScores()
    {
        // Copied to an array because destroying a row at once changes the children being walked.
        // The template row lies outside the list and survives.
        foreach (Placement row in UI.List.Children.ToArray())
            EngineObject.DestroyNow(row.SceneObject);
    }
}
