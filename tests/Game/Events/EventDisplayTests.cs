/*
 * Puts the event displays into a running scene, feeds them values and reads back what the player
 * would see. Each test creates the display object, looks up its UI component in the scene with
 * FindFirst or by its shown text, and advances the engine so that animations can settle before the
 * check. The displays are destroyed at the end of a test or loop pass, because FindFirst takes
 * whichever component it meets first. The class is also the listener of the career's final screen,
 * though its handlers do nothing.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.Lights;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>What the player reads at the start, during a run and at the end of a career.</summary>
public sealed class EventDisplayTests : GameTest, FinalScreen<CareerFinalScreenUI>.IListener
{
    [Fact]
    public void StartLightsComeOnInSequence()
    {
        // Each letter is a lamp in the order in which it comes on: A for amber, G for green, R for
        // red.
        foreach (
            var (lights, colours) in ((RaceLights, string)[])
                [(new FreestyleLights(), "AG"), (new DragLights(), "AAAGR")]
        )
        {
            RacingLightsHUD hud = lights is DragLights drag ? new DragLightsHUD(drag) : new FreestyleLightsHUD(lights);
            hud.SetActive(true);
            var housing = SceneObject.FindFirst<DragLightsUI>()!;
            Assert.Equal(
                (lights is DragLights, lights is FreestyleLights),
                (housing.dragLights.Active, housing.freestyleLights.Active)
            );
            // Reads the lamps that are on, in the order of the hierarchy. A lamp counts as amber
            // when its sprite is neither the green nor the red one.
            string Lit() =>
                string.Concat(
                    housing
                        .lightGroup.GetComponentsInChildren<DragLightUI>()
                        .Where(lamp => lamp.lights.Enabled)
                        .Select(lamp =>
                            lamp.lights.Sprite == housing.greenLightsOn ? 'G'
                            : lamp.lights.Sprite == housing.redLightsOn ? 'R'
                            : 'A'
                        )
                );

            Assert.Equal("", Lit());
            lights.StartSequence();
            // The two steps stop 0.05 s before and 0.05 s after the start. For the drag lights
            // that gives AAA, then AAAG, and AAAGR a second later; for freestyle A, then AG, which
            // stays.
            EngineLoop.Advance(lights.PreRaceTime - 0.05f);
            Assert.Equal(colours[..colours.IndexOf('G')], Lit());
            EngineLoop.Advance(0.1f);
            Assert.Equal(colours[..(colours.IndexOf('G') + 1)], Lit());
            EngineLoop.Advance(1f);
            Assert.Equal(colours, Lit());
            hud.Destroy();
        }
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(-1f)]
    public void TheArrowPointsALostPlayerBackToTheCourse(float side)
    {
        var arrow = new ArrowHUD();
        var shown = SceneObject.FindFirst<ArrowHUDUI>()!;
        // The first vector is the place to point at, the second is where the player is, the third
        // the direction they face. The place lies 5 to one side and no way ahead.
        arrow.SetArrowTarget(new Vector3(10f + 5f * side, 0f, 20f), new Vector3(10f, 0f, 20f), Vector3.UnitZ);
        // Starts hidden so that the first pass shows the arrow isn't there from the beginning.
        // Three seconds leave time for the scale to settle.
        foreach (bool isLost in (bool[])[false, true, false])
        {
            arrow.ShowArrow(isLost);
            EngineLoop.Advance(3f);
            Assert.Equal(isLost ? 1f : 0f, shown.arrowScale.LocalScale.X, 0.05f);
        }
        // Hiding changes the scale of another transform, so the direction can still be read: X is
        // 1 or -1 for a place exactly to the side.
        Assert.Equal(side, shown.arrowTransform.Up.X, 0.05f);
        arrow.Destroy();
    }

    [Fact]
    public void TheDisplayShowsWhetherBonusTimeIsEarned()
    {
        var hud = new FreestyleModeHUD(trickThreshold: 0.75f);
        hud.SetActive(true);
        var shown = SceneObject.FindFirst<FreestyleModeHUDUI>()!;
        // Null stands for a display that has never been told about bonus time; it must look the
        // same as one that was told false.
        foreach (bool? bonus in (bool?[])[null, true, false])
        {
            if (bonus is { } isOn)
                hud.SetBonusTime(isOn);
            Assert.Equal(
                (bonus != true, bonus == true),
                (
                    shown.bonusHint.Placement.Parent!.SceneObject.Active,
                    shown.bonusText.Placement.Parent!.SceneObject.Active
                )
            );
            Assert.Equal(bonus == true ? shown.bonusColour : shown.defaultTextColour, shown.timeValue.TintColor);
        }
        hud.SetBonusProgress(0.75f);
        EngineLoop.Advance(1.5f);
        Assert.Equal(0.75f, shown.bonusProgress.FillAmount, 0.01f);
        // A progress equal to the threshold of 0.75 has to bring the moving marker to the fixed
        // one, give or take 5 units.
        Assert.Equal(shown.bonusThresholdMarker.Rect.AnchoredPosition.X, shown.bonusMarker.Rect.AnchoredPosition.X, 5f);
        hud.Destroy();
    }

    /// <param name="stage">The number of the stage, from 0; -1 is the last.</param>
    [Theory]
    [InlineData(0, 1, "Championship complete", "Stage 2 is open")]
    [InlineData(0, 3, "No podium this time", "Tune up and try again")]
    [InlineData(-1, 0, "Championship complete", "Number one in the world")]
    [InlineData(-1, 2, "Championship complete", "Among the world's best")]
    [InlineData(-1, 3, "No podium this time", "Tune up and try again")]
    public void TheCareerEndScreenMatchesTheFinalPlace(int stage, int position, string title, string next)
    {
        CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
        CareerInfo career = stage < 0 ? careers[^1] : careers[stage];
        // Places count from 0, so 0 to 2 are on the podium and 3 is shown as fourth. After the
        // last stage ElementAtOrDefault gives null for the next career, and the text names a world
        // ranking instead of an open stage.
        var screen = new CareerFinalScreen(
            position,
            int.MaxValue,
            position < 3,
            career,
            careers.ElementAtOrDefault(careers.IndexOf(career) + 1),
            this
        );
        screen.SetActive(true);
        EngineLoop.Advance(1f);
        Assert.True(
            ShownScreens.ShowsText(title)
                && ShownScreens.ShowsText(next)
                && ShownScreens.ShowsText((position + 1).AsPlace()),
            ShownTexts()
        );
        screen.Destroy();
    }

    void FinalScreen<CareerFinalScreenUI>.IListener.Next() { }

    void FinalScreen<CareerFinalScreenUI>.IListener.OnPresentationComplete() { }

    /// <summary>
    /// Used as the failure message, so that a wrong text can be read in the test report.
    /// </summary>
    private static string ShownTexts() => string.Join(" | ", SceneObject.FindAll<UiText>().Select(text => text.Text));
}
