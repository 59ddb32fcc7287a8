/*
 * Draws the leaderboard screen and turns its button clicks into IListener calls. It keeps no board
 * state: Leaderboards, which implements the listener, decides what is shown and pushes it in
 * through the setters. ShowElements switches between rows, spinner and message, while
 * UpdateBoardEntries fills the rows and formats ranks, names and scores.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using GameMode = FOZ.Phases.Leaderboards.GameMode;

namespace FOZ;

/// <summary>One page of the board of one venue.</summary>
public sealed class LeaderboardMenu : GameMenu<LeaderboardMenuUI>
{
    public const string AssetPath = "UI/LeaderboardMenu";
    /// <summary>
    /// Shared by the template, which builds this many rows, and by Leaderboards, which asks for
    /// this many ranks at a time.
    /// </summary>
    public const int PageSize = 10;

    /// <param name="isOnline">
    /// If not, the menu says that the board is this machine's own, and offers neither friends nor a refresh.
    /// </param>
    public LeaderboardMenu(IListener listener, GameMode gameMode, bool isOnline = false)
        : base(AssetPath, GameMenuOption.EnableBlur)
    {
        // The key comes from the enum member's name, so ObstacleCourse gives
        // "gamemode_obstaclecourse". Renaming a member changes the key that is looked up.
        Set(UI.title, "gamemode_" + gameMode.ToString().ToLowerInvariant());
        Set(UI.note, isOnline ? "leaderboards_title" : "leaderboards_local");
        UI.backButton.onClickAsync += listener.Back;
        UI.leftButton.Clicked += () => listener.CycleMap(forward: false);
        UI.rightButton.Clicked += () => listener.CycleMap(forward: true);
        UI.pageUpButton.Clicked += () => listener.NextPage(reverse: true);
        UI.pageDownButton.Clicked += () => listener.NextPage(reverse: false);
        UI.refreshButton.Clicked += listener.Refresh;
        UI.friendsButton.Clicked += listener.ToggleFriendsOnly;
        UI.refreshButton.SceneObject.SetActive(isOnline);
        UI.friendsButton.SceneObject.SetActive(isOnline);
        // Paging stays hidden until Leaderboards knows which directions are possible.
        EnablePageUp(false);
        EnablePageDown(false);
    }

    public interface IListener
    {
        Task Back();
        void Refresh();
        void CycleMap(bool forward);
        void NextPage(bool reverse);
        void ToggleFriendsOnly();
    }

    public void ShowElements(bool entriesVisible, bool loadingVisible, bool messageVisible)
    {
        UI.entries.SceneObject.SetActive(entriesVisible);
        UI.loading.SceneObject.SetActive(loadingVisible);
        UI.message.SceneObject.SetActive(messageVisible);
    }

    public void SetLoadingTooltip(LanguageKey key) => Set(UI.loadingTooltip, key);

    public void SetBoardMessage(LanguageKey key) => Set(UI.message, key);

    public void SetParkName(string name) => UI.parkName.Text = name;

    public void SetParkPicture(Sprite? picture) =>
        (UI.parkPicture.Sprite, UI.parkPicture.Enabled) = (picture, picture != null);

    /// <summary>
    /// The label names what a press will switch to, not what is shown now.
    /// </summary>
    public void SetViewingFriendsOnly(bool friendsOnly) =>
        SetText(UI.friendsButton, friendsOnly ? "leaderboards_everyone" : "leaderboards_friends");

    public void EnablePageUp(bool enabled) => UI.pageUpButton.SceneObject.SetActive(enabled);

    public void EnablePageDown(bool enabled) => UI.pageDownButton.SceneObject.SetActive(enabled);

    /// <summary>The player's own results are named by their date.</summary>
    public void UpdateBoardEntries(IReadOnlyList<LeaderboardEntry> entries, LeaderboardInfo board)
    {
        // Goes through the rows rather than the entries, so that rows left from a longer page are
        // hidden: with 3 entries, rows 0 to 2 are active and 3 to 9 are not.
        foreach (var (index, row) in UI.rows.Index())
        {
            row.Rect.SceneObject.SetActive(index < entries.Count);
            if (entries.ElementAtOrDefault(index) is not { } entry)
                continue;
            row.Trophy.Enabled = entry.Rank <= 3;
            // Ranks count from 1 and metals from 0. This runs for ranks without a trophy too, so
            // MetalOf gets 9 for rank 10.
            row.Trophy.Color = Awards.MetalOf(entry.Rank - 1);
            row.Rank.Text = Language.LocalizeNumber(entry.Rank);
            row.Name.Text = entry.UserName
                ?? entry.DateUtc.ToLocalTime().ToString("g", Language.GetDateTimeFormatInfo());
            row.Score.Text = board.FormatScore(entry.Score);
        }
    }
}
