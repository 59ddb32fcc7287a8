/*
 * Plays through the garage's hub with keys, pad, mouse and touch, and checks focus, bays, camera,
 * gallery, music and the warning about unsaved photos. Each test begins with StartInHub, sends
 * scripted steps through Play and reads the outcome from live screens, the player's data or the
 * camera. Eye is the shared measure of the camera: the reading of bays, the angles of View, the
 * turning check and the Flight recorder all build on it. The waits belong to the checks, since a
 * camera that is still moving would be measured on its way.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The garage's home screen and what lies around it.</summary>
public sealed class HubJourneys : GarageJourney
{
    /// <summary>
    /// Searched afresh at each reading, so it follows the camera's movement and holds no camera
    /// from before a restart. Cameras that have a Target are passed over, and First throws if no
    /// other is active.
    /// </summary>
    private static Vector3 Eye =>
        SceneObject
            .FindAll<SceneCamera>()
            .First(static camera => camera is { ActiveAndEnabled: true, Target: null })
            .Placement.Position;

    /// <summary>
    /// The second direction in each case goes on among the icons, so that a single "down" has to
    /// find the button where the walk began, not merely the nearest one.
    /// </summary>
    [Theory]
    [InlineData("keys", "SingleEventButton", "up")]
    [InlineData("pad", "CareerButton", "right")]
    public void LeavingTheIconsReturnsTheFocusToThePreviousButton(string device, string button, string way)
    {
        StartInHub();
        Play("use " + device, "focus " + button, way, "right");
        // Without this check, steps that moved nothing would pass the last one too.
        Assert.False(ShownScreens.FindControl(button)!.IsSelected);
        Play("down");
        Assert.True(ShownScreens.FindControl(button)!.IsSelected);
    }

    /// <summary>
    /// The detour through the upgrades comes first so that the button by which the hub was last
    /// left, UpgradesButton, differs from the one focused before the empty bay, CareerButton. Only
    /// the latter may be selected at the end.
    /// </summary>
    [Fact]
    public void VisitingAnEmptyBayKeepsTheFocus()
    {
        StartInHub();
        Play(
            "use pad",
            "choose UpgradesButton",
            "wait phase UpgradesCategorySelection",
            "wait 1",
            "back",
            "wait phase GarageEntry",
            "wait 1"
        );
        Play(
            "focus CareerButton",
            "pad press right_shoulder",
            "wait control BuyTruckButton",
            "wait 1",
            "pad press left_shoulder",
            "wait 2"
        );
        Assert.True(ShownScreens.FindControl("CareerButton")!.IsSelected);
    }

    /// <summary>
    /// At an empty bay no truck is selected. The game is killed there instead of being quit, so
    /// whatever it has stored by then must still lead to a truck.
    /// </summary>
    [Fact]
    public void WhoLeftTheGameAtAnEmptyBayFindsTheirTruckAgain()
    {
        StartInHub();
        Play("choose leftButton", "wait control BuyTruckButton");
        KillAndRestart();
        Assert.NotNull(Player.Trucks.Selected);
    }

    /// <summary>
    /// Index 0 is the first truck, whose file is deleted, and 1 and 2 are the added ones. A
    /// selection of 0 has to fall to others[0], while 1 and 2 must keep others[0] and others[1]
    /// although a truck before them is gone.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    public void WhoseFirstTruckIsMissingInTheSavesFindsTheirOthers(int selected, int found)
    {
        StartInHub();
        // Looked up before the other trucks are saved: Single needs the first truck's file to be
        // alone in the folder.
        string row = Directory.GetFiles(IOPath.Combine(DataFolder, "data", "FOZ.Indexes.Trucks")).Single();
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().ElementAt(1));
        Truck[] others = [TruckGenerator.CreateTestTruck(), TruckGenerator.CreateTestTruck()];
        foreach (Truck other in others)
        {
            Player.AddTruck(other);
            Saves.SaveTruck(other);
        }
        Player.Trucks.SelectedIndex = selected;
        Saves.SaveProfile();
        // The file is deleted between quitting and starting, so that the loss is met while
        // loading. The start is then scripted step by step, because a message has to be answered
        // before the hub can be reached.
        Quit();
        File.Delete(row);
        Start();
        Play("allow FOZ.Indexes.Trucks", "choose No log", "choose goOn", "start", "wait phase GarageEntry");
        Assert.Equal(others[found].TruckID, Player.Trucks.Selected?.TruckID);
    }

    [Fact]
    public void TheArrowsCycleThroughAllBaysAndShowTheirTrucks()
    {
        StartInHub();
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().ElementAt(1));
        foreach (string name in (string[])["Second", "Third"])
        {
            // The length of the name serves as seed, 6 for "Second" and 5 for "Third", which gives
            // two different seeds.
            Truck truck = TruckGenerator.CreateTruck(
                new Seed(name.Length),
                10_000,
                20_000,
                stage: 0,
                missingPanels: false,
                generateColors: true
            );
            truck.TruckName = name;
            Player.AddTruck(truck);
            Saves.SaveTruck(truck);
        }

        Saves.SaveProfile();
        RestartInGarage();
        const string home = "SingleEvent Career Upgrades Gallery",
            empty = "BuyTruck";
        // One line for each bay in the form that Read returns: the bay's index, the truck's name
        // if there is one, and the buttons within reach. Three trucks in five bays leave 3 and 4
        // empty.
        string[] places = [$"0 Mud Hen: {home}", $"1 Second: {home}", $"2 Third: {home}", $"3: {empty}", $"4: {empty}"];
        Assert.Equal(places[0], Read());
        // The left arrow raises the index: 1, 2, 3, 4 and round to 0. The right arrow then goes 4,
        // 3, 2, which leaves the third truck selected for the check after the restart.
        Assert.Equal([.. places[1..], places[0]], Enumerable.Range(0, 5).Select(_ => Press("leftButton")));
        Assert.Equal([places[4], places[3], places[2]], Enumerable.Range(0, 3).Select(_ => Press("rightButton")));
        CheckFigures();
        RestartInGarage();
        // The test itself calls no save after the arrows, so the chosen bay must have been kept
        // without one.
        Assert.Equal(places[2], Read());

        // Takes the bay from what is seen, not from the selected index: it is the vehicle spawn
        // nearest to the camera. The card is read only if a truck is selected, as an empty bay may
        // have none, and SingleOrDefault throws if two cards are there at once.
        static string Read()
        {
            var hub = Screen<MainMenuUI>();
            var card = SceneObject.FindAll<TruckStatsPopupUI>().SingleOrDefault();
            Vector3 eye = Eye;
            Placement[] spawns = Screen<FOZ.Garage>().VehicleSpawns;
            int place = Array.IndexOf(spawns, spawns.MinBy(spawn => Vector3.Distance(spawn.Position, eye)));
            string name = Player.Trucks.Selected is null ? "" : " " + card!.TruckNameText.Text;
            (string Name, ButtonExtended Button)[] buttons =
            [
                ("SingleEvent", hub.SingleEventButton),
                ("Career", hub.CareerButton),
                ("Upgrades", hub.UpgradesButton),
                ("Gallery", hub.GalleryButton),
                ("BuyTruck", hub.BuyTruckButton),
            ];
            return $"{place}{name}: "
                + string.Join(
                    ' ',
                    buttons.Where(static each => each.Button.IsReachable).Select(static each => each.Name)
                );
        }

        string Press(string arrow)
        {
            // The wait lets the camera arrive. Read too early, the nearest spawn could still be
            // that of the bay just left.
            Play("choose " + arrow, "wait 2");
            return Read();
        }
    }

    [Fact]
    public void TheGarageCameraFollowsSticksMouseAndTouch()
    {
        StartInHub();
        Play("wait 1", "pad plug");
        // The two are evaluated in order, so `first` is the view before the stick moves and
        // `higher` the one after.
        Vector3 first = View(),
            higher = After("pad axis righty -1", "wait 0.2", "pad axis righty 0");
        Assert.True(higher.Y > first.Y + 10f, "A stick that is pushed up lifts the camera.");
        Vector3 side = After("pad axis rightx 1", "wait 0.2", "pad axis rightx 0");
        Assert.True(side.X < higher.X - 10f);
        Assert.True(
            After("mouse move 640 360", "mouse scroll 3").Z < side.Z - 1f,
            "The wheel brings the truck nearer."
        );
        // Three notches back must undo three notches forth, to within 0.1 metres.
        Assert.Equal(side.Z, After("mouse scroll -3").Z, 0.1f);
        Assert.True(
            After("mouse down left", "wait 0.1", "mouse move 700 360", "wait 0.1", "mouse up left").X > side.X + 5f
        );

        // Read anew, because the mouse drag has turned the camera and the touch is measured from
        // where it stands now.
        side = View();
        Vector3 turned = After(
            "touch down 1 640 360",
            "wait 0.1",
            "touch move 1 700 360",
            "wait 0.1",
            "touch up 1 700 360"
        );
        Assert.True(turned.X > side.X + 5f);
        // The fingers go from 80 to 200 pixels apart, while their middle stays at 640. So the
        // distance must shrink, but the angle round the truck may change by no more than a degree.
        Vector3 near = After(
            "touch down 1 600 360",
            "touch down 2 680 360",
            "wait 0.1",
            "touch move 1 540 360",
            "touch move 2 740 360",
            "wait 0.1",
            "touch up 1 540 360",
            "touch up 2 740 360"
        );
        Assert.True(near.Z < turned.Z - 0.5f, "Two fingers that spread bring the truck nearer.");
        Assert.Equal(turned.X, near.X, 1f);
        // A touch that begins on a button must not turn the camera, even if the finger then slides
        // off across the screen.
        Vector2 button = Screen<MainMenuUI>().GalleryButton.Rect.GetScreenCentre();
        Vector3 same = After(
            $"touch down 1 {button.X:0} {button.Y:0}",
            "wait 0.1",
            "touch move 1 700 360",
            "wait 0.1",
            "touch up 1 760 360"
        );
        Assert.Equal(near.X, same.X, 0.1f);

        Vector3 After(params string[] events)
        {
            // The added wait lets the camera come to rest, so that two views can be compared.
            Play([.. events, "wait 1.5"]);
            return View();
        }

        // The camera's place: degrees round the truck and above it, and metres from it.
        static Vector3 View()
        {
            // With the camera at (0, 3, 4) from the truck's anchor, the result is 0 degrees round,
            // asin(3 / 5) or about 37 degrees above, and 5 metres away. The first angle jumps
            // between 180 and -180, so plain comparisons hold only for turns that don't cross that
            // point.
            Vector3 way = Eye - SceneObject.FindFirst<VehicleTruck>()!.DecalAnchor.Position;
            return new Vector3(
                float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)),
                float.RadiansToDegrees(MathF.Asin(way.Y / way.Length())),
                way.Length()
            );
        }
    }

    /// <summary>
    /// The pauses are short, so that "back" comes while the camera is still flying to the wall.
    /// </summary>
    [Theory]
    [InlineData("CareerButton", "wait 0.1")]
    [InlineData("GalleryButton", "wait 0.3")]
    public void WhoTurnsBackOnTheWayToAWallFliesBackFromThere(string button, string pause)
    {
        StartInHub();
        Play("wait 2", "use keys");
        Vector3 home = Eye;
        Play("choose " + button, pause);
        // How far the camera has come when it is called back. If it first went on to the wall,
        // Farthest would exceed this by more than the margin allows.
        float way = Vector3.Distance(home, Eye);
        var flight = new SceneObject("Flight").AddComponent<Flight>();
        // Set before Play lets frames pass, as Farthest is measured from Home in each of them.
        flight.Home = home;
        Play("back", "wait phase GarageEntry", "wait 1");
        // The lower bound proves that the camera moved at all, the upper one that it did not jump
        // home in one frame.
        Assert.InRange(flight.LongestStep, 0.1f, 3f);
        Assert.InRange(flight.Farthest / way, 0.9f, 1.2f);
    }

    /// <summary>
    /// The way to each place from the hub, which of the lasting screens are there, and whether the camera can be
    /// turned.
    /// </summary>
    private const string Surroundings = """
        SingleEventButton: nothing
        SingleEventButton selectButton: nothing
        CareerButton: nothing
        CareerButton selectButton: nothing
        Options: nothing
        Leaderboards: camera
        Achievements: crates options wallet card camera
        MysteryBox: wallet
        UpgradesButton: wallet card camera
        UpgradesButton Parts: wallet card camera
        UpgradesButton Parts selectButton: wallet card camera
        UpgradesButton Panels: wallet card camera
        UpgradesButton Panels selectButton: wallet card camera
        UpgradesButton Paint: wallet camera
        UpgradesButton Paint selectButton: wallet
        UpgradesButton Decals: wallet camera
        UpgradesButton Decals addButton: wallet camera
        UpgradesButton Decals addButton decal_badges_star: wallet
        UpgradesButton Setup: wallet card camera
        UpgradesButton Tools: wallet
        UpgradesButton Repairs: wallet card camera
        UpgradesButton UpgradeGarage: wallet camera
        UpgradesButton BuyTruck: wallet card
        UpgradesButton SellTruck: nothing
        """;

    /// <summary>
    /// Each line of Surroundings is both script and expected result: the steps stand before the
    /// colon, the visible pieces after it. Every round begins and ends in the hub, so a place that
    /// fails to restore it is noticed before the next one is visited.
    /// </summary>
    [Fact]
    public void EachGarageScreenShowsItsPanelsAndRestoresTheHub()
    {
        StartInHub();
        Play("pad plug");
        const string atHome = "crates options wallet card camera";
        var passed = new Stack<string>();
        foreach (string line in Surroundings.Split('\n'))
        {
            string way = line.Split(": ")[0];
            Assert.Equal(atHome, Read());
            Play("use mouse");
            foreach (string step in way.Split(' '))
            {
                // The phase is noted before each step, so the stack holds the way back.
                // "UpgradesButton Parts" pushes the hub's phase and then that of the upgrades, and
                // going back meets them in reverse.
                passed.Push(Phase.GetActivePhase()!.GetType().Name);
                Play("choose " + step, "wait 1");
            }

            Assert.Equal(line, $"{way}: {Read()}");
            Play("use keys");
            while (passed.Count > 0)
                Play("wait 0.5", "back", "wait phase " + passed.Pop()); // the way back is the way there
            Play("wait 1");
            string first = way.Split(' ')[0];
            // Only ways that begin with one of the hub's large buttons must give the focus back.
            // Options, Leaderboards, Achievements and MysteryBox are left out by their names.
            if (first.EndsWith("Button", StringComparison.Ordinal))
                Assert.True(ShownScreens.FindControl(first)!.IsSelected, first);
        }

        Assert.Equal(atHome, Read());

        string Read()
        {
            var icons = Screen<TopBarIconMenuUI>();
            var wallet = Screen<WalletUI>();
            var card = Screen<TruckStatsPopupUI>();
            (string Name, Component Piece)[] pieces =
            [
                ("crates", icons.MysteryBox),
                ("options", icons.Options),
                ("wallet", wallet.CashAmount),
                ("card", card.TruckNameText),
            ];
            IEnumerable<string> shown = pieces
                .Where(static each => IsShown(each.Piece))
                .Select(static each => each.Name);
            // CanTurn runs before Join walks through `shown`, which is evaluated lazily, so the
            // pieces are judged after the stick has been pushed. "nothing" appears only if there
            // is neither a piece nor a camera that turns.
            return string.Join(' ', shown.Concat(CanTurn() ? ["camera"] : []).DefaultIfEmpty("nothing"));
        }

        // Tries it out instead of asking a flag, so each call in a place where the camera is free
        // leaves it turned a little.
        bool CanTurn()
        {
            Vector3 before = Eye;
            Play("pad axis rightx 1", "wait 0.2", "pad axis rightx 0");
            return Vector3.Distance(before, Eye) > 0.1f;
        }

        // Both conditions are needed: a piece can be active in the tree while its canvas is
        // switched off. A piece without a canvas counts as hidden.
        static bool IsShown(Component piece) =>
            piece.SceneObject.ActiveInTree && piece.GetComponentInParents<Canvas>() is { ActiveAndEnabled: true };
    }

    /// <summary>
    /// The first visit, without photos, shows the hints. Then two photos are taken and hung
    /// crosswise: the first in the list goes to frame index 1, the second to index 0.
    /// </summary>
    [Fact]
    public void TheGalleryShowsNewPhotosFirstAndHangsThemAsChosen()
    {
        StartInHub();
        Play(
            "choose GalleryButton",
            "wait text Take some with F10",
            "use pad",
            "pad press dpad_up",
            "wait text Press the right stick",
            "choose continueButton",
            "wait phase GarageEntry",
            "use mouse"
        );
        for (int photo = 0; photo < 2; photo++)
            Play("choose ScreenshotButton", "wait 1");
        Play(
            "use pad",
            "choose GalleryButton",
            "wait phase Gallery",
            "wait 1",
            "submit",
            "wait 0.5",
            "choose frameButtons[1]",
            "wait 0.5"
        );
        Play("focus Photo", "right", "submit", "wait 0.5", "choose frameButtons[0]");
        Play("wait 5"); // by then, the player's first achievement is no longer announced
        ScreenReader.Expect(
            """
            Photos
            Room for 20 photos. Those you took stay longest, those on the wall for good
            [Star] | [Star]
            In frame 1 | Hang in frame 2 | Hang in frame 3 | Share
            [action2] | Back | [action1] | Select
            """
        );
        Play("back", "wait phase GarageEntry");
        string[] taken = [.. Context.Current.Get<Screenshots>().Select(static photo => photo.Name)];
        // The list runs against the order of Screenshots, so its first photo is taken[1]. The
        // third frame is empty and adds an empty name, hence the comma at the end.
        Assert.Equal($"{taken[0]}, {taken[1]}, ", OnTheWall());
        RestartInGarage();
        Assert.Equal($"{taken[0]}, {taken[1]}, ", OnTheWall());

        static string OnTheWall() =>
            string.Join(
                ", ",
                Screen<PhotoFrameCollectionEntity>().frames.Select(static frame => frame.ScreenshotData?.Name)
            );
    }

    [Fact]
    public void PausedMusicCanBeResumedAndPlaysAgainInPractice()
    {
        StartInHub();
        var audio = Context.Current.Get<IAudio>();
        // Starts a track, so that there is music to pause.
        Do(audio.PlayNextTrack);
        Play("choose PausePlayButton");
        Vector2 title = SceneObject.FindFirst<TrackSelectorPopupUI>()!.TrackText.Rect.GetScreenCentre();
        // The button toggles, so the last press resumes only if neither the click on the title nor
        // the six seconds have already done so.
        Play($"mouse move {title.X:0} {title.Y:0}", "mouse click left", "wait 6", "choose PausePlayButton");
        Assert.True(audio.isPlaying);

        Play(
            "choose PausePlayButton",
            "choose SingleEventButton",
            "choose selectButton",
            "choose practiceIcon",
            "wait 1",
            "choose selectButton",
            "patience 300",
            "wait phase Practice"
        );
        // Paused again in the hub, the music must play in practice without a further press of the
        // button.
        Assert.True(audio.isPlaying);
    }

    [Fact]
    public void AWarningAppearsOnlyIfAHungPhotoCannotBeSaved()
    {
        StartInHub();
        Play("choose ScreenshotButton", "wait 5");
        // Slow writing alone is no failure. A warning here would stand in the way of the steps
        // back to the hub.
        using (new SlowFile())
            Play(
                "choose GalleryButton",
                "choose frameButtons[1]",
                "wait 5",
                "choose backButton",
                "wait phase GarageEntry"
            );
        // Writes what is still pending while the folder exists, so that the first photo's change
        // is not caught up in the failure staged next.
        DeferredFile.TryWriteAll();
        Directory.Delete(Folders.Settings, recursive: true);
        // A plain file now bears the folder's name, so nothing can be created beneath it and
        // saving must fail.
        File.WriteAllText(Folders.Settings, "in the way");
        Play(
            "choose GalleryButton",
            "choose frameButtons[0]",
            "wait text only until you leave",
            "choose continueButton",
            "choose backButton"
        );
        // Leaves the gallery while writing is still held up, so that the failure comes to light
        // only in the hub.
        using (new SlowFile())
            Play("choose GalleryButton", "choose frameButtons[1]", "choose backButton", "wait phase GarageEntry");
        Play("wait text only until you leave", "choose GalleryButton"); // by then it must be in nobody's way
    }

    /// <summary>How far the camera has gone, from one frame to the next and from its home, in metres.</summary>
    private sealed class Flight : Component
    {
        /// <summary>
        /// Null until the first frame, which therefore counts as a step of 0 instead of a leap from
        /// the origin.
        /// </summary>
        private Vector3? last;

        public Vector3 Home { get; set; }
        public float LongestStep { get; private set; }
        public float Farthest { get; private set; }

        /// <summary>
        /// Both figures only ever grow. A camera that goes from home to 1 metre, on to 3 and back
        /// to 2 leaves a longest step of 2 and a farthest point of 3.
        /// </summary>
        protected override void OnFrame()
        {
            Vector3 eye = Eye;
            LongestStep = MathF.Max(LongestStep, Vector3.Distance(eye, last ?? eye));
            Farthest = MathF.Max(Farthest, Vector3.Distance(eye, Home));
            last = eye;
        }
    }
}
