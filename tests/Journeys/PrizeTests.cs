/*
 * Opens crates and follows the prizes into the player's data, then checks that the hub's other
 * screens give the focus back. Tests set the crate count and, where the kind of prize matters, a
 * counter that forces it; then they choose boxes until the game reports the crate as used up.
 * Riches compares the player before and after without knowing which prize came. RestartInGarage
 * and KillAndRestart show what was saved after an orderly exit and after a crash.
 */
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PrizeTests : GarageJourney
{
    private static CrateInfo AirFreight => Info.ByKey<CrateInfo>("mysterybox_airfreight");

    /// <summary>A number that rises with every kind of prize.</summary>
    private static long Riches => Player.Cash + Player.OwnedDecals.Count + Player.Trucks.Selected!.AllParts().Count;

    [Theory]
    [InlineData("mouse")]
    [InlineData("pad")]
    public void SeveralCratesCanBeOpenedInARowAndPrizesAreKept(string device)
    {
        StartInHub();
        // Adds the difference, so the player holds exactly three whatever the profile began with:
        // with one crate in hand, two are added.
        Player.AddCrate(AirFreight, 3 - Player.Crates[AirFreight]);
        Play("use " + device, "choose MysteryBox", "choose openButton");
        for (int left = 2; left >= 0; left--)
        {
            long before = Riches;
            // How many boxes a crate needs is not known beforehand. They are opened from number 1
            // upwards until the crate count drops to the target, which happens when the prize is
            // won.
            for (int box = 1; Player.Crates[AirFreight] > left; box++)
                Play($"choose Box {box}");
            Assert.True(Riches > before);
            // After the last crate there is no next one to go to, so the way out is the back
            // button.
            Play(left > 0 ? "choose nextCrateButton" : "choose MysteryBoxMenuUI.backButton");
        }
        Play("wait phase MysteryBoxInfo", "submit", "back", "wait phase GarageEntry");

        long riches = Riches;
        CheckFigures();
        RestartInGarage();
        Assert.Equal((riches, 0, 3), (Riches, Player.Crates[AirFreight], Player.Statistics.CratesOpened));
    }

    [Fact]
    public void ACrashWhileOpeningACrateKeepsTheCrateOrItsPrize()
    {
        StartInHub();
        Player.AddCrate(AirFreight, 1 - Player.Crates[AirFreight]);
        Player.BoxPartCounter = int.MaxValue / 2; // a part: the prize that is saved in another file
        // Puts the crate and the counter on disk, because the kill below gives the game no chance
        // to save them.
        Saves.SaveProfile();
        long before = Riches;
        Play("choose MysteryBox", "choose openButton", "choose Box 1", "choose Box 6");
        string[] found = OpenBoxes();
        // Killed with two boxes open and nothing won: the crate must still be there and the riches
        // unchanged.
        KillAndRestart();
        Assert.Equal((before, 1), (Riches, Player.Crates[AirFreight]));

        Play("choose MysteryBox", "choose openButton", "wait 1");
        // The same boxes must be open again with the same contents, so a crash cannot be used to
        // draw the boxes anew.
        Assert.Equal(found, OpenBoxes());
        OpenBoxesUntilWon();
        // Killed again, now right after the win. The crate must be gone and the prize present,
        // since having both or neither would mean that the two files disagree.
        KillAndRestart();
        Assert.True(Riches > before);
        Assert.Equal(0, Player.Crates[AirFreight]);

        // Describes each open box by name, caption and tier. The lines are sorted, so the order in
        // which the board lists its boxes does not matter.
        static string[] OpenBoxes() =>
            [
                .. Screen<MysteryBoxMenuUI>()
                    .board.GetComponentsInChildren<MysteryBoxRewardItem>()
                    .Where(static box => box.IsOpen)
                    .Select(static box => $"{box.button.Name}: {box.caption.Text}, {box.Tier}")
                    .Order(),
            ];
    }

    [Fact]
    public void AWonPartCanBeFittedStraightFromThePrizeScreen()
    {
        StartInHub();
        Player.AddCrate(AirFreight, 1);
        Player.BoxPartCounter = int.MaxValue / 2; // so long without a part that nothing else can come
        Play("choose MysteryBox", "choose openButton");
        // Runs until the statistic of opened crates leaves zero, so it relies on a player who has
        // not opened one yet. With an earlier crate counted, no box would be chosen.
        for (int box = 1; Player.Statistics.CratesOpened == 0; box++)
            Play($"choose Box {box}");
        // A new part is added at the end of the list, so the last entry is the one just won and
        // its name must show in the upgrade menu.
        Play(
            "choose actionButton",
            "wait phase UpgradePartMenu",
            "wait text " + Player.Trucks.Selected!.AllParts()[^1].Info.Name
        );

        // Kept before it is fitted, so that the check at the end does not depend on the order of
        // the list after that.
        PartData won = Player.Trucks.Selected!.AllParts()[^1];
        Play("wait 1", "choose installButton", "wait 1");
        // The question does not come up for every part, so it is answered only if its button is
        // there.
        if (ShownScreens.FindControl("yesButton") != null)
            Play("choose yesButton", "wait 1");
        Play("back", "wait gone Upgrades", "wait 1");
        Assert.Equal(won.Info.Id, Player.Trucks.Selected.Equipped(won.GetType())!.Info.Id);
    }

    [Theory]
    [InlineData(GarageLoadMode.None, nameof(GarageEntry), 0.5f)]
    [InlineData(GarageLoadMode.Career, nameof(CareerUpgradePrompt), 0.5f)]
    [InlineData(GarageLoadMode.Career, nameof(CareerUpgradePrompt), 0f)] // then no repairs come first
    public void AWonDecalCanBePlacedForFreeBeforeGoingBack(GarageLoadMode mode, string phase, float wear)
    {
        StartInHub();
        // The wear decides which phase the career garage begins with: at 0.5 the repairs come
        // first and are left with back, at 0 the upgrade prompt follows at once.
        foreach (PartData part in Player.Trucks.Selected!.EquippedParts())
            part.Wear = wear;
        GameModeMachine.Load(new GameModeGarage(mode));
        if (mode == GarageLoadMode.Career && wear > 0f)
            Play("wait phase GarageRepairs", "wait 1", "back");
        Play("wait phase " + phase, "wait 1");
        Player.AddCrate(AirFreight, 1);
        // Makes the next prize a decal. Half of the largest int is far beyond a count reached in
        // play, yet leaves room to count on without overflow.
        Player.BoxDecalCounter = int.MaxValue / 2;
        Play("choose MysteryBox", "choose openButton");
        for (int box = 1; Player.Statistics.CratesOpened == 0; box++)
            Play($"choose Box {box}");
        // Read after the crate has been opened and before the decal is placed, so the buy button
        // must not take anything from it.
        long cash = Player.Cash;
        Play("choose actionButton", "wait phase DecalAddPhase", "wait 2", "choose buyButton", "wait phase DecalMenu");
        Play("back", "back", "wait phase " + phase);
        Assert.Equal((cash, 1), (Player.Cash, Player.Trucks.Selected!.DecalData!.Decals.Count));
    }

    [Theory]
    [InlineData(IAdvertPlatform.Outcome.Watched, nameof(MysteryBoxes))]
    [InlineData(IAdvertPlatform.Outcome.Skipped, nameof(MysteryBoxInfo))]
    [InlineData(IAdvertPlatform.Outcome.Failed, nameof(MysteryBoxInfo))]
    public void AFreeCrateOpensOnlyAfterWatchingAnAdvert(IAdvertPlatform.Outcome outcome, string phase)
    {
        StartInHub();
        // Bound before the crate screen opens, so that the screen gets an advert with the outcome
        // under test.
        Context.Current.Bind<IAdvert>(() => new Advert(new StandInAdvertPlatform { NextOutcome = outcome }));
        Player.AddCrate(AirFreight, 1);
        Play("choose MysteryBox", "wait text Watch an advert", "choose openButton", "wait 0.5");
        Assert.Equal(phase, Phase.GetActivePhase()!.GetType().Name);
    }

    [Fact]
    public void LeaderboardsAndAchievementsOpenAndCloseFromTheHub()
    {
        StartInHub();
        LevelInfo[] venues = [.. Info.ByType<LevelInfo>()];
        LeaderboardInfo board = venues[0].ToSingleEventInfo<DragEventInfo>().GetLeaderboardInfo();
        var player = new PlayerCompetitorData(Player.Trucks.Selected!, 0);
        // Twelve runs from 30.25 to 41.25 seconds, one second apart. The fastest must show as
        // 0:30.250 at once, the slowest as 0:41.250 after paging down.
        for (int run = 0; run < 12; run++)
            Scoring.ReportScore(new DragBracketResult(player, new DragSplits([30.25f + run]), board));

        Play(
            "use pad",
            "choose Leaderboards",
            "wait screen GameModesUI",
            "right",
            "submit",
            "wait text 0:30.250",
            "wait text " + venues[0].Name
        );
        Assert.Equal("1", Screen<LeaderboardMenuUI>().rows[0].Rank.Text);
        // The step to the right moves on to the next venue, for which nothing was reported, so its
        // board must be empty and not keep the rows of the first.
        Play(
            "choose pageDownButton",
            "wait text 0:41.250",
            "right",
            "wait text No results",
            "wait text " + venues[1].Name,
            "back",
            "wait screen GameModesUI",
            "back",
            "wait phase GarageEntry"
        );
        Play(
            "choose Achievements",
            "wait text 2 / 34",
            "down",
            "back",
            "wait gone AchievementsMenuUI",
            "choose GalleryButton",
            "choose continueButton",
            "wait phase GarageEntry"
        );
    }

    // The mouse rests where the main menu comes back.
    [Fact]
    public void OnlyTheFocusedButtonIsHighlightedAfterTheCrates()
    {
        StartInHub();
        Play(
            "focus CareerButton",
            "use pad",
            "choose MysteryBox",
            "wait phase MysteryBoxInfo",
            "wait 1",
            "back",
            "wait phase GarageEntry",
            "wait 1"
        );
        // The career button had the focus before the pad took over. Its scale must be back at 1,
        // or two buttons would look selected.
        Assert.Equal("Crates", UiEvents.Current!.Selected!.Name);
        Assert.Equal(1f, SceneObject.FindFirst<MainMenuUI>()!.CareerButton.Placement.LocalScale.X);
    }

    [Fact]
    public void CancellingQuitRestoresTheFocus()
    {
        StartInHub();
        // The first back asks whether to quit and the second one answers no. The focus must then
        // return to the button that the down step had reached.
        Play(
            "use pad",
            "wait 0.5",
            "down",
            "back",
            "wait control noButton",
            "wait 0.5",
            "back",
            "wait control CareerButton",
            "wait 0.5"
        );
        Assert.Equal("Career", UiEvents.Current!.Selected!.Name);
    }
}
