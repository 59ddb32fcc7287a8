/*
 * Builds the screens of the game one at a time on a ScreenStage and gathers their faults as texts,
 * so that one failing run names them all. The stage reports faults of its own; the methods here
 * add whether a gamepad can get everywhere, whether the mouse takes the focus away, how numbers
 * are written and what the card of a new song would cover. ScreenStage.Prepare has to come before
 * the first stage, and the language or window size must be set before the screens it should affect
 * are built. One test breaks a dialog on purpose to prove that the checks notice it.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Checks every screen of the game. New screens are included by themselves.</summary>
public sealed class AllScreensTests : GameTest
{
    private static readonly MoveDirection[] directions =
    [
        MoveDirection.Left,
        MoveDirection.Right,
        MoveDirection.Up,
        MoveDirection.Down,
    ];

    public static TheoryData<SystemLanguage> Languages => [.. GeneralSettings.SupportedLanguages];

    // One start of the game serves all screens, and all their faults are told at once.
    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryScreenShowsItsFullTextsAndWorksWithAGamepad(SystemLanguage language)
    {
        ScreenStage.Prepare();
        Language.Current = language;
        Localizer.RefreshLocalizations();
        // Makes sure that the language is still the wanted one after the refresh; otherwise the
        // whole run would check another.
        Assert.Equal(language, Language.Current);
        DeviceScript.Send("pad plug");
        DeviceScript.Send("pad press left_stick");
        // Measured once before the loop, on a stage of its own that is gone before the next one is
        // built.
        Rect songCard = SongCard();
        var faults = new List<string>();
        foreach (var template in ScreenTemplate.All)
        {
            using var stage = new ScreenStage(template);
            // Only screens and popups have to be usable with a pad. The queries run when AddRange
            // reads them, which must happen while the stage still exists.
            var found = template.Kind is ScreenKind.Screen or ScreenKind.Popup
                ? stage.Faults().Concat(PadFaults(stage.Root))
                : stage.Faults();
            // Full screens alone are checked for titles under the card. A title counts as covered
            // when the box round its glyphs overlaps the card in both directions.
            if (template.Kind == ScreenKind.Screen)
                found = found.Concat(TitlesUnder(songCard, stage.Root));
            faults.AddRange(found.Select(fault => $"{template.Path}: {fault}"));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    // The mouse may lie anywhere, and be nudged while the player uses keys or a pad.
    [Fact]
    public void ANudgedMouseNeverStopsKeysAndPad()
    {
        ScreenStage.Prepare();
        // A set, because the same fault may turn up at many places of the mouse.
        var faults = new HashSet<string>();
        foreach (var template in ScreenTemplate.All)
        {
            using var stage = new ScreenStage(template);
            if (!HasUsableFocus())
                continue; // nothing on it can be pressed
            // Starts half a step from the edge and goes on in steps of 80 by 40 pixels. A window
            // of 1280 by 720 gives 16 * 18 = 288 places.
            for (int x = 40; x < Window.Width; x += 80)
            for (int y = 20; y < Window.Height; y += 40)
            {
                DeviceScript.Send($"mouse move {x} {y}");
                EngineLoop.Frame(0.1);
                if (!HasUsableFocus())
                    faults.Add($"{template.Path}: {UiEvents.Current!.Selected?.Name ?? "nothing"} has the focus");
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // It is not enough that something is selected: it must still exist and be a control that
        // can be reached.
        static bool HasUsableFocus() =>
            UiEvents.Current!.Selected is { } focus
            && focus.Exists()
            && focus.GetComponent<Selectable>() is { IsReachable: true };
    }

    // German has comma and point the other way round. Times have a point in all languages, as have the seconds that are
    // added to them.
    [Fact]
    public void NumbersAreFormattedForTheGamesLanguage()
    {
        ScreenStage.Prepare();
        Language.Current = SystemLanguage.German;
        Localizer.RefreshLocalizations();
        var texts = new List<string>();
        foreach (var template in ScreenTemplate.All)
        {
            using var stage = new ScreenStage(template);
            texts.AddRange(
                stage.Root.GetComponentsInChildren<UiText>().Select(text => $"{template.Path}: {text.Text}")
            );
        }

        // One sample each of a time, a thousand and a decimal. They also prove that the search
        // below has numbers to look at.
        Assert.Contains("UI/EventSelectSingle: 48.250", texts);
        Assert.Contains("UI/DecalMainMenu: 12 von 1.000 auf diesem Truck", texts);
        Assert.Contains("UI/InGame/FreestyleHUD: BIG AIR 23,4\u00A0m", texts);
        // Finds numbers written the English way, such as 1,000 or 23.4. What stands before and
        // after a match keeps times out: 48.250 has three digits after the point, in 1:02.50 a
        // colon comes before the seconds, and added seconds have a plus.
        Assert.DoesNotContain(texts, static text =>
            Regex.IsMatch(text, @"(?<![\d:.,+])([1-9]\d*([,_]\d{3})+|\d+[.~]\d\d?)(?![\d:]|[.,]\d)")
        );
    }

    [Fact]
    public void ScreenChecksDetectCutOffTextAndUnreachableControls()
    {
        ScreenStage.Prepare();
        using var stage = new ScreenStage(
            ScreenTemplate.All.Single(static template => template.Path == ConfirmDialog.DEFAULT_PATH)
        );
        var dialog = stage.Root.GetComponentInChildren<ConfirmDialogUI>()!;
        // Far too long for a button, so the text must be cut off.
        dialog.yesButton.Caption().Text = new string('W', 200);
        // Explicit navigation goes only where a target has been assigned, so the controls lose the
        // neighbours that would be found by their position.
        foreach (var button in stage.Root.GetComponentsInChildren<Selectable>())
            button.SetNavigationMode(NavigationMode.Explicit);
        // The changes need a frame to take effect before the checks look at them.
        EngineLoop.Frame(0.1);
        Assert.NotEmpty(stage.Faults());
        Assert.NotEmpty(PadFaults(stage.Root));
    }

    /// <summary>
    /// The shapes 4:3, 16:9 and 7:3 at the same height, since the width moves controls and card
    /// against each other.
    /// </summary>
    [Theory]
    [InlineData(960, 720)]
    [InlineData(1280, 720)]
    [InlineData(1680, 720)]
    public void TheNewSongCardCoversNoControls(int width, int height)
    {
        Window.SetSize(width, height);
        ScreenStage.Prepare();
        Rect card = SongCard();
        var covered = new List<string>();
        // Displays shown while driving are left out, and so is the popup that holds the card
        // itself, whose button would be found at each point.
        foreach (
            var template in ScreenTemplate.All.Where(static template =>
                template.Kind != ScreenKind.Hud && template.Path != TrackSelectorPopup.AssetPath
            )
        )
        {
            using var stage = new ScreenStage(template);
            // Feels its way over the card in steps of 10 pixels and asks what a click there would
            // hit. A large control is found many times, hence the Distinct below.
            for (float x = card.Min.X; x <= card.Max.X; x += 10f)
            for (float y = card.Min.Y; y <= card.Max.Y; y += 10f)
                if (ControlAt(new Vector2(x, y)) is { } control)
                    covered.Add($"{template.Path}: {control.Name}");
        }

        Assert.True(covered.Count == 0, string.Join('\n', covered.Distinct()));

        // Goes through the hits in their order and takes the first that belongs to a control. A
        // label or picture inside a button counts as that button; hits without a control above
        // them are passed over.
        static Selectable? ControlAt(Vector2 point)
        {
            var hits = new List<UiHit>();
            UiEvents.FindHits(new PointerEvent { Position = point }, hits);
            return hits.Select(static hit => hit.Object!.GetComponentInParents<Selectable>())
                .FirstOrDefault(static control => control.Exists());
        }
    }

    /// <summary>
    /// The tests above pick templates by path with Single, which throws if two have the same.
    /// </summary>
    [Fact]
    public void NoTwoScreensShareAPath() =>
        Assert.Distinct(ScreenTemplate.All.Select(static template => template.Path));

    /// <summary>The place of the card that names a new song, in pixels.</summary>
    private static Rect SongCard()
    {
        // The result holds for the present window size, so callers set that first.
        using var stage = new ScreenStage(
            ScreenTemplate.All.Single(static template => template.Path == TrackSelectorPopup.AssetPath)
        );
        return stage.Root.GetComponentInChildren<TrackSelectorPopupUI>()!.BackgroundButton.Rect.GetScreenCoordinates();
    }

    // Goes by the glyphs, since accents and tone marks stand out above a title.
    private static IEnumerable<string> TitlesUnder(Rect card, RectPlacement screen) =>
        from text in screen.GetComponentsInChildren<UiText>()
        where text.Rect.Parent!.Name == "Title"
        let ink = text.GlyphBounds
        let low = text.Rect.Point(new Vector3(ink.Min, 0f))
        let high = text.Rect.Point(new Vector3(ink.Max, 0f))
        where ink.Width > 0f && low.X < card.Max.X && high.X > card.Min.X && low.Y < card.Max.Y && high.Y > card.Min.Y
        select $"the card of a new song covers \"{text.Text}\"";

    /// <summary>
    /// Reports controls that a pad can't get to, starting from the one that has the focus. A screen
    /// without usable controls has no faults, but one with controls and no focus has a single
    /// fault, since there is nowhere to start from.
    /// </summary>
    private static IEnumerable<string> PadFaults(RectPlacement screen)
    {
        Selectable[] controls =
        [
            .. screen
                .GetComponentsInChildren<Selectable>()
                .Where(static each => each.IsReachable && each.Navigation.Mode != NavigationMode.None),
        ];
        if (controls.Length == 0)
            yield break;
        if (
            UiEvents.Current!.Selected is not { } focus
            || !focus.Exists()
            || focus.GetComponent<Selectable>() is not { IsReachable: true } first
        )
        {
            yield return "nothing has the focus";
            yield break;
        }

        var reached = ReachedFrom(first);
        // Checking the way from the first control and the way back is enough: if A leads to B and
        // C and both lead back to A, then B also leads to C.
        foreach (var control in controls)
        {
            if (!reached.Contains(control))
                yield return $"{control.Name} can't be reached from {first.Name}";
            else if (!ReachedFrom(control).Contains(first))
                yield return $"there is no way back from {control.Name} to {first.Name}";
        }
    }

    /// <summary>
    /// Searches outwards from the start in all four directions. Add returns false for a control
    /// already seen, so the search ends even where the navigation runs in circles. The start itself
    /// is in the result.
    /// </summary>
    private static HashSet<Selectable> ReachedFrom(Selectable start)
    {
        HashSet<Selectable> seen = [start];
        var open = new Queue<Selectable>(seen);
        while (open.TryDequeue(out var control))
            foreach (var direction in directions)
                if (control.FindTowards(direction) is { } next && seen.Add(next))
                    open.Enqueue(next);
        return seen;
    }
}
