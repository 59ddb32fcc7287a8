/*
 * Plays career mode through the game's own screens and checks standings, prizes and stage
 * unlocking. One test goes through a whole championship of three events (freestyle, drag, mud
 * bogging), with a retry, a walk-out and several restarts. The other tests place a prepared
 * CareerData in Player.CurrentCareer and save it, so that they begin at the last event. Steps sent
 * through Play must follow the order of the screens. GoToNextEvent, ForfeitMudRun and Standings
 * are shared by the tests and read or advance the one current career.
 */
using System.Globalization;
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CareerJourneys : EventJourney
{
    private static CareerInfo[] Careers => [.. Info.ByType<CareerInfo>()];
    /// <summary>
    /// Built anew on each access from the selected truck, so a truck must be selected before this
    /// is read.
    /// </summary>
    private static PlayerCompetitorData Driver => new(Player.Trucks.Selected!, 0);

    [Fact]
    public void AChampionshipGoesOnAfterARestartAndIsPaidOnce()
    {
        StartInHub();
        Player.HighScores.Submit(Careers[1], 1f, 0, won: true); // gives the player a sponsor
        // Read after the score above is submitted, so the sum checked at the end holds only what
        // the championship itself pays.
        long cash = Player.Cash;
        GoToNextEvent();
        Play("wait phase FreestyleStandings", "wait 2");
        string[] toBeat = Rivals();
        Play("choose next", "wait phase Freestyle", "wait 4");
        Pause();
        Play("choose retryRun", "wait phase RaceStart", "wait phase Freestyle", "wait 4");
        EndRun();
        Play("wait phase FreestyleLeaderboard", "wait 2");
        Assert.Equal(toBeat, Rivals()); // a second try is against the same rivals
        PassResults();
        Play("wait text After event 1 of 3", "wait 1");
        // Sorted by sibling index, because the order of the rows on screen is what gets compared
        // with the sorted scores.
        CareerLeaderboardScoreUI[] table =
        [
            .. SceneObject.FindAll<CareerLeaderboardScoreUI>().OrderBy(row => row.Placement.SiblingIndex),
        ];
        Assert.Equal(Standings(), string.Join(", ", table.Select(row => $"{row.playerName.Text} {row.points.Text}")));
        Assert.Equal(Driver.Name, table.Single(row => row.mark.Enabled).playerName.Text);
        Play("choose next", "wait phase GarageRepairs", "wait 1", "back", "wait phase CareerUpgradePrompt");
        string standings = Standings();
        // Places are worth 2, 4 and so on up to 24 points, each given once. An event scored twice
        // because of the retry would break this series.
        Assert.Equal(Enumerable.Range(1, 12).Select(place => 2 * place), Player.CurrentCareer!.Scores.Values.Order());

        Play(
            "choose continueButton",
            "wait phase EventSelectCareer",
            "choose selectButton",
            "wait phase DragStandings",
            "wait 2"
        );
        toBeat = Rivals();
        Play("choose next", "wait phase RaceStart", "wait phase Drag", "wait 4");
        Pause();
        Play("choose mainMenu", "choose yesButton", "wait phase GarageEntry");
        RestartInGarage();
        // Walking out of a race that has begun must leave the points of the first event as they
        // were.
        Assert.Equal(standings, Standings());

        GoToNextEvent();
        Play("wait phase DragStandings", "wait 2");
        Assert.Equal(toBeat, Rivals()); // as before the player left
        WinTournament();
        RestartInGarage(); // while the results are shown
        // Last place in freestyle gave 2 and the drag win 24. A lost result would leave 2, and one
        // counted twice 50.
        Assert.Equal(2 + 24, Player.CurrentCareer!.GetScore(Driver));

        GoToNextEvent();
        // Held in a local so that rank and earnings can be read at the final screen without
        // relying on Player.CurrentCareer, which ends up null.
        CareerData career = Player.CurrentCareer!;
        ForfeitMudRun();
        Play("choose next", "wait phase FinalScreen", "wait 1");
        int rank = career.GetRanking(Driver),
            events = career.TotalEarnedCash;
        Assert.Equal(12, career.Scores.Count); // the same rivals all the way
        RestartInGarage();

        Assert.Null(Player.CurrentCareer);
        Assert.Equal(rank, Player.HighScores.GetBestRank(Careers[0]));
        // An exact sum, so a prize paid again on the restart would fail here.
        Assert.Equal(cash + events + Careers[0].GetReward(rank).Value, (long)Player.Cash);
    }

    [Theory]
    [InlineData(100, "Stage 2 is open", true)]
    [InlineData(0, "try again", false)]
    public void OnlyAPodiumFinishUnlocksTheNextStageAndAwardsABelt(int points, string verdict, bool isWon)
    {
        StartInHub();
        // Index 2 is the last of three events. One event gives at most 24 points, so 100 stays
        // first even after a forfeit, while 0 ends last and is paid by reward index 11.
        var career = new CareerData(Careers[0], new Seed(1), 11, Player.Trucks.Selected!)
        {
            CurrentEventIndex = 2,
            Scores = { [Driver.Id] = points },
        };
        Saves.Save(Player.CurrentCareer = career);
        Play("use pad");
        GoToNextEvent();
        ForfeitMudRun();
        Play(
            "choose next",
            "wait text " + verdict,
            "wait text " + Language.LocalizeNumber(Careers[0].GetReward(isWon ? 0 : 11).Value)
        );
        Play("wait text " + Player.Cash.ToString("#,###", CultureInfo.InvariantCulture), "choose nextButton"); // the wallet counts the prize in
        Play(
            "wait phase GarageRepairs",
            "wait 1",
            "back",
            "wait phase UpgradesCategorySelection",
            "wait 1",
            "back",
            "choose CareerButton",
            "wait phase EventTypeCareer"
        );

        Assert.Equal((isWon, isWon ? 1 : 0), (Player.IsCareerStageUnlocked(Careers[1]), Player.LastCareerIndex));
        Assert.Equal(
            isWon,
            SceneObject.FindAll<CareerBeltEntity>().Single(belt => belt.CareerId == 1).goldBelt.SceneObject.Active
        );
    }

    [Fact]
    public void APlayerTiedWithTheLeaderIsListedFirst()
    {
        StartInHub();
        // The career must exist before its scores are set, since the tied rival's Id comes from
        // its own list of competitors.
        var career = new CareerData(Careers[0], new Seed(1), 11, Player.Trucks.Selected!) { CurrentEventIndex = 2 };
        career.Scores = new() { [Driver.Id] = 46, [career.GetCompetitors(Driver)[0].Id] = 46 };
        Saves.Save(Player.CurrentCareer = career);
        Play("choose CareerButton", "wait phase EventTypeCareer", "wait 1", "submit", "wait phase EventSelectCareer");
        Assert.Equal(
            Driver.Name,
            SceneObject.FindAll<CareerEventSelectScoreUI>().Single(row => row.place.Text == "1st").playerName.Text
        );
    }

    /// <summary>
    /// Gives one line such as "A 24, B 22", best first, so that order, names and points are
    /// compared at once. It needs a current career.
    /// </summary>
    private static string Standings() =>
        string.Join(
            ", ",
            Player
                .CurrentCareer!.GetSortedScores(Player.CurrentCareer.GetCompetitors(Driver))
                .Select(row => $"{row.Competitor.Name} {row.Score}")
        );

    /// <summary>
    /// Must start in the garage. It returns once the career mode is loaded, so callers still have
    /// to wait for the phase they want.
    /// </summary>
    private void GoToNextEvent() =>
        Play(
            "patience 200",
            "choose CareerButton",
            "wait phase EventTypeCareer",
            "wait 1",
            "submit",
            "wait phase EventSelectCareer",
            "choose selectButton",
            "wait mode GameModeCareer"
        );

    /// <summary>
    /// Ends the run after a few seconds and stops once the results are passed, leaving the next
    /// table for the caller to dismiss. It works only when mud bogging is the career's next event.
    /// </summary>
    private void ForfeitMudRun()
    {
        Play("wait phase MudBoggingStandings", "choose next", "wait phase MudBogging", "wait 5");
        EndRun();
        Play("choose skipButton", "choose nextButton", "wait phase MudBoggingLeaderboard");
        PassResults();
    }
}
