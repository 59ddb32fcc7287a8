using System;
using System.Collections.Generic;
using System.Linq;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Screens;

public sealed class ButtonTests : GameTest
{
    /// <summary>The buttons, by the last word of their names, that are called otherwise than what they ask for.</summary>
    private static readonly string[] otherNames = """
        back Cancel
        back Leave
        Camera TakeScreenshot
        Cancel Back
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
    public void EachButtonOfEachScreenAsksForWhatItSays()
    {
        ScreenStage.Prepare();
        var (faults, asked) = (new List<string>(), new List<string>());
        foreach (var template in ScreenTemplate.All)
        {
            using var stage = new ScreenStage(template);
            ScreenTemplate.Told = (method, values) =>
            {
                // Which item of a list it is doesn't show in a name, and that a setting has changed is only a report.
                if (values.All(static value => value is bool or Enum) && !method.Name.EndsWith("Changed", StringComparison.Ordinal))
                    asked.Add(string.Join(' ', [method.Name, .. values]));
            };
            foreach (var button in stage.Root.GetComponentsInChildren<ButtonExtended>())
            {
                asked.Clear();
                button.Clicked?.Invoke();
                button.onClickAsync?.Invoke();
                if (asked.Count > 0 && !asked.Exists(deed => Agree(button.Name.Split(' ', '_')[^1], deed)))
                    faults.Add($"{template.Path}: {button.Name} asks for {string.Join(", ", asked)}");
            }

            ScreenTemplate.Told = null;
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static bool Agree(string name, string deed) => deed.Contains(name, StringComparison.OrdinalIgnoreCase)
            || name.Contains(deed, StringComparison.OrdinalIgnoreCase) || otherNames.Contains($"{name} {deed}");
    }
}
