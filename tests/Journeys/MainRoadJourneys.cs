/*
 * Plays the main road through the game by scripted presses and checks the outcome in the player's
 * data. The tests about saving play up to a known phase, keep the text from Belongings, restart,
 * and compare it with the text read afterwards. DriveFreestyle carries a whole event from the
 * garage menu back to the garage, and VisitYard repeats one round trip and measures what is left
 * in memory. Both count on the garage menu being in front when they are called.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Start, buy a truck, drive an event, get paid, find it saved.</summary>
public sealed class MainRoadJourneys : GarageJourney
{
    /// <summary>
    /// The arguments are script text, so a newline within one makes several steps. With the pad,
    /// the name field has to be chosen and submitted first, whereas the mouse case types straight
    /// away.
    /// </summary>
    [Theory]
    [InlineData("mouse", "text Mud Hen", "key down W", "key up W")]
    [InlineData(
        "pad",
        "choose inputField\nwait 1\nsubmit\npad press start",
        "pad axis right_trigger 1",
        "pad axis right_trigger 0"
    )]
    public void ANewPlayerEarnsAPrizeAndKeepsIt(string device, string typing, string throttle, string release)
    {
        StartInYard();
        Play(
            "use " + device,
            "choose BuyButton",
            "wait control doneButton",
            typing,
            "choose doneButton",
            "wait phase GarageEntry"
        );
        // Taken after the purchase, so that the price of the truck does not hide what the event
        // pays.
        long cash = Player.Cash;
        float wear = Player.Trucks.Selected!.GetOverallWear();

        DriveFreestyle(throttle, release);

        Assert.True(Player.Cash > cash, "The run has paid nothing.");
        Assert.True(Player.Trucks.Selected!.GetOverallWear() > wear, "The run has worn nothing.");
        Assert.InRange(Player.Statistics.TotalDistanceTravelled, 50f, float.MaxValue);
        string before = Belongings();
        Restart();
        Play("wait phase GarageEntry");
        Assert.Equal((before, 1), (Belongings(), Player.Statistics.TotalPlaySessions)); // a session begins where the game does
    }

    [Fact]
    public void ATruckFromTheOldestSavesDrivesToo()
    {
        StartInHub();
        string before = Belongings();
        var storage = Context.Current.Get<IStorage>();
        // The old save is made out of the present storage, in the lowest of the known versions.
        // That is why the same belongings are expected once the game has loaded it.
        storage.Restore(OldSaves.From(storage, OldSaves.Versions.Min()).Backup());
        storage.Save();
        Saves.Close(); // or leaving would save over them

        Restart();
        Play("wait phase GarageEntry");
        Assert.Equal(before, Belongings());
        DriveFreestyle("key down W", "key up W");
        Assert.InRange(Player.Statistics.TotalDistanceTravelled, 50f, float.MaxValue);
    }

    [Fact]
    public void BoughtAndSoldTrucksAreSavedAcrossARestart()
    {
        StartInHub();
        GiveCash(500_000);
        Play("choose leftButton", "choose BuyTruckButton", "wait control BuyButton");
        BuyShownTruck("Second");
        CheckFigures();
        // Summed before the sale: the sold truck leaves the list, but the total of cash spent must
        // still contain its price.
        int paid = Player.Trucks.Sum(static truck => truck.Price);
        Play("choose rightButton", "choose UpgradesButton", "choose SellTruck", "wait control SellButton", "wait 1");
        // The expected cash is worked out from the price on the screen, so the sale has to pay
        // what it shows.
        long expected = Player.Cash + Shown(Screen<SellTruckMenuUI>().Price);
        Play("choose SellButton", "choose SellTruckConfirmationDialogUI.sellButton", "wait phase GarageEntry");

        Assert.Equal((expected, "Second"), (Player.Cash, Assert.Single(Player.Trucks).TruckName));
        CheckFigures();
        string before = Belongings();
        RestartInGarage();
        Assert.Equal(before, Belongings());
        Assert.Equal(
            (2, 1, paid),
            (Player.Statistics.TrucksPurchased, Player.Statistics.TrucksSold, Player.Statistics.TotalCashSpent)
        );
    }

    [Theory]
    [InlineData("CareerButton", "EventTypeCareer")]
    [InlineData("UpgradesButton", "UpgradesCategorySelection")]
    [InlineData("GalleryButton", "Gallery")]
    public void TheHubRemembersTheFocusedButton(string button, string phase)
    {
        StartInHub();
        // The closing submit names no button. It reaches the phase a second time only if the focus
        // has come back to the button that was chosen before.
        Play(
            "use pad",
            "choose " + button,
            "wait phase " + phase,
            "wait 2",
            "back",
            "wait phase GarageEntry",
            "wait 2",
            "submit",
            "wait phase " + phase
        );
    }

    [Fact]
    public void VisitingTheYardLeaksNothing()
    {
        // Five rounds of ten visits give four differences, and the smallest is held against this
        // limit. Growth of 5,000,000, 20,000, 0 and 10,000 bytes passes with 0, while 150,000
        // bytes in each round fails.
        const long mostBytesForTenVisits = 100_000;
        StartInHub();
        Play("choose leftButton", "wait 15"); // until the first achievements have been announced
        (int Objects, long Bytes)[] counts = [.. Enumerable.Range(0, 5).Select(_ => VisitYard(times: 10))];
        Assert.Equal(counts[0].Objects, counts[^1].Objects);

        // What is loaded once, such as the next song, makes a step. A leak grows all the time.
        Assert.InRange(
            counts.Zip(counts[1..], (earlier, later) => later.Bytes - earlier.Bytes).Min(),
            long.MinValue,
            mostBytesForTenVisits
        );
    }

    /// <summary>
    /// Measures after the visits and a pause of three seconds. Inactive objects are counted too, so
    /// a hidden leftover shows up, and the forced collection keeps mere garbage out of the byte
    /// count.
    /// </summary>
    private (int Objects, long Bytes) VisitYard(int times)
    {
        for (int visit = 0; visit < times; visit++)
            Play("choose BuyTruckButton", "wait control BuyButton", "back", "wait phase GarageEntry");
        Play("wait 3");
        return (
            SceneObject.FindAll<Placement>(includeInactive: true).Length,
            GC.GetTotalMemory(forceFullCollection: true)
        );
    }

    /// <summary>
    /// Holds the throttle from the start of the run until the leaderboard appears, so the arguments
    /// must be a matching pair of press and release. The raised patience covers the run, which
    /// passes within a single wait.
    /// </summary>
    private void DriveFreestyle(string throttle, string release)
    {
        Play(
            "patience 200",
            "choose SingleEventButton",
            "choose selectButton",
            "wait screen GameModesUI",
            "choose selectButton",
            "wait phase FreestyleStandings",
            "choose next",
            "wait phase Freestyle",
            throttle,
            "wait phase FreestyleLeaderboard",
            release,
            "choose next",
            "wait phase EndPhotoScreen",
            "wait 1"
        );
        for (int press = 0; press < 2; press++) // the second adds nothing
            Play("choose uploadButton", "wait text saved here", "choose noButton", "wait 1");
        // Compared after both rounds of saving: with three previews showing there must be three
        // screenshots, not six.
        Assert.Equal(
            Screen<EventEndPhotoScreenUI>().previews.Count(static photo => photo.SceneObject.Active),
            Context.Current.Get<Screenshots>().Count
        );
        Play("choose continueButton");

        // With luck the truck wins, which opens the next venue.
        WaitUntil(() => Phase.GetActivePhase() is UnlockScreen || GameModeMachine.Mode is GameModeGarage);
        // The unlock screen comes up on some runs only. Without this press the wait for the garage
        // below would fail on those.
        if (Phase.GetActivePhase() is UnlockScreen)
            Play("choose nextButton");
        Play("wait mode GameModeGarage", "wait 2");
    }
}
