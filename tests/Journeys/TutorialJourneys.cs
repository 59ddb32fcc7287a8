using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Steps = FOZ.Phases.Tutorial;

namespace FOZ.UnitTests.Journeys;

public sealed class TutorialJourneys : GarageJourney
{
    [Theory]
    [InlineData("mouse")]
    [InlineData("touch")]
    [InlineData("keys")]
    [InlineData("pad")]
    public void ANewPlayerIsLedFromTheChequeToTheGarage(string device)
    {
        foreach (string step in Walk(device))
            if (step == nameof(Phases.FreestyleStandings) && device == "keys") Player.Cash = 0; // no run is so bad that it is a dead end

        Play("wait mode GameModeGarage", "wait phase GarageEntry");
        Restart();
        Truck truck = Assert.Single(Player.Trucks);
        Assert.Equal((Info.ByType<RadiatorInfo>().ElementAt(1), 0f, 1), (truck.Radiator!.Info, truck.GetOverallWear(), truck.DecalData!.Count()));
        Assert.Equal(1, Player.Statistics.CratesOpened);
        var services = Context.Current.Get<NativePlatform>().Services;
        Assert.Equal(["the_journey_begins", "training_wheels"],
            Info.ByType<AchievementInfo>().Select(static info => info.AchievementCode).Where(code => services.GetProgress(code) >= 1f));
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
        _ = Walk("mouse").First(step.Equals);
        string before = Belongings();
        Play("key press Tab", "wait control noButton", "back", "wait 0.5", "key press Tab", "choose yesButton", "wait mode GameModeGarage", "wait 1");
        Assert.False(Player.TutorialInProgress);
        Assert.Equal(before, Belongings());
    }

    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    public void WhoHammersThroughTheNotesHasBoughtNoTruckYet(string device)
    {
        _ = Walk(device).First(nameof(Steps.BarnFind).Equals);
        string press = device == "pad" ? "pad press south" : "key press Return";
        for (int i = 0; i < 60; i++) Play(press, "wait 0.15");
        Assert.Equal(20_000, Player.Cash);
        Play("wait 0.5", press, "wait control doneButton");
    }

    [Theory]
    [InlineData(nameof(Steps.EntryMysteryBox), 0)]
    [InlineData(nameof(Steps.MysteryBox), 2)] // boxes
    [InlineData(nameof(Steps.Decals), 0)]
    public void WhoeverIsThrownOutAtTheCrateFindsItOrItsPrize(string step, int boxes)
    {
        _ = Walk("keys").First(step.Equals);
        for (int box = 1; box <= boxes; box++) Play($"choose Box {box}");
        KillAndRestart();
        int opened = step == nameof(Steps.Decals) ? 1 : 0;
        Assert.Equal((opened, opened, 1 - opened), (Player.Statistics.CratesOpened, Player.OwnedDecals.Count, Player.TotalMysteryBoxes));
        if (opened == 1) return;

        Play("choose MysteryBox", "choose openButton");
        OpenBoxesUntilWon();
        KillAndRestart();
        Assert.Equal((1, 0), (Player.Statistics.CratesOpened, Player.TotalMysteryBoxes));
    }

    [Fact]
    public void WhoLeavesAfterTheChequeComesBackToTheYardWithIt()
    {
        _ = Walk("keys").First(nameof(Steps.BarnFind).Equals);
        Play("back", "wait text Leave the game", "wait 0.5", "back", "wait control continueButton");
        Quit();
        Start();
        Play("start tutorial", "wait phase TruckPurchaseYard");
        Assert.Equal(20_000, Player.Cash);
    }

    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    public void TheBackKeyDoesNotAnswerTheFirstQuestion(string device)
    {
        Start();
        Play("start tutorial", "use " + device, "wait control noButton", "wait 1", "back", "wait 1");
        Assert.False(Player.StartedTutorial);
        Play("choose noButton", "wait phase TruckPurchaseYard");
    }

    [Fact]
    public void ThereIsOneChequeHoweverOftenTheTutorialBegins()
    {
        _ = Walk("keys").First(nameof(Steps.EntryBarnFind).Equals);
        GameModeMachine.Load(new GameModeGarageTutorial(isFirstBoot: false));
        Play("wait phase SkipTutorial", "choose yesButton", "wait phase AquireCheque", Read(2), "wait phase EntryBarnFind");
        Assert.Equal(GameModeGarageTutorial.INITIAL_CASH, Player.Cash);
    }

    private static string Read(int notes) => string.Join('\n', Enumerable.Repeat("choose continueButton\nwait 0.05", notes));

    /// <summary>Plays the tutorial, and stops at the beginning of each step to tell its name.</summary>
    private IEnumerable<string> Walk(string device)
    {
        string typing = device == "pad" ? "choose inputField\nwait 1\nsubmit\npad press start\nchoose doneButton" : "text Mud Hen\nkey press Return";
        string pause = device == "pad" ? "pad press start" : "key press Escape";
        string back = device is "pad" or "keys" ? "wait 1.5\nback" : "choose backButton";
        (string Step, string[] Script)[] steps =
        [
            ("SkipTutorial", ["choose yesButton"]),
            ("AquireCheque", [Read(2)]),
            ("EntryBarnFind", ["choose BuyTruckButton"]),
            ("BarnFind", [Read(3), "choose BuyButton", "wait control doneButton", typing]),
            ("EntryRace", ["choose SingleEventButton"]),
            ("SingleEventSelection", [Read(2), "choose selectButton", Read(4), "wait 1", "choose selectButton"]),
            ("FreestyleStandings", ["choose next", "wait phase Freestyle", "wait 1", pause, "choose endRun", "choose yesButton"]),
            ("FreestyleLeaderboard", ["choose next"]),
            ("Repairs", [Read(3), "choose repairButton"]),
            ("UpgradeCategoryParts", [Read(6), "choose Parts"]),
            ("EngineCategoryRadiator", ["choose selectButton"]),
            ("RaditatorSelect", [Read(3), "choose buyButton", back]),
            ("EngineCategoryBack", [back]),
            ("UpgradeCategoryMysteryBox", [back]),
            ("EntryMysteryBox", ["choose MysteryBox"]),
            ("MysteryBoxInfo", ["choose openButton"]),
            ("MysteryBox", ["choose actionButton"]),
            ("Decals", [Read(8), "wait 0.5", "choose buyButton"]),
            ("EntryEnd", [Read(1)]),
        ];

        Start();
        Play("start tutorial", "use " + device);
        foreach (var (step, script) in steps)
        {
            Play("wait phase " + step);
            yield return step;
            for (int box = 1; step == "MysteryBox" && Player.Statistics.CratesOpened == 0; box++) Play($"choose Box {box}");
            Play(script);
        }
    }
}
