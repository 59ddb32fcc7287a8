/*
 * Goes through every screen template, chooses items in its lists and checks that what the listener
 * is told matches the item. The choice is made by submitting the list and then by clicking the
 * screen's own button, and the handler in ScreenTemplate.Told judges each call as it arrives.
 * Faults are gathered across all screens and reported together at the end.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ListTests : GameTest
{
    /// <summary>Chooses the last item and the second one, by key and by the screen's own button.</summary>
    [Fact]
    public void EachListPassesOnTheChosenItem()
    {
        ScreenStage.Prepare();
        var faults = new List<string>();
        // Holds the paths of screens that reported a choice, so a screen with several lists counts
        // once.
        var lists = new HashSet<string>();
        foreach (var template in ScreenTemplate.All)
        {
            using var stage = new ScreenStage(template);
            foreach (
                var list in stage
                    .Root.GetComponentsInChildren<ScrollRectSnap>()
                    .Where(list => list.content.Children.Count > 2)
            )
            foreach (
                int index in (int[])[list.content.Children.ToList().FindLastIndex(item => item.SceneObject.Active), 1]
            )
            {
                Placement item = list.content.Children[index];
                if (item.GetComponentInChildren<ButtonExtended>() == null || item.Name == "Column")
                    continue; // a table's row, or several in one
                ScreenTemplate.Told = (method, values) =>
                {
                    if (method.Name.EndsWith("Changed", StringComparison.Ordinal))
                        return; // only a report
                    lists.Add(template.Path);
                    // Values that identify no item give null and drop out here. The first
                    // remaining one decides. If there is none, the method's name must fit the
                    // item, as "AudioSelected" would fit an item named "Audio", and Edit is
                    // accepted for any item.
                    bool[] fits = [.. values.Select(value => IsAbout(value, item, index)).OfType<bool>()];
                    if (fits.Length == 0 ? !IsNamed(item, method.Name) && method.Name != "Edit" : !fits[0])
                        faults.Add(
                            $"{template.Path}: item {index}, {item.Name}, asks for {method.Name} {string.Join(", ", values)}"
                        );
                };
                // The list must rest on the item, and a frame must pass, before the submit can
                // choose it.
                list.MoveTo(index, immediate: true);
                EngineLoop.Frame(0.1);
                list.OnSubmit(new UiEvent());
                EngineLoop.Frame(0.1);
                foreach (
                    var button in stage
                        .Root.GetComponentsInChildren<ButtonExtended>()
                        .Where(button => button.Name is "Select" or "Buy" or "Upgrade" or "Edit")
                )
                    button.Clicked?.Invoke();
                // The handler refers to this item and index, so it must not outlive them.
                ScreenTemplate.Told = null;
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.InRange(lists.Count, 8, 99); // else nothing was chosen
    }

    /// <returns>Null if the value doesn't identify an item.</returns>
    private static bool? IsAbout(object? value, Placement item, int index) =>
        value switch
        {
            int number => number == index,
            Enum choice => IsNamed(item, choice.ToString()),
            EventInfo info => IsNamed(item, Language.GetTranslation(info.LanguageKey)),
            ToolUpgradeData tool => IsNamed(item, tool.Info.Name),
            GarageListItemSettings garage => IsNamed(item, Language.GetTranslation(garage.DisplayNameKey.key!)),
            _ => null,
        };

    /// <summary>
    /// The item's own name need only be part of the given one, in the same case, while a text on it
    /// must match entirely, in any case.
    /// </summary>
    private static bool IsNamed(Placement item, string name) =>
        name.Contains(item.Name, StringComparison.Ordinal)
        || item.GetComponentsInChildren<UiText>()
            .Any(text => text.Text.Equals(name, StringComparison.OrdinalIgnoreCase));
}
