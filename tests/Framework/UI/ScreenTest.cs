using System.Linq;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Languages;
using FOZ.Content.Pictures;
using JUXFramework;

namespace FOZ.UnitTests;

/// <summary>Base of tests of whole screens: with the game's input, services, texts and prompts.</summary>
public abstract class ScreenTest : UiTest
{
    protected ScreenTest()
    {
        new Workshop(
            Folders.Packages,
            [.. new ControllerIcons().Tasks, .. new LanguageFiles().Tasks, .. MoreContent]
        ).Make();
        Language.Initialize(Config.Get<LanguageConfig>(), SystemLanguage.English);
        Events.SceneObject.AddComponent<GameInputModule>();
        Play("pad plug");
    }

    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    protected virtual ContentTask[] MoreContent => [];

    /// <summary>
    /// Presses buttons of the pad one after the other: the face buttons ABXY, Start, the bumpers L and R, and &lt; &gt;
    /// ^ v.
    /// </summary>
    protected static void Pad(string buttons) =>
        Play([
            .. buttons
                .Where(button => button != ' ')
                .Select(button =>
                    "pad press "
                    + button switch
                    {
                        'A' => "south",
                        'B' => "east",
                        'X' => "west",
                        'Y' => "north",
                        'S' => "start",
                        'L' => "left_shoulder",
                        'R' => "right_shoulder",
                        '<' => "dpad_left",
                        '>' => "dpad_right",
                        '^' => "dpad_up",
                        _ => "dpad_down",
                    }
                ),
        ]);
}
