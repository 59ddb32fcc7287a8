using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ButtonTests : GameTest
{
    /// <summary>The last words of the names of buttons, where they differ from what the buttons ask for.</summary>
    private static readonly string[] otherNames = """
        back Cancel
        back Leave
        Camera TakeScreenshot
        Cancel Back
        Continue Back
        Crates OpenMysteryBox
        decal Remove
        down NextPage False
        exit Back
        Leave MainMenu
        Left CycleMap False
        Left PreviousTrack
        Minus DecrementValue
        More ExtraCratesSelected
        Next ControlsSelected
        Photos Gallery
        Photos OpenGallery
        Plus IncrementValue
        Previous AudioSelected
        Right CycleMap True
        Right NextTrack
        up NextPage True
        Use ContextAction
        view CameraAlignment
        Watch AdRepair
        Watch NextOffer
        Watch OnAdRefresh
        Watch OnDisplayAdClicked
        """.Split('\n');

    [Fact]
    public void EveryScreenButtonDoesWhatItsNameSays()
    {
        ScreenStage.Prepare();
        var faults = new List<string>();
        var asked = new List<string>();
        foreach (var template in ScreenTemplate.All)
        {
            using var stage = new ScreenStage(template);
            var buttons = stage.Root.GetComponentsInChildren<UiButton>(includeInactive: true);
            if (template.Path != InGameControls.AssetPath) // those are held, and bound to a truck
                faults.AddRange(
                    buttons
                        .Where(IsIdle)
                        .Where(static button => button.Placement.Parent is null or { SceneObject.ActiveInTree: true })
                        .Select(button => $"{template.Path}: {button.Name} does nothing")
                );
            var rows = new Dictionary<(Placement? Parent, string Deed), int>();
            (string Deed, int Place)? item = null;
            ScreenTemplate.Told = (method, values) =>
            {
                // Names don't tell which item of a list it is, and a changed setting is only a report.
                if (
                    values.All(static value => value is bool or Enum)
                    && !method.Name.EndsWith("Changed", StringComparison.Ordinal)
                )
                    asked.Add(string.Join(' ', [method.Name, .. values]));
                if (values.OfType<int>().ToArray() is [var place])
                    item = (method.Name, place);
            };
            foreach (var button in buttons)
            {
                // The hidden rows of a list have nothing in them yet, and the gallery no photo.
                bool isEmpty =
                    template.Path == PhotoGallery.AssetPath
                    || button.GetComponentInParents<ScrollRectSnap>(includeInactive: true) != null;
                if (!button.SceneObject.ActiveInTree && isEmpty)
                    continue;
                asked.Clear();
                item = null;
                button.Clicked?.Invoke();
                (button as ButtonExtended)?.onClickAsync?.Invoke();
                if (
                    button is ButtonExtended
                    && asked.Count > 0
                    && !asked.Exists(deed => Agree(button.Name.Split(' ', '_')[^1], deed))
                )
                    faults.Add($"{template.Path}: {button.Name} asks for {string.Join(", ", asked)}");
                if (item is not { } chosen || button is ListEntry)
                    continue; // an entry first comes to the middle of its list

                // Dots, boxes and pictures stand side by side in the order of what they are for.
                var row = (button.Placement.Parent, chosen.Deed);
                if (chosen.Place <= rows.GetValueOrDefault(row, -1))
                    faults.Add($"{template.Path}: {button.Name} asks for item {chosen.Place}, like one before it");
                rows[row] = chosen.Place;
            }

            ScreenTemplate.Told = null;
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static bool Agree(string name, string deed) =>
            deed.Contains(name, StringComparison.OrdinalIgnoreCase)
            || name.Contains(deed, StringComparison.OrdinalIgnoreCase)
            || otherNames.Contains($"{name} {deed}");

        // Lists and their entries are buttons too, and handle presses themselves.
        static bool IsIdle(UiButton button) =>
            button
                is not (
                    ScrollRectSnap
                    or ListEntry
                    or OptionsMenuRowSlider
                    or ButtonExtended { onClickAsync: not null }
                )
            && (button.Clicked?.GetInvocationList() ?? []).All(static handler => handler.Target is UIButtonSound);
    }
}
