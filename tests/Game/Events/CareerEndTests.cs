/*
 * Plays the first and the last event of a career without driving them and checks the player's
 * cash, ranks, wins and unlocked stages after each. Finish makes up the results and hands them to
 * a new GameModeCareer, as if the event had just ended. The first call must leave the career
 * running, and the second must close it and award the prize. The order matters, because both calls
 * work on the same CareerData and the same player.
 */
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// What the player has after the first and after the last event of a career, whatever the screens show.
/// </summary>
public sealed class CareerEndTests : GameTest
{
    private const int Sponsor = 77,
        EarlierLevel = 3;

    /// <param name="place">0 for the winner, in both events.</param>
    [Theory]
    [InlineData(0, int.MaxValue)]
    [InlineData(2, 1)] // the player has done better before
    [InlineData(3, int.MaxValue)]
    public void TheLastCareerEventAwardsThePrizeAndUnlocksTheNextStage(int place, int best)
    {
        // The career at index 1 is played, so that index 2 is the next stage, which a place among
        // the first three unlocks.
        CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
        CareerInfo career = careers[1];
        (Player.CareerLevel, Player.LastCareerIndex) = (EarlierLevel, 1);
        // int.MaxValue stands for no earlier result. In the case (2, 1) the better rank of 1 has
        // to survive: int.Min(2, 1) = 1.
        if (best < int.MaxValue)
            Player.HighScores.Submit(career, 1f, best, won: false);
        Player.Trucks.Selected = GiveTruck();
        CareerData running = Player.CurrentCareer = new CareerData(career, new Seed(1), 11, Player.Trucks.Selected);

        Finish(running, place);
        EventInfo first = (EventInfo)career.GetEventInfos().First();
        // The reward and the sponsor's money are added up in the career, which has moved on to its
        // second event.
        Assert.Equal(
            (running, 1, first.GetReward(place).Value + Sponsor),
            (Player.CurrentCareer, running.CurrentEventIndex, running.TotalEarnedCash)
        );
        // Points fall by two per place: 24 for the winner, 20 for place 2 and 18 for place 3.
        Assert.Equal((24 - 2 * place, 0), (running.Scores[0], Player.HighScores.GetMeetings(first)));

        // Skips the events in between, so the next call to Finish ends the career.
        running.CurrentEventIndex = career.Events.Length - 1;
        Player.Cash = 54_321;
        ICashDisplay wallet = Finish(running, place);
        Assert.Null(Player.CurrentCareer);
        // The cash grows by the career's prize alone, without the sponsor's money, and the level
        // reached earlier is unchanged.
        Assert.Equal((54_321 + career.GetReward(place).Value, EarlierLevel), ((long)Player.Cash, Player.CareerLevel));
        Assert.Equal(
            (int.Min(place, best), place < 3 ? 2 : 1),
            (Player.HighScores.GetBestRank(career), Player.LastCareerIndex)
        );
        Assert.Equal(
            (place < 3, place == 0 ? 1 : 0),
            (Player.IsCareerStageUnlocked(careers[2]), Player.HighScores.GetWins(career))
        );

        wallet.ShowWallet(true);
        wallet.SetFunds(Player.Cash);
        EngineLoop.Advance(4f);
        ScreenReader.Expect("[coins] | *54,321"); // the prize is still to be presented
    }

    /// <summary>
    /// Ends the current event with the player at the given place, counted from zero, and returns
    /// the mode as the display of the player's money.
    /// </summary>
    private static ICashDisplay Finish(CareerData running, int place)
    {
        var player = new PlayerCompetitorData(Player.Trucks.Selected!, 0);
        var info = (EventInfo)running.GetCurrentEvent();
        // Leaves out the last entry and inserts the player, so the field keeps its size. Scores
        // then fall with the index, 100, 99, 98 and so on, which makes the index the place. The
        // high score below counts from one instead, hence place + 1.
        var field = running.GetCompetitors(player)[..^1].ToList();
        field.Insert(place, player);
        IEventScore[] results = [.. field.Select((who, index) => new CareerEventScore(who, 100 - index))];
        Player.HighScores.HighScores.Add(new HighScore(info, 1f, place + 1, place == 0)); // as the event itself has done by then
        var mode = new GameModeCareer(running, skipIntro: true);
        mode.OnData(
            null!,
            new Event.EventData(
                null,
                results,
                place,
                default!,
                0,
                EventEndReason.Completed,
                VehicleCameraMode.Follow,
                60f,
                Sponsor
            )
        );
        return mode;
    }
}
