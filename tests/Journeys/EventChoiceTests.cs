/*
 * Plays through the menus where a venue, an event type or a career is chosen, and checks what is
 * bought, refused and remembered. Each journey starts in the hub, sends named steps to the
 * interface with Play, and then compares the player's state. RestartInGarage comes before the
 * checks of what was saved, so that they see loaded data and not what was still in memory.
 */
using System.Linq;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class EventChoiceTests : GarageJourney
{
    private static CareerInfo FirstCareer => Info.ByType<CareerInfo>().First();

    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    public void ALockedVenueIsBoughtAndRemembered(string device)
    {
        StartInHub();
        // The pass for the last venue, which one step to the left of the first one reaches by
        // going round.
        LevelUnlockPassInfo pass = Info.ByType<LevelUnlockPassInfo>()
            .Single(info => info.GetLevelInfo().Equals(Info.ByType<LevelInfo>().Last()));
        // One short of the price, so the first attempt must be refused and leave the venue locked.
        Player.Cash = pass.BasePrice - 1;
        Play(
            "use " + device,
            "choose SingleEventButton",
            "wait control selectButton",
            "left",
            "choose unlockButton",
            "choose continueButton"
        );
        Assert.False(Player.IsLevelUnlocked(pass.GetLevelInfo()));

        // Now the cash is exactly the price, which is why nothing is left after the purchase.
        GiveCash(1);
        Play(
            "choose unlockButton",
            "choose yesButton",
            "choose selectButton",
            "wait screen GameModesUI",
            "right",
            "right",
            "back",
            "wait screen SinglePlayerEventSelectUI",
            "back",
            "wait phase GarageEntry"
        );
        // Two steps to the right from the first event type; the choice is kept although the player
        // then backs out.
        Assert.Equal(2, Player.LastEventTypeIndex);
        RestartInGarage();
        Assert.Equal(
            (0L, true, Info.ByType<LevelInfo>().Count() - 1),
            (Player.Cash, Player.IsLevelUnlocked(pass.GetLevelInfo()), Player.LastLevelIndex)
        );
    }

    /// <summary>
    /// One index lies before the start of the lists and one beyond their end.
    /// </summary>
    [Theory]
    [InlineData(-3)]
    [InlineData(99)]
    public void OutOfRangeSavedSelectionsDoNoHarm(int index)
    {
        StartInHub();
        Player.LastLevelIndex = Player.LastEventTypeIndex = Player.LastCareerIndex = index;
        Play(
            "choose SingleEventButton",
            "wait phase EventSelectSingle",
            "back",
            "choose CareerButton",
            "wait phase EventTypeCareer",
            "back",
            "wait phase GarageEntry"
        );
        // Opening the screens pulls the index to the nearest valid entry: -3 becomes 0, and 99
        // becomes 4, the last one in both lists.
        Assert.Equal(index < 0 ? (0, 0) : (4, 4), (Player.LastEventTypeIndex, Player.LastCareerIndex));
    }

    [Fact]
    public void ALockedStageDoesNotStartAndAnOpenOneIsSaved()
    {
        StartInHub();
        Play(
            "use pad",
            "choose CareerButton",
            "wait phase EventTypeCareer",
            "wait 0.5",
            "right",
            "wait 1",
            "submit",
            "wait 0.5"
        );
        // Submitting on the locked stage must not have begun a career; one step back to the left
        // leads to the open one.
        Assert.Null(Player.CurrentCareer);
        Play("left", "wait 1", "submit", "wait phase EventSelectCareer");
        RestartInGarage();
        Assert.Equal(
            (FirstCareer, Player.Trucks.Selected!.TruckID),
            (Player.CurrentCareer!.Info, Player.CurrentCareer.PlayerTruckID)
        );
    }

    /// <summary>
    /// Only a truck that is still owned can be switched to, and only then does the career go on at
    /// event 1. Restarting it, or having sold the truck, begins again at event 0 with the truck
    /// that is selected.
    /// </summary>
    [Theory]
    [InlineData(true, "yesButton", 1)]
    [InlineData(true, "CareerSwitchTruckDialogUI.restartButton", 0)]
    [InlineData(false, "yesButton", 0)] // its truck was sold
    public void ACareerCanOnlyBeContinuedWithItsOwnTruck(bool isOwned, string answer, int nextEvent)
    {
        StartInHub();
        Truck other = TruckGenerator.CreateTruck(
            new Seed(1),
            10_000,
            20_000,
            stage: 0,
            missingPanels: false,
            generateColors: true
        );
        if (isOwned)
            Player.AddTruck(other);
        // The truck is saved along with the career, as the restart below loads both from the
        // saves.
        if (isOwned)
            Saves.SaveTruck(other);
        // The career belongs to the other truck while the player's own stays selected, which is
        // what makes the game ask.
        Saves.Save(
            Player.CurrentCareer = new CareerData(FirstCareer, new Seed(1), 11, other) { CurrentEventIndex = 1 }
        );
        RestartInGarage();

        // Answering no must lead back to the same screen, so the career is selected a second time
        // before the real answer.
        Play(
            "choose CareerButton",
            "choose selectButton",
            "choose noButton",
            "choose selectButton",
            "choose " + answer,
            "wait phase EventSelectCareer"
        );
        RestartInGarage();
        Assert.Equal(
            (nextEvent, Player.Trucks.Selected!.TruckID),
            (Player.CurrentCareer!.CurrentEventIndex, Player.CurrentCareer.PlayerTruckID)
        );
        // The career keeps the other truck in the first case alone; otherwise it has passed to the
        // selected one.
        Assert.Equal(nextEvent == 1, other.TruckID == Player.CurrentCareer.PlayerTruckID);
    }

    // From the pause between two events the player goes to the workshop, and buys a truck there.
    [Fact]
    public void TheWorkshopReturnsToTheHubAfterLeavingACareer()
    {
        StartInHub();
        GiveCash(200_000);
        Saves.Save(
            Player.CurrentCareer = new CareerData(FirstCareer, new Seed(1), 11, Player.Trucks.Selected!)
            {
                CurrentEventIndex = 1,
            }
        );
        // Opens the garage as the pause of a career does, so the way back would at first lead to
        // the career.
        GameModeMachine.Load(new GameModeGarage(GarageLoadMode.Career));
        Play(
            "wait phase GarageRepairs",
            "wait 1",
            "back",
            "choose repairsButton",
            "choose BuyTruck",
            "wait control BuyButton"
        );
        BuyShownTruck("Second");
        // After the purchase, leaving the upgrades must end in the hub; the last wait fails if the
        // garage still returns to the career.
        Play(
            "choose UpgradesButton",
            "wait phase UpgradesCategorySelection",
            "wait 1",
            "back",
            "wait phase GarageEntry"
        );
    }
}
