/*
 * Stores four backups, opens the screen that chooses between them and checks its order, dots,
 * arrows, deletion and final choice. Press and Answer click a button and end with Read, which lets
 * time pass and sums up the visible page in one line. The steps build on each other, as each
 * starts on the page where the one before has ended.
 */
using System;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SaveSelectTests : GameTest
{
    private static readonly Regex date = new("May [0-9]+");

    [Fact]
    public void BackupsAreSortedByDateAndTheShownOneIsDeletedOrLoaded()
    {
        ScreenStage.Prepare();
        var store = Context.Current.Get<RemoteStorageLocal>();
        // The names run against the dates: day 3 is save_37 and day 24 is save_16, so sorting by
        // name would give the reverse order.
        foreach (int day in (int[])[3, 9, 17, 24])
            RunUntilDone(
                store.SaveAsync(
                    $"save_{40 - day}",
                    $"Day {day}",
                    [1, 2, 3],
                    new DateTime(2026, 5, day, 12, 0, 0, DateTimeKind.Utc),
                    null
                )
            );
        var select = new SaveSelect(RunUntilDone(store.GetSaveFilesAsync()).files!);
        var ui = SceneObject.FindFirst<SaveSelectUI>()!;

        Assert.Equal("Day 24, May 24, dot 3 of 5, left right delete", Read()); // the newest first
        Assert.Equal("Start a new game, , dot 4 of 5, left", Press(ui.RightButton));
        ui.BubbleSelect.ClickBubble(0);
        Assert.Equal("Day 3, May 3, dot 0 of 5, right delete", Read());
        Assert.Equal("Day 9, May 9, dot 1 of 5, left right delete", Press(ui.RightButton));
        Press(ui.DeleteButton);
        Assert.Equal("Day 9, May 9, dot 1 of 5, left right delete", Answer(isYes: false));
        Press(ui.DeleteButton);
        Assert.Equal("Day 17, May 17, dot 1 of 4, left right delete", Answer(isYes: true));
        Assert.Equal(
            ["save_16", "save_23", "save_37"],
            RunUntilDone(store.GetSaveFilesAsync()).files!.Select(static file => file.Name).Order()
        );
        Press(ui.LeftButton);
        ui.SelectButton.Clicked!();
        // Day 3 is save_37. Nothing advances after the click, so the choice must be complete at
        // once.
        Assert.Equal(
            (SaveSelect.SelectedAction.LoadSave, "save_37"),
            (select.selectedAction, select.GetAwaiter().GetResult()!.Name)
        );

        string Press(UiButton button)
        {
            button.Clicked!();
            return Read();
        }

        string Answer(bool isYes)
        {
            // Takes the last dialog found, in case one that was answered before still exists.
            var question = SceneObject.FindAll<ConfirmDialogUI>()[^1];
            (isYes ? question.yesButton : question.noButton).Clicked!();
            if (isYes)
                RunUntil(() => ui.BubbleSelect.GetComponentsInChildren<UiButton>().Length == 4); // its files are deleted in the background
            EngineLoop.Advance(1f);
            return Read();
        }

        string Read()
        {
            EngineLoop.Advance(0.5f);
            UiButton[] dots = [.. ui.BubbleSelect.GetComponentsInChildren<UiButton>()];
            string ways = string.Join(
                ' ',
                new[] { ("left", ui.LeftButton), ("right", ui.RightButton), ("delete", ui.DeleteButton) }
                    .Where(static way => way.Item2.Interactable)
                    .Select(static way => way.Item1)
            );
            // The dot of the current page is the one that can't be clicked. The page for a new
            // game has no date, so the match is empty there.
            return $"{ui.DescriptionText.Text}, {date.Match(ui.DateText.Text)}, dot {Array.FindIndex(dots, static dot => !dot.Interactable)} of {dots.Length}, {ways}";
        }
    }
}
