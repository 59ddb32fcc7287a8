/*
 * Plays the tutorial with different input devices and checks its notes, the player's belongings
 * and the achievements. Walk holds the script of each step. It is a lazy iterator: it waits for a
 * step's phase, hands out the name, and plays the script only when the next name is asked for. A
 * test can therefore stop at a step by taking the first match and go on by itself with skipping,
 * quitting or a crash. NoteReader stays in the scene during a full walk and turns what is on the
 * screen into lines, which are compared with Notes.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Steps = FOZ.Phases.Tutorial;

namespace FOZ.UnitTests;

public sealed class TutorialJourneys : GarageJourney
{
    /// <summary>The beginning of each note, its place, the text of its button, and what is framed meanwhile.</summary>
    private const string Notes = """
        Welcome to Homestead! (middle, Next) []
        The whole valley (middle, Next) []
        An empty garage (middle) [Buy truck]
        They're old and (bottom left, Next) []
        In a moment, (bottom left, Next) []
        Then buy your (bottom left, Next) []
        [Buy, Left, Right]
        [Done]
        It's all yours. (bottom left) [Single event]
        Every venue keeps (bottom right, Next) [Scores]
        Win an event (bottom left, Next) [Left, Right]
        Everybody starts at (bottom left) [Select]
        Freestyle: jump, smash (bottom left, Next) [Freestyle]
        Drag race: two (bottom left, Next) [Drag]
        Quarter mile: flat (bottom left, Next) [QuarterMile]
        Mud bogging: keep (bottom left, Next) [MudBogging]
        Let's begin with (bottom left) [Select Freestyle]
        What a show! (bottom left, OK) []
        Worn parts cost (bottom left, Next) []
        This repair comes (bottom left, OK) [Price, Repair]
        Choose Repair, and (bottom left) [Repair]
        This is the (top right, OK) []
        The yard gets (top right, Next) [BuyTruck, UpgradeGarage]
        Parts give you (top right, Next) [Parts, Panels]
        Paint and decals (top right, Next) [Decals, Paint]
        You already know (top right, Next) [Repairs, Tools]
        Setup is free: (top right, Next) [Setup, SellTruck]
        That's the tour. (top right) [Parts]
        A cooler engine (right) [Select Radiator]
        This is the (right, Next) []
        Every part is (right, Next) []
        The best parts (right, Next) []
        This one is (right) [Buy]
        This one is (right) []
        [menu_back]
        A crate has (bottom left) [Crates]
        [mysterybox_airfreight, Open]
        [Use]
        Let's put your (top right, Next) [decal_tool_rotate]
        This one makes (top right, Next) [decal_tool_scale]
        This one moves (top right, Next) [decal_tool_move]
        Give it any (top right, Next) [decal_tool_colour]
        Go around the (top right, Next) [decal_tool_camera]
        Both sides puts (top right, Next) [decal_tool_mirror]
        Flip makes it (top right, Next) [decal_tool_flip]
        Your turn! The (top right, Next) [Buy]
        That's all you (top, OK) []
        """;

    [Theory]
    [InlineData("mouse")]
    [InlineData("touch")]
    [InlineData("keys")]
    [InlineData("pad")]
    public void ANewPlayerIsLedFromTheChequeToTheGarage(string device)
    {
        var notes = new List<string>();
        foreach (string step in Walk(device))
        {
            // Walk rests before the script of this step, so the reader is in place before the
            // answer that brings up the first note.
            if (step == nameof(Steps.SkipTutorial))
                NoteReader.Begin(notes);
            if (step == nameof(Steps.EntryRace))
                Assert.Equal("Seven Foot Tyres", Context.Current.Get<IAudio>().GetCurrentTrackName());
            // Walk has not yet played the run, so the player enters it with nothing and the prize
            // alone must pay for the rest of the tutorial.
            if (step == nameof(Phases.FreestyleStandings) && device == "keys")
                Player.Cash = 0; // no run is so bad that it is a dead end
        }

        Play("wait mode GameModeGarage", "wait phase GarageEntry");
        // Compares all lines in order, so a missing, additional or displaced note fails. A change
        // to a note's first three words, its place, its button or its frames has to be made in
        // Notes as well.
        Assert.Equal(Notes.Split('\n'), notes);
        Restart();
        Truck truck = Assert.Single(Player.Trucks);
        // ElementAt counts from zero: the truck must have the second radiator, no wear and one
        // decal.
        Assert.Equal(
            (Info.ByType<RadiatorInfo>().ElementAt(1), 0f, 1),
            (truck.Radiator!.Info, truck.GetOverallWear(), truck.DecalData!.Count())
        );
        Assert.Equal(new Vector2(0.33f, 0.54f), truck.DecalData!.Single().ProjectorMoveOffset); // on the door, where the player left it
        Assert.Equal((1, 1), (Player.Statistics.TrucksPurchased, Player.Statistics.CratesOpened));
        Assert.Equal(["the_journey_begins", "training_wheels"], Won());
    }

    [Theory]
    [InlineData(nameof(Steps.EntryBarnFind))]
    [InlineData(nameof(Steps.BarnFind))]
    [InlineData(nameof(Steps.EntryRace))]
    [InlineData(nameof(Steps.RaditatorSelect))]
    [InlineData(nameof(Steps.MysteryBox))]
    [InlineData(nameof(Steps.Decals))]
    public void SkippingKeepsWhatThePlayerHas(string step)
    {
        // First stops the iterator at the matching name, so the script of that step is not played
        // and the test acts from its beginning.
        _ = Walk("mouse").First(step.Equals);
        string before = Belongings();
        // The first question is answered with back, which must leave the tutorial running, or the
        // second Tab would bring up no question to say yes to.
        Play(
            "key press Tab",
            "wait control noButton",
            "back",
            "wait 0.5",
            "key press Tab",
            "choose yesButton",
            "wait mode GameModeGarage",
            "wait 1",
            "wait text Seasoned Driver"
        );
        Assert.False(Player.TutorialInProgress);
        Assert.Equal(before, Belongings());
        // At the first two steps in the list no truck has been bought yet, so skipping earns its
        // own achievement alone. From EntryRace on, the one for the purchase is there already.
        Assert.Equal(Player.Trucks.Count == 0 ? ["seasoned_driver"] : ["the_journey_begins", "seasoned_driver"], Won());
    }

    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    public void RapidPressesThroughTheNotesDoNotBuyATruck(string device)
    {
        _ = Walk(device).First(nameof(Steps.BarnFind).Equals);
        string press = device == "pad" ? "pad press south" : "key press Return";
        // Sixty presses at 0.15 seconds go on for about nine seconds, much longer than the three
        // notes of this step need. The surplus falls on the yard, where the same key buys.
        for (int i = 0; i < 60; i++)
            Play(press, "wait 0.15");
        Assert.Equal(20_000, Player.Cash);
        // After a rest the same press must buy, which doneButton shows. Otherwise the test would
        // also pass if the key did nothing at all.
        Play("wait 0.5", press, "wait control doneButton");
    }

    [Theory]
    [InlineData(nameof(Steps.EntryMysteryBox), 0)]
    [InlineData(nameof(Steps.MysteryBox), 2)] // boxes
    [InlineData(nameof(Steps.Decals), 0)]
    public void ACrashDuringTheTutorialCrateKeepsItOrItsPrize(string step, int boxes)
    {
        _ = Walk("keys").First(step.Equals);
        // Opens two boxes and stops before the crate counts as opened, so the crash falls in the
        // middle of the game.
        for (int box = 1; box <= boxes; box++)
            Play($"choose Box {box}");
        // There is no orderly end here: what had not been saved by this moment is lost.
        KillAndRestart();
        int opened = step == nameof(Steps.Decals) ? 1 : 0;
        // At Decals this is (1, 1, 0): crate opened, decal owned, none left. At the other two
        // steps it is (0, 0, 1): the crate is still there and has given nothing.
        Assert.Equal(
            (opened, opened, 1 - opened),
            (Player.Statistics.CratesOpened, Player.OwnedDecals.Count, Player.TotalMysteryBoxes)
        );
        if (opened == 1)
            return;

        // A crate that was kept must also open outside the tutorial, and a crash after the win
        // must not bring it back.
        Play("choose MysteryBox", "choose openButton");
        OpenBoxesUntilWon();
        KillAndRestart();
        Assert.Equal((1, 0), (Player.Statistics.CratesOpened, Player.TotalMysteryBoxes));
    }

    [Fact]
    public void QuittingAfterTheChequeResumesInTheYardWithTheCash()
    {
        _ = Walk("keys").First(nameof(Steps.BarnFind).Equals);
        // The first back asks about leaving and the second takes the question away again, so the
        // note with its continueButton must return.
        Play("back", "wait text Leave the game", "wait 0.5", "back", "wait control continueButton");
        Quit();
        Start();
        Play("start tutorial", "wait phase TruckPurchaseYard");
        // Resuming must neither lose the cheque nor pay it a second time.
        Assert.Equal(20_000, Player.Cash);
    }

    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    public void TheBackKeyDoesNotAnswerTheFirstQuestion(string device)
    {
        Start();
        Play("start tutorial", "use " + device, "wait control noButton", "wait 1", "back", "wait 1");
        // Back must not count as either answer. The script then finds noButton still waiting, and
        // "no" leads to the yard as well.
        Assert.False(Player.StartedTutorial);
        Play("choose noButton", "wait phase TruckPurchaseYard");
    }

    [Fact]
    public void TwoKeysPressedToGetPastTheFirstNoteDoNotLeaveTheGame()
    {
        Start();
        Play("start tutorial", "choose yesButton", "wait control continueButton", "wait 1");
        // Escape opens the question about leaving, and Return is then pressed by a player who
        // still means the note. The button it falls on must not be the one that quits.
        Play("key press Escape", "wait text Leave the game", "wait 1", "key press Return", "wait 1");
        Assert.False(EngineLoop.IsQuitting);
        Play("choose continueButton");
    }

    [Fact]
    public void ThereIsOneChequeHoweverOftenTheTutorialBegins()
    {
        _ = Walk("keys").First(nameof(Steps.EntryBarnFind).Equals);
        // The cheque has already been paid at this step. The tutorial is begun again and its two
        // cheque notes are read once more, yet the cash must stay at one cheque.
        GameModeMachine.Load(new GameModeGarageTutorial(isFirstBoot: false));
        Play(
            "wait phase SkipTutorial",
            "choose yesButton",
            "wait phase AquireCheque",
            Read(2),
            "wait phase EntryBarnFind"
        );
        Assert.Equal(GameModeGarageTutorial.INITIAL_CASH, Player.Cash);
    }

    /// <summary>
    /// A progress of 1 or more means that the achievement is won. The names come in the order of
    /// Progress, which the comparisons rely on.
    /// </summary>
    private static IEnumerable<string> Won() =>
        Progress.Where(static pair => pair.Value >= 1f).Select(static pair => pair.Key);

    /// <summary>
    /// Read(2) gives press, wait, press, wait: one press for each note, with 0.05 seconds for the
    /// next one to come.
    /// </summary>
    private static string Read(int notes) =>
        string.Join('\n', Enumerable.Repeat("choose continueButton\nwait 0.05", notes));

    /// <summary>Plays the tutorial, and stops at the beginning of each step to tell its name.</summary>
    private IEnumerable<string> Walk(string device)
    {
        // Names the truck. The keyboard types a name, while the pad opens the field and submits it
        // without typing.
        string typing =
            device == "pad"
                ? "choose inputField\nwait 1\nsubmit\npad press start\nchoose doneButton"
                : "text Mud Hen\nkey press Escape\nwait 0.5\nkey press Return";
        string pause = device == "pad" ? "pad press start" : "key press Escape";
        // Keys and pad go back by their own input after a pause; mouse and touch need the button
        // on the screen.
        string back = device is "pad" or "keys" ? "wait 1.5\nback" : "choose backButton";
        (string Step, string[] Script)[] steps =
        [
            ("SkipTutorial", ["choose yesButton"]),
            ("AquireCheque", [Read(2)]),
            ("EntryBarnFind", ["choose BuyTruckButton"]),
            ("BarnFind", [Read(3), "choose BuyButton", "wait control doneButton", typing]),
            ("EntryRace", ["choose SingleEventButton"]),
            ("SingleEventSelection", [Read(2), "choose selectButton", Read(4), "wait 1", "choose selectButton"]),
            (
                "FreestyleStandings",
                ["choose next", "wait phase Freestyle", "wait 1", pause, "choose endRun", "choose yesButton"]
            ),
            ("FreestyleLeaderboard", ["choose next"]),
            ("Repairs", [Read(3), "choose repairButton"]),
            ("UpgradeCategoryParts", [Read(6), "choose Parts"]),
            ("EngineCategoryRadiator", ["choose selectButton"]),
            ("RaditatorSelect", [Read(3), "choose buyButton", back]),
            ("EngineCategoryBack", [device == "keys" ? "wait 1.5\nsubmit" : back]),
            ("UpgradeCategoryMysteryBox", [device == "pad" ? "wait 1.5\nsubmit" : back]),
            ("EntryMysteryBox", ["choose MysteryBox"]),
            ("MysteryBoxInfo", ["choose openButton"]),
            ("MysteryBox", ["wait control actionButton", "wait 0.3", "choose actionButton"]),
            ("Decals", [Read(8), "wait 0.5", "choose buyButton"]),
            ("EntryEnd", [Read(1)]),
        ];

        // Nothing in this method runs when Walk is called, not even the start of the game; that
        // happens when the first name is asked for.
        Start();
        Play("start tutorial", "use " + device);
        foreach (var (step, script) in steps)
        {
            Play("wait phase " + step);
            // The caller's code runs here, between the arrival of the phase and the script of the
            // step.
            yield return step;
            // Opens Box 1, Box 2 and so on until the statistics count the crate, since the number
            // of boxes needed isn't fixed. For other steps the condition is false at once.
            for (int box = 1; step == "MysteryBox" && Player.Statistics.CratesOpened == 0; box++)
                Play($"choose Box {box}");
            Play(script);
        }
    }

    /// <summary>Writes down each note that stays for a moment, with the names of what is framed.</summary>
    private sealed class NoteReader : Component
    {
        private const int Frames = 2; // while one note makes way for the next, both may be there

        /// <summary>
        /// This is the caller's own list after Begin, so the test sees the lines as they are added.
        /// </summary>
        private List<string> notes = [];
        private string last = "";
        /// <summary>
        /// Counts the frames for which the line has stayed the same, with 0 for the frame in which
        /// it changed.
        /// </summary>
        private int since;

        public static void Begin(List<string> notes)
        {
            var reader = new SceneObject("Reader").AddComponent<NoteReader>();
            reader.notes = notes;
            // The walk leaves the garage for the freestyle event and comes back. A reader that
            // went away with the first scene would miss the later notes.
            SceneList.Keep(reader.SceneObject);
        }

        protected override void OnFrame()
        {
            // Notes under a switched-off canvas, or under none, are passed over, as the player
            // doesn't see them.
            var shown = SceneObject
                .FindAll<TutorialInfoDialogUI>()
                .Where(static note => note.GetComponentInParents<Canvas>() is { ActiveAndEnabled: true });
            string framed = string.Join(
                ", ",
                SceneObject.FindAll<ButtonPulseIndicator>().Select(static ping => NameOf(ping.Placement.Parent!))
            );
            // Without a note the line would begin with a space, which TrimStart removes: " [Done]"
            // becomes "[Done]", and an empty screen gives "[]".
            string line = $"{string.Join(" + ", shown.Select(Describe))} [{framed}]".TrimStart();
            since = line == last ? since + 1 : 0;
            last = line;
            // Equality, not "at least", writes a line once: since is 0, 1, 2 in its first three
            // frames, it is added in the third, and at 3 and above nothing happens. A line that
            // returns after another is written again.
            if (since == Frames && line != "[]")
                notes.Add(line);
        }

        private static string Describe(TutorialInfoDialogUI note)
        {
            Rect area = note.panel.GetScreenCoordinates();
            // Compares the gaps to two opposite edges. With 40 below and 600 above the note is at
            // the "bottom"; with 300 and 350 the difference is under 100 and the result is empty.
            string height = Nearer(area.Min.Y, Window.Height - area.Max.Y, "bottom", "top");
            string side = Nearer(area.Min.X, Window.Width - area.Max.X, "left", "right");
            // Two empty words mean the middle. If one is empty, Trim takes away the space, so a
            // note at the right edge gives "right".
            string place = height + side is "" ? "middle" : $"{height} {side}".Trim();
            // A note that waits for the player to do something has no visible button text, and
            // then the place stands alone in the brackets.
            string button = note.continueText is { Enabled: true, SceneObject.ActiveInTree: true } text
                ? ", " + text.Text
                : "";
            // Three words are enough to tell the notes apart, and the rest can be reworded without
            // touching Notes.
            return $"{string.Join(' ', note.messageText.Text.Split(' ').Take(3))} ({place}{button})";
        }

        // Small differences don't count: a note slides in.
        private static string Nearer(float low, float high, string one, string other) =>
            MathF.Abs(low - high) < 100f ? ""
            : low < high ? one
            : other;

        /// <summary>
        /// The order of the cases matters. A list is named by its current item, so it must be
        /// caught before the general case; a Select button is named with the text of the item it
        /// would choose, such as "Select Radiator", if its canvas has a list, and otherwise falls
        /// through to its plain name.
        /// </summary>
        private static string NameOf(Placement framed) =>
            framed.GetComponentInParents<Selectable>() switch
            {
                null => framed.Name,
                ScrollRectSnap list => list.GetCurrentItem()!.Name,
                { Name: "Select" } select
                    when select.GetComponentInParents<Canvas>()!.GetComponentInChildren<ScrollRectSnap>() is { } list =>
                    $"Select {list.GetCurrentItem()!.GetComponentInChildren<UiText>()!.Text}",
                var control => control.Name,
            };
    }
}
