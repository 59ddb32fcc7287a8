/*
 * Builds the garage's small screens one at a time, feeds them known figures and reads back the
 * texts, sprites and active flags that a player would see. Each screen gets a listener from
 * ScreenTemplate.Nobody, and a test that wants to know what a screen asks of it listens through
 * ScreenTemplate.Told. That hook is static, so a test that sets it must clear it again. Screens
 * are read through the UI component below their rectTransform, and where something takes time,
 * EngineLoop.Advance has to run before the reading.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The texts of the small screens around the garage, with values of which no two are alike.</summary>
public sealed class GarageScreenTests : GameTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, rows of a theory included, so the preparation
    /// runs before every one of them.
    /// </summary>
    public GarageScreenTests() => ScreenStage.Prepare();

    [Fact]
    public void TheTruckCardShowsEachFigureAndItsPossibleGain()
    {
        // One card serves the whole test, so each reading also shows what the calls before it left
        // behind.
        var card = new TruckStatsPopup(ScreenTemplate.Nobody<TruckStatsPopup.IListener>());
        card.SetTruckName("Mulekick");
        card.SetTruckStats(power: 300f, maxPower: 1500f, traction: 6f, maxTraction: 10f, wear: 0.45f);
        var ui = card.rectTransform.GetComponentInChildren<TruckStatsPopupUI>()!;
        // The bars show shares of the maximum: 300 / 1500 = 0.20 and 6 / 10 = 0.60. Wear has no
        // maximum and is already a share, so 0.45 appears as it is.
        Assert.Equal("Mulekick; Power 300 kW 0.20; Traction 60% 0.60; Wear 45% 0.45", Read());

        Truck truck = GiveTruck();
        truck.GetTruckStats(out float power, out float traction, out _);
        // Multiples of the truck's own figures keep the expected shares independent of which truck
        // is given: power / (power * 2) = 0.5 and traction / (traction * 4) = 0.25. Wear isn't
        // compared, so its bar has no former value.
        card.CompareWith(truck, power * 2f, traction * 4f);
        Assert.Equal(
            (0.5f, 0.25f, null),
            (ui.Power.ProgressBar.Former, ui.Traction.ProgressBar.Former, ui.Wear.ProgressBar.Former)
        );
        // Without a truck the figures fall to zero and power loses its unit, but the name set
        // earlier stays.
        card.SetTruckStats(null, 1500f, 10f);
        Assert.Equal("Mulekick; Power 0 0.00; Traction 0% 0.00; Wear 0% 0.00", Read());

        // Puts the whole card in one line, so a single comparison covers titles, figures and bars.
        // The bars are written with the invariant culture, or a decimal comma on some machines
        // would fail the test.
        string Read() =>
            string.Join(
                "; ",
                ui.TruckNameText.Text,
                Row(ui.PowerText, ui.Power),
                Row(ui.TractionText, ui.Traction),
                Row(ui.WearText, ui.Wear)
            );
        static string Row(UiText title, StatBarUI bar) =>
            string.Create(
                CultureInfo.InvariantCulture,
                $"{title.Text} {bar.Text.Text} {bar.ProgressBar.Progress:0.00}"
            );
    }

    [Fact]
    public void AchievementsAreSortedByProgressAndWonOnesAreTicked()
    {
        // The order here differs from the expected one, and two achievements share the value 1, so
        // the test also fixes how a tie is listed: Low Rider before No Fear.
        var progress = new Dictionary<string, float>
        {
            ["big_air"] = 0.42f,
            ["low_rider"] = 1f,
            ["sunday_driver"] = 0.07f,
            ["no_fear"] = 1f,
        };
        // Codes missing from the dictionary get 0, which leaves all but four achievements
        // unstarted.
        var menu = new AchievementsMenu(info => progress.GetValueOrDefault(info.AchievementCode));
        var ui = menu.rectTransform.GetComponentInChildren<AchievementsMenuUI>()!;
        // Won rows have a tick in place of the percentage and the bar. The last line is the
        // counter: two won out of 34.
        Assert.Equal(
            """
            Low Rider | Lose all four wheels in one run. Practice counts. | won
            No Fear | Finish a run without braking or slowing to a crawl. | won
            Big Air | Fly 10 kilometres, jump by jump. | 42% | 0.42
            Sunday Driver | Drive 250 kilometres. | 7% | 0.07
            2 / 34
            """,
            string.Join('\n', [.. ui.list.Children.Take(4).Select(Read), ui.count.Text])
        );
        // Rows without progress have just a title and a description. A percentage, a bar or a tick
        // would add a third part.
        Assert.All(ui.list.Children.Skip(4), static row => Assert.Equal(2, Read(row).Split(" | ").Length));

        // Lists a row's texts first, then its bars, then "won" for an icon whose sprite is Check.
        // The order is by kind and not by position on the screen.
        static string Read(Placement row) =>
            string.Join(
                " | ",
                [
                    .. row.GetComponentsInChildren<UiText>().Select(static text => text.Text),
                    .. row.GetComponentsInChildren<ProgressBarMasked>()
                        .Select(static bar => bar.Progress.ToString("0.00", CultureInfo.InvariantCulture)),
                    .. row.GetComponentsInChildren<UiImage>()
                        .Where(static icon => icon.Sprite?.Name == "Check")
                        .Select(static _ => "won"),
                ]
            );
    }

    [Fact]
    public void TheWalletIconGrowsWithCashAndTheTopBarCountsCrates()
    {
        var wallet = new Wallet(0, new NoAudio(), visibleByDefault: true);
        var ui = wallet.rectTransform.GetComponentInChildren<WalletUI>()!;
        var seen = new List<string>();
        // 49,999 and 50,000 lie on both sides of a step, which shows that the second icon begins
        // exactly at 50,000.
        foreach (long cash in (long[])[0, 49_999, 50_000, 120_000, 1_234_567])
        {
            // The text is read without advancing the loop, so the amount has to be there at once.
            wallet.SetCash(cash, instant: true);
            // The number after the cash is the icon's index in WalletIcons. It would be -1 if the
            // image showed a sprite from elsewhere.
            seen.Add($"{ui.CashAmount.Text} {Array.IndexOf(ui.WalletIcons, ui.WalletImage.Sprite)}");
        }

        Assert.Equal(["0 0", "49,999 0", "50,000 1", "120,000 2", "1,234,567 5"], seen);
        // The first quantity comes from the constructor and the later ones from SetCrateQuantity,
        // and both must update the badge.
        var bar = new TopBarIconMenu(3, ScreenTemplate.Nobody<TopBarIconMenu.IListener>());
        var icons = bar.rectTransform.GetComponentInChildren<TopBarIconMenuUI>()!;
        Assert.Equal(("3", true), (icons.AvailableBoxes.Text, icons.MysteryBoxNotificationArea.SceneObject.Active));
        // With no crates the badge is hidden altogether. The next call proves that it comes back.
        bar.SetCrateQuantity(0);
        Assert.False(icons.MysteryBoxNotificationArea.SceneObject.Active);
        bar.SetCrateQuantity(1);
        Assert.Equal(("1", true), (icons.AvailableBoxes.Text, icons.MysteryBoxNotificationArea.SceneObject.Active));
    }

    [Fact]
    public void TheSongCardNamesTheTrackAndShowsPlayOrPause()
    {
        var card = new TrackSelectorPopup(ScreenTemplate.Nobody<TrackSelectorPopup.IListener>());
        var ui = card.rectTransform.GetComponentInChildren<TrackSelectorPopupUI>()!;
        // Without animation the texts and the picture can be read straight away.
        card.Popup(
            new AudioTrack("One", "Gravel in the Gearbox", "The Lug Nuts", "Mud Hymns", "Art_MudHymns"),
            animate: false
        );
        Assert.Equal(
            ("Gravel in the Gearbox", "The Lug Nuts", "Art_MudHymns"),
            (ui.TrackText.Text, ui.ArtistText.Text, ui.AlbumArt.Sprite!.Name)
        );
        // Two changes in a row, so the second one replaces a card that itself came in by
        // animation.
        foreach (string next in (string[])["Low Range", "High Tide"])
        {
            card.Popup(new AudioTrack("Two", next, "The Lug Nuts", "Mud Hymns", "Art_MudHymns"), animate: true); // the one before leaves first
            // The new title appears only after the old card has gone, so reading it without this
            // wait would find the former track.
            EngineLoop.Advance(2f);
            Assert.Equal(next, ui.TrackText.Text);
        }

        // Going from true to false and back covers both directions. Just one of the two images may
        // be active: stop while the track plays, play while it is paused.
        foreach (bool plays in (bool[])[true, false, true])
        {
            card.SetPausePlayState(plays);
            Assert.Equal(
                (plays, !plays),
                (ui.StopButtonImage.SceneObject.Active, ui.PlayButtonImage.SceneObject.Active)
            );
        }

        // The audio options have a player of their own with separate fields, and it shows the
        // album's name as well.
        var page = new OptionsAudioMenu(Saves.AudioSettings, ScreenTemplate.Nobody<OptionsAudioMenu.IListener>());
        var player = page.rectTransform.GetComponentInChildren<OptionsAudioMenuUI>()!.trackSelection;
        page.SetTrack(new AudioTrack("One", "Gravel in the Gearbox", "The Lug Nuts", "Mud Hymns", "Art_MudHymns"));
        Assert.Equal(
            ("Gravel in the Gearbox", "The Lug Nuts", "Mud Hymns", "Art_MudHymns"),
            (player.trackText.Text, player.artistText.Text, player.albumText.Text, player.albumArt.Sprite!.Name)
        );
        // Nothing has set the play state on this page yet. After SetTrack alone it must already
        // offer to stop.
        Assert.Equal(
            (true, false),
            (player.stopButtonImage.SceneObject.Active, player.playButtonImage.SceneObject.Active)
        );
        player.SetPausePlayState(false);
        Assert.Equal(
            (false, true),
            (player.stopButtonImage.SceneObject.Active, player.playButtonImage.SceneObject.Active)
        );
    }

    [Fact]
    public void SharingRunPhotosUploadsTheSelectedOneOrAll()
    {
        // Collects each call to the listener as its method name followed by the values, such as
        // "Upload 2".
        var kept = new List<string>();
        Texture[] photos = [new(4, 3), new(4, 3), new(4, 3)];
        var screen = new EventEndPhotoScreen(photos, ScreenTemplate.Nobody<EventEndPhotoScreen.IListener>());
        var ui = screen.rectTransform.GetComponentInChildren<EventEndPhotoScreenUI>()!;
        ScreenTemplate.Told = (method, values) => kept.Add(string.Join(' ', [method.Name, .. values]));
        Keep();
        // Pressing photo 1 and then 2 leaves only 2 selected, since the next upload names that one
        // alone.
        Press(1);
        Press(2);
        Keep();
        Press(2); // a second press deselects it
        Keep();
        Press(0);
        Keep();
        // With a photo selected, the back button only clears the selection. It tells the listener
        // nothing, or the list below would hold a sixth entry.
        ui.backButton.Clicked!();
        Keep();
        ScreenTemplate.Told = null;
        // UploadAll stands for no selection: at the start, after the second press on photo 2, and
        // after going back. Otherwise the upload carries the index of the selected photo.
        Assert.Equal(["UploadAll", "Upload 2", "UploadAll", "Upload 0", "UploadAll"], kept);

        void Press(int photo) => ui.previews[photo].Clicked!();
        void Keep() => ui.uploadButton.Clicked!();
    }

    [Fact]
    public void ThePauseMenuGallerySharesPhotosButCannotFrameThem()
    {
        // The gallery needs a photo before it opens, as Share is expected among its buttons.
        Context.Current.Get<Screenshots>().AddScreenshot(new RenderTexture(16, 9));
        new PhotoGallery(ScreenTemplate.Nobody<PhotoGallery.IListener>(), canSetFavourites: false).SetActive(true);
        EngineLoop.Advance(1f);
        // The expected text holds everything on the screen, so a button for framing the photo
        // would make the comparison fail.
        ScreenReader.Expect(
            """
            Photos
            Room for 20 photos. Those you took stay longest
            Share
            ESC | Back | ENTER | Select
            """
        );
    }

    [Fact]
    public void PodiumPlacesShowTheirBeltAndOthersAPlaceholder()
    {
        // Places count from zero, so 0, 1 and 2 are the podium. Both 3 and -1 lie outside it and
        // show either nothing or the locked belt, depending on the placeholder flag.
        Assert.Equal("gold, silver, bronze, -, -", Read(isChoosing: false));
        Assert.Equal("gold, silver, bronze, locked, locked", Read(isChoosing: true));

        static string Read(bool isChoosing) =>
            string.Join(
                ", ",
                new[] { 0, 1, 2, 3, -1 }.Select(place =>
                {
                    // Each place gets a new belt, so nothing that an earlier place switched on or
                    // off can affect the next.
                    var belt = new SceneObject("Belt").AddComponent<CareerBeltEntity>();
                    belt.goldBelt = Make("gold");
                    belt.silverBelt = Make("silver");
                    belt.bronzeBelt = Make("bronze");
                    belt.lockedBelt = Make("locked");
                    belt.SetUnlockLevel(place);
                    belt.ShowPlaceholder(isChoosing);
                    // Names all active belts, joined by a plus sign, so two shown at once would
                    // read like "gold+locked" and fail. A dash means that none is active.
                    return string.Join(
                        '+',
                        new[] { belt.goldBelt, belt.silverBelt, belt.bronzeBelt, belt.lockedBelt }
                            .Where(static each => each.SceneObject.Active)
                            .Select(static each => each.Name)
                            .DefaultIfEmpty("-")
                    );
                })
            );

        static Placement Make(string name) => new SceneObject(name).Placement;
    }

    [Fact]
    public void TheBenchmarkReportAndChequeShowTheirFigures()
    {
        // 1,500 of 1,800 frames are 83.33%, and 1,500 frames in 30 seconds make 50 a second.
        var report = new BenchmarkResultsScreen(
            1500,
            1800,
            30f,
            ScreenTemplate.Nobody<BenchmarkResultsScreen.IListener>()
        );
        Assert.Equal(
            "Your machine drew 1,500 of 1,800 frames (83.33%): 50 a second.",
            report.rectTransform.GetComponentInChildren<BenchmarkResultsUI>()!.reportText.Text
        );
        Assert.Equal("$12,345", new Cheque(12_345).rectTransform.GetComponentInChildren<ChequeUI>()!.chequeValue.Text);
    }

    [Fact]
    public void NoSongCardAppearsWhileTheAudioOptionsAreOpen()
    {
        // The selector comes from the shared context, so the page acts on the same object that is
        // checked here.
        var selector = Context.Current.Get<AudioTrackSelector>();
        var page = new OptionsAudioMenu(Saves.AudioSettings, ScreenTemplate.Nobody<OptionsAudioMenu.IListener>());
        foreach (bool isOpen in (bool[])[true, false, true])
        {
            page.SetActive(isOpen);
            Assert.Equal(!isOpen, selector.showDropdown);
        }

        // The loop ends with the page open. Destroying it in that state must allow song cards
        // again, or they would stay away for good.
        page.Destroy();
        Assert.True(selector.showDropdown);
    }

    [Fact]
    public void TheCreditsAreInOrder()
    {
        var credits = new Credits(Credits.CreditsType.Box, ScreenTemplate.Nobody<Credits.IListener>());
        // Compares only the first two words of each text, so the rest of a paragraph can change
        // freely. Texts of three characters or fewer are left out.
        Assert.Equal(
            [
                "Credits",
                "FOZ was",
                "Made by",
                "Trucks, venues",
                "Engine: our",
                "Music: The",
                "Fonts: their",
                "All trucks,",
                "Back",
            ],
            credits
                .rectTransform.GetComponentsInChildren<UiText>()
                .Select(static text => text.Text)
                .Where(static text => text.Length > 3)
                .Select(static text => string.Join(' ', text.Split(' ').Take(2)))
        );
    }

    /// <summary>
    /// The last two numbers are the shares of the photo's width and height that remain visible.
    /// 1600 x 1000 is 1.6, closest to 16:9 (1.778), so the height is cut to 1.6 / 1.778 = 0.9. 1680
    /// x 720 is 2.333, closest to 2:1, so the width is cut to 2 / 2.333 = 0.857.
    /// </summary>
    [Theory]
    [InlineData(400, 300, "4:3", 1f, 1f)]
    [InlineData(1600, 900, "16:9", 1f, 1f)]
    [InlineData(1600, 1000, "16:9", 1f, 0.9f)]
    [InlineData(1680, 720, "2:1", 0.857f, 1f)]
    public void APhotoHangsUndistortedInTheFrameOfTheClosestShape(
        int width,
        int height,
        string shape,
        float shownWidth,
        float shownHeight
    )
    {
        var frame = new SceneObject("Frame").AddComponent<PhotoFrameEntity>();
        (frame.Aspect4_3Holder, frame.Aspect4_3Renderer) = Make();
        (frame.Aspect16_9Holder, frame.Aspect16_9Renderer) = Make();
        (frame.Aspect2_1Holder, frame.Aspect2_1Renderer) = Make();
        var photos = Context.Current.Get<Screenshots>();
        // Adding a screenshot is asynchronous, so the engine has to run until the photo is there
        // to hang.
        frame.SetTextureData(RunUntilDone(photos.TryAddScreenshotAsync(new RenderTexture(width, height)))!);
        (string Shape, SceneObject Holder)[] holders =
        [
            ("4:3", frame.Aspect4_3Holder),
            ("16:9", frame.Aspect16_9Holder),
            ("2:1", frame.Aspect2_1Holder),
        ];
        // Exactly one of the three holders may be active. Two frames over each other would fail
        // here too.
        var (shownShape, holder) = Assert.Single(holders, static each => each.Holder.Active);
        Assert.Equal(shape, shownShape);
        // The texture scale tells which part of the photo the frame shows. A value of 1 means the
        // whole side.
        Vector2 part = holder.GetComponent<MeshRenderer>()!.Material!.GetTextureScale("_MainTex");
        Assert.Equal(shownWidth, part.X, 0.001f);
        Assert.Equal(shownHeight, part.Y, 0.001f);

        // Holder and picture are one object here, which is why the renderer can be fetched from
        // the holder above.
        static (SceneObject Holder, MeshRenderer Picture) Make()
        {
            var picture = new SceneObject("Picture").AddComponent<MeshRenderer>();
            picture.Material = new Material(Shader.Find("Unlit"));
            return (picture.SceneObject, picture);
        }
    }

    [Fact]
    public void ADelayedButtonCanBePressedAfterItsWait()
    {
        // The 2 is the wait in seconds: the button is still locked after 1.5 and free after 2.5.
        var bar = new ContinueBar("menu_skip", 2, ScreenTemplate.Nobody<ContinueBar.IListener>());
        var button = bar.rectTransform.GetComponentInChildren<ContinueBarUI>()!.continueButton;
        // The second round shows that the wait starts again whenever the bar is shown, and not
        // just the first time.
        for (int time = 0; time < 2; time++)
        {
            bar.SetActive(true);
            EngineLoop.Advance(1.5f);
            Assert.False(button.Interactable);
            EngineLoop.Advance(1f);
            Assert.True(button.Interactable);
            bar.SetActive(false);
        }
    }

    [Fact]
    public void AWonAchievementIsAnnouncedImmediately()
    {
        Globals.Achievements.UnlockLowRider();
        EngineLoop.Advance(1f);
        // Searches the texts of the whole scene, since no menu was opened that could hold the
        // announcement.
        Assert.Contains(SceneObject.FindAll<UiText>(), static text =>
            text.Text.Contains("Low Rider", StringComparison.Ordinal)
        );
    }

    [Fact]
    public void LoadingScreensShowTheProgress()
    {
        // Both screens follow the same tracker, so one change of progress must reach each of them.
        var load = Progress.CreateTracker("Load");
        var splash = new SplashLoadingScreen(load, false);
        // Passing a certain tip makes the text predictable for the comparison below.
        var screen = new LoadingScreen(load, false, Info.ByType<TipInfo>().ElementAt(2));
        load.SetProgressSafe(0.37f);
        // The screens take over the new progress while the loop runs, so it must advance before
        // they are read.
        EngineLoop.Advance(0.1f);
        Assert.Equal("37", splash.rectTransform.GetComponentInChildren<SplashLoadingScreenUI>()!.percentage.Text);
        var ui = screen.rectTransform.GetComponentInChildren<LoadingScreenUI>()!;
        Assert.Equal(
            (0.37f, Language.GetTranslation(Info.ByType<TipInfo>().ElementAt(2).LanguageKey)),
            (ui.loadingBar.Progress, ui.tip.Text)
        );
    }

    [Fact]
    public void AnUpdatedListKeepsItsEntriesAndSelection()
    {
        var screen = new SceneObject("Screen", isRect: true).Screen();
        var list = screen.Carousel().At(TextAlign.Center, 0f, 0f, 1200f, 400f);
        var entries = new ListEntries<CrateListItemSettings, Entry>(list, list.content);
        CrateInfo[] crates = [.. Info.ByType<CrateInfo>()];
        Show(0, 1, 2);
        Entry last = entries.Items[2];
        // Selects the crate with index 2, whose place in the list then changes.
        list.MoveTo(2, immediate: true);
        // Without crate 0, the selected crate moves from place 2 to place 1, and Show returns that
        // new place. The entry must be the same object as before, not a new one for the same
        // crate.
        Assert.Equal(1, Show(1, 2));
        Assert.Same(last, entries.Items[1]);
        // Crate 2 was selected and is no longer in the list, so the selection falls back to the
        // first place.
        Assert.Equal(0, Show(0, 1)); // the selected entry has gone

        // Shows the crates with these indices and returns the place to select. It moves the list
        // there, as its caller must, and checks that the children match the given crates in number
        // and order.
        int Show(params int[] which)
        {
            int selected = entries.Show(
                [.. which.Select(index => new CrateListItemSettings(crates[index], index, null))],
                static settings => new Entry(settings)
            );
            list.MoveTo(selected, immediate: true);
            EngineLoop.Advance(0.1f);
            Assert.Equal(
                which.Select(index => crates[index].Key),
                list.content.Children.Select(static entry => entry.Name)
            );
            return selected;
        }
    }

    /// <summary>
    /// The smallest entry a list can hold. Its constructor and any later update go through the same
    /// method, so a reused entry takes its new settings just as a new one does.
    /// </summary>
    private sealed class Entry : GameMenu<SpriteListItemUI>, IMenuComponent<CrateListItemSettings>
    {
        public Entry(CrateListItemSettings settings)
            : base(SpriteListItemTemplate.AssetPath, GameMenuOption.VisibleByDefault) => Update(settings);

        /// <summary>
        /// The crate's key becomes the object's name, by which the test recognises entries and
        /// their order.
        /// </summary>
        public void Update(CrateListItemSettings settings) => UI.Name = settings.Crate.Key;
    }
}
