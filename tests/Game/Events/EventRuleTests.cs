/*
 * Checks the rules behind the events: start lights and clocks, the scores and times given to
 * simulated rivals, difficulty, prizes and the bonus meter. Most tests call EventScoring or
 * DifficultyCalculator with small made-up events whose limits are easy to work out by hand. Others
 * go through the game's own careers and events, so a change to that data can make them fail. Where
 * results are random, a test checks a range over many draws or compares averages.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.Lights;
using Xunit;

namespace FOZ.UnitTests;

public sealed class EventRuleTests : GameTest, VersusScreen.IListener
{
    [Theory]
    [InlineData(0.2f, ReactionTime.Early, 2)]
    [InlineData(0.55f, ReactionTime.Good, 4)]
    [InlineData(0.75f, ReactionTime.Late, 5)]
    public void AStartIsEarlyOrLateAccordingToTheLights(float seconds, ReactionTime verdict, int lit)
    {
        var lights = new DragLights();
        lights.StartSequence();
        EngineLoop.Advance(0.3f);
        lights.StartSequence(); // the first one must not go on beside it
        EngineLoop.Advance(seconds);
        Assert.Equal(verdict, lights.RegisterStart(out float reaction));
        // Green comes 0.4 s after the sequence starts. Starting at 0.2 s is therefore 0.2 s too
        // early, 0.55 s gives a reaction of 0.15 s, and 0.75 s one of 0.35 s. Had the first
        // sequence gone on, more lights would be lit, as it is 0.3 s ahead.
        Assert.Equal(seconds - 0.4f, reaction, 0.02f);
        Assert.Equal(lit, lights.Count(light => light.active));
    }

    [Theory]
    [InlineData(300f, 290f, false)]
    [InlineData(300f, 290.01f, true)]
    [InlineData(120f, 110.01f, true)]
    public void TheMudRunClockWarnsInTheLastTenSeconds(float limit, float time, bool warns)
    {
        // The time counts up towards the limit. The glow needs less than ten seconds left, so
        // exactly 290 of 300 doesn't set it off yet.
        var hud = new MudBoggingModeHUD { TimeLimit = limit };
        hud.SetActive(true);
        hud.SetTime(time);
        Assert.Equal(warns, SceneObject.FindFirst<MudBoggingModeHUDUI>()!.panicGlow.Enabled);
        hud.Destroy();
    }

    [Theory]
    [InlineData(3, "Winner")]
    [InlineData(2, "Did not finish")] // the truck that it beat was a wreck too
    public void OnlyATruckThatFinishedIsCalledTheWinner(int splits, string verdict)
    {
        var run = new DragSplits(3);
        // With two of its three splits the run has no finish, though it is the one passed in as
        // the winner's.
        for (int split = 0; split < splits; split++)
            run.RegisterCheckpoint(split, 10f);
        var screen = new VersusScreen("event_final", null, this);
        screen.SetWinnerInfo("Tin Lizard", run);
        Assert.Equal(verdict, SceneObject.FindFirst<VersusScreenUI>()!.winnerText.Text, ignoreCase: true);
        screen.Destroy();
    }

    [Fact]
    public void EachCompetitorGetsAScoreFromABandOfTheirOwn()
    {
        CompetitorData[] field =
        [
            .. Enumerable.Range(1, 5).Select(id => new PlayerCompetitorData(null!, "Driver", (byte)id)),
        ];
        var scores = EventScoring.GenerateEventScores<FreestyleScore>(
            field,
            1000,
            2000,
            null!,
            1.2f,
            true,
            (competitor, score, board) => new FreestyleScore(competitor, score, board)
        );
        Assert.Equal(5, scores.Count);
        // The modifier stretches 1000 to 2000 into 1200 to 2400, and five competitors split that
        // into bands of 240. Rank 0 falls between 2160 and 2400, rank 4 between 1200 and 1440, so
        // the list is ordered from best to worst.
        for (int rank = 0; rank < 5; rank++)
            Assert.InRange(scores[rank].Score, 2160 - 240 * rank, 2400 - 240 * rank);

        string board = Info.ByType<LeaderboardInfo>().First().Key;
        var arena = new FreestyleEventInfo
        {
            BaseMinScore = 3000,
            BaseMaxScore = 8000,
            Leaderboard = board,
        };
        var bog = new MudBoggingEventInfo
        {
            BaseMinScore = 300,
            BaseMaxScore = 800,
            Leaderboard = board,
        };
        // At 0.5 the arena's range is 1500 to 4000, in five bands of 500, and the mud run's is 150
        // to 400, in bands of 50. The first score must lie in the top band.
        Assert.InRange(EventScoring.GenerateFreestyleScores(field, arena, 0.5f)[0].Score, 3500f, 4000f);
        Assert.InRange(EventScoring.GenerateMudBoggingScores(field, bog, 0.5f)[0].Score, 350f, 400f);
    }

    [Theory]
    [InlineData(40f, 38.8f, 41.2f)]
    [InlineData(30f, 30f, 30.9f)] // nobody is quicker than the best that is listed
    [InlineData(null, 30f, 48f)] // the run of a winner who broke down says nothing about the next one
    public void RivalsRunSimilarTimesInTheNextRound(float? last, float least, float most)
    {
        var race = new DragEventInfo
        {
            MinTargetTime = 30f,
            MaxTargetTime = 48f,
            Leaderboard = Info.ByType<LeaderboardInfo>().First().Key,
        };
        // A finished run is followed by one within 3 % of it, so 40 s gives 38.8 to 41.2 s, but
        // never below MinTargetTime. A null leaves all three splits open, and then the whole range
        // from 30 to 48 s is possible.
        var run = new DragBracketResult(
            new PlayerCompetitorData(null!, "Driver", 1),
            last is { } time ? new DragSplits([time]) : new DragSplits(3),
            null!
        );
        // The time is drawn at random, hence the hundred tries; the thousandth of a second allows
        // for float rounding.
        for (int i = 0; i < 100; i++)
            Assert.InRange(EventScoring.GetNextRun(race, run, timeModifier: 1f).Score, least - 0.001f, most + 0.001f);
    }

    [Fact]
    public void AKnockoutRoundKeepsRealTimesAndSimulatesTheRest()
    {
        CompetitorData[] field =
        [
            .. Enumerable.Range(1, 11).Select(id => new PlayerCompetitorData(null!, "Driver", (byte)id)),
        ];
        var player = new PlayerCompetitorData(null!, "Mud Hen", 0);
        var race = new DragEventInfo
        {
            MinTargetTime = 10f,
            MaxTargetTime = 90f,
            Leaderboard = Info.ByType<LeaderboardInfo>().First().Key,
        };
        var tournament = new KnockoutTournament(field, player);
        // The first round is driven in about 30 s and the second in 50 s or more, so the check
        // below can tell which of them a simulated time is based on.
        tournament.CompleteRound([Timed(player, 30f), .. field.Select(rival => Timed(rival, 30f + 0.1f * rival.Id))]);
        tournament.CompleteRound(tournament.GetCurrentCompetitors().Select(rival => Timed(rival, 50f + 2f * rival.Id)));
        CompetitorData opponent = tournament.GetOpponent();
        // Times of 71 s and 20 s lie outside what the simulated rivals reach, so the two real
        // results must come out last and first.
        DragBracketResult own = Timed(player, 71f),
            other = Timed(opponent, 20f);

        DragBracketResult[] round = EventScoring.GetKnockoutResults(
            race,
            new(own, other, []),
            tournament,
            timeModifier: 1f
        );
        // The ids are sorted on both sides, as only the set matters here: nobody is missing and
        // nobody appears twice.
        Assert.Equal(
            tournament.GetCurrentCompetitors().Select(rival => rival.Id).Order(),
            round.Select(result => result.Competitor.Id).Order()
        );
        Assert.Equal((other, own), (round[0], round[^1])); // the quickest first
        // Each simulated time stays within 3 % of the rival's second round, with a little slack
        // for rounding. Rival 1 drove 52 s and may now take about 50.4 to 53.6 s.
        Assert.All(round[1..^1], result =>
            Assert.InRange(result.Score / (50f + 2f * result.Competitor.Id), 0.969f, 1.031f)
        );

        static DragBracketResult Timed(CompetitorData who, float seconds) => new(who, new DragSplits([seconds]), null!);
    }

    [Fact]
    public void RivalsDifferInSkillAtEveryDifficulty()
    {
        foreach (
            EventInfo info in Info.ByAssignableType<EventInfo>()
                .Where(info => info is EventInfo.ILevelEvent && info.HasRewards)
        )
            for (int championships = 0; championships <= 12; championships++)
            for (int meeting = 0; meeting < 13; meeting++)
                Check(
                    info,
                    DifficultyCalculator.ForMeeting(info, championships, meeting),
                    $"after {championships} championships"
                );

        foreach (CareerInfo career in Info.ByType<CareerInfo>())
        foreach (var (round, info) in career.GetEventInfos().Cast<EventInfo>().Index())
            for (int seed = 0; seed < 13; seed++)
                Check(info, DifficultyCalculator.ForCareer(career, round, seed), $"in {career.Name}");

        static void Check(EventInfo info, DifficultyCalculator field, string when)
        {
            // For points, both ends are scaled by the same modifier, so their ratio doesn't depend
            // on the difficulty. Race times come from GetTargetTimes, where the ratio does change.
            // An event of any other kind makes the cast throw.
            var (best, poorest) = info switch
            {
                FreestyleEventInfo arena => (
                    arena.BaseMaxScore * field.ScoreModifier,
                    arena.BaseMinScore * field.ScoreModifier
                ),
                MudBoggingEventInfo bog => (
                    bog.BaseMaxScore * field.ScoreModifier,
                    bog.BaseMinScore * field.ScoreModifier
                ),
                _ => EventScoring.GetTargetTimes((RaceEventInfo)info, field.TimeModifier),
            };
            // The quotient is turned round for races, where less is better, so that a value above
            // 1 always means that the best is ahead. The gap has to be more than 8 %.
            float lead = info is RaceEventInfo ? poorest / best : best / poorest;
            Assert.True(lead > 1.08f, $"{info.Key} {when}: {best} and {poorest}");
        }
    }

    /// <summary>
    /// In championships, rivals have worse days than elsewhere, but the winner's time is still that of a race.
    /// </summary>
    [Fact]
    public void EvenOnTheirWorstDayTheBestRivalsDontCreep()
    {
        foreach (CareerInfo career in Info.ByType<CareerInfo>())
        foreach (var (round, info) in career.GetEventInfos().Index())
        {
            if (info is not RaceEventInfo race)
                continue;
            // The reference is the calculator without an event or seed, so it has none of the ups
            // and downs of a single day.
            float usual = EventScoring
                .GetTargetTimes(race, new DifficultyCalculator(career, career.Level).TimeModifier)
                .Best;
            // A quarter mile is measured against its own quickest time, so 30 s allows less than
            // 37.5 s; other races may take up to 1.45 times the usual best.
            float longest = race is QuarterMileEventInfo ? 1.25f * race.MinTargetTime : 1.45f * usual;
            for (int seed = 0; seed < 100; seed++)
            {
                float best = EventScoring
                    .GetTargetTimes(race, DifficultyCalculator.ForCareer(career, round, seed).TimeModifier)
                    .Best;
                Assert.True(best < longest, $"{race.Key}, rivals {seed}: {best}");
            }
        }
    }

    [Theory]
    [InlineData(1f, 30f, 48f)]
    [InlineData(0.75f, 29.1f, 42.6f)] // bends and mud leave the best little to gain
    [InlineData(0.65f, 26.1f, 37.8f)] // a championship's good day on a strip
    public void DifficultySpeedsUpTheSlowestRivalsFirst(float timeModifier, float best, float poorest)
    {
        // From 1 to 0.75 the best gain 0.9 s of 30 (3 %) and the poorest 5.4 s of 48 (about 11 %).
        // At 0.65 it is 3.9 s and 10.2 s, so the field also moves closer together in seconds.
        var times = EventScoring.GetTargetTimes(
            new QuarterMileEventInfo { MinTargetTime = 30f, MaxTargetTime = 48f },
            timeModifier
        );
        Assert.Equal(best, times.Best, 0.01f);
        Assert.Equal(poorest, times.Poorest, 0.01f);
    }

    [Fact]
    public void EachChampionshipBringsBetterRivals()
    {
        DifficultyCalculator[] fields =
        [
            .. Enumerable
                .Range(0, 5)
                .Select(won => new DifficultyCalculator(Info.ByType<DragEventInfo>().First(), won)),
        ];
        // Pairs each field with the one after it, so every single step has to be an improvement,
        // not just the first against the last.
        foreach (var (before, after) in fields.Zip(fields.Skip(1)))
        {
            Assert.True(after.ScoreModifier > before.ScoreModifier && after.TimeModifier < before.TimeModifier);
            Assert.True(after.MinAITruckPrice > before.MinAITruckPrice && after.TraitsID > before.TraitsID);
            Assert.True(Reaction(after) < Reaction(before) - 0.01f);
        }
        Assert.Equal([0, 1, 2, 2, 2], fields.Select(field => field.AITruckLevel)); // there are no trucks beyond the third stage

        // One reaction is random; the mean of 4000 is steady enough to compare with a margin of
        // 0.01 s.
        static float Reaction(DifficultyCalculator field) =>
            Enumerable.Range(0, 4000).Average(_ => Phases.Drag.ReactionOf(field));
    }

    [Theory]
    [InlineData(1000, 500, 300, 150)]
    [InlineData(0, 500, 0, 0)] // nothing to take a share of
    public void TheSponsorPaysEachPlaceItsShareOfTheWinnersPrize(
        int first,
        int others,
        int sponsorForFirst,
        int sponsorForOthers
    )
    {
        var info = new FreestyleEventInfo { EventRewards = [first, .. Enumerable.Repeat<EventReward>(others, 11)] };
        // A place gets the sponsor's sum times its prize over the winner's: 300 × 500 / 1000 =
        // 150. With a winner's prize of 0 there is no ratio, and every place gets 0. An event
        // without rewards yields null.
        var rewards = GameModuleEvent.SponsorRewardsOf(info, 300)!;
        Assert.Equal((sponsorForFirst, sponsorForOthers), (rewards[0].Value, rewards[11].Value));
        Assert.Null(GameModuleEvent.SponsorRewardsOf(new FreestyleEventInfo(), 300));
    }

    [Theory]
    [InlineData(false, 1300)]
    [InlineData(true, 1600)]
    public void SubscribersGetTwiceThePrize(bool isSubscriber, int cash)
    {
        Player.IsSubbed = isSubscriber;
        Player.Cash = 1000;
        // The 300 are paid once or twice on top of the 1000 already there, which makes 1300 or
        // 1600.
        new EventReward(300).ApplyReward(Player);
        Assert.Equal(cash, (long)Player.Cash);
    }

    [Fact]
    public void TheBonusMeterOnlyDrainsBetweenCombos()
    {
        var meter = new BonusMeter();
        foreach (int multiplier in (List<int>)[1, 2, 3, 4, 5])
            meter.StartTrick(multiplier);
        // The arguments of Drain and EndCombo are points in time, not durations. While the combo
        // is open, the call at 20 s takes nothing away.
        meter.Drain(20f);
        Assert.True(meter.GivesTime);
        // From here on the meter drains: 0.9 s later it still gives time, 1.1 s later it no longer
        // does.
        meter.EndCombo(20f);
        meter.Drain(20.9f);
        Assert.True(meter.GivesTime);
        meter.Drain(21.1f);
        Assert.False(meter.GivesTime);
        meter.Empty();
        Assert.Equal(0f, meter.Share);
    }

    void VersusScreen.IListener.Next() { }

    [Fact]
    public void StrongAndWeakFieldsAlternateFromMeetingToMeeting()
    {
        // With a modifier of 1 and no championship won, the score modifier shows the factor of the
        // meeting itself.
        float[] factors = [.. Enumerable.Range(0, 60).Select(FactorAt)];
        Assert.Equal(0.2f, factors[0], 0.001f); // a newcomer's first show
        Assert.InRange(factors[1], 0.2f, 0.95f); // and their second
        // Any three meetings in a row need a field below 1 and one above it. As the first two are
        // below 0.95, the third must already be a strong one.
        for (int meeting = 0; meeting + 3 <= factors.Length; meeting++)
        {
            float[] three = factors[meeting..(meeting + 3)];
            Assert.True(three.Min() < 1f && three.Max() > 1f, $"From meeting {meeting} on: {string.Join(", ", three)}");
        }
        // Asking again for the same meeting has to give the same field, so the factor can't be a
        // fresh random draw.
        Assert.Equal(factors[7], FactorAt(7));

        static float FactorAt(int meeting) =>
            DifficultyCalculator
                .ForMeeting(new FreestyleEventInfo { DifficultyModifier = 1f }, championshipLevel: 0, meeting)
                .ScoreModifier;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(999)]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public void TheRivalsOfAChampionshipHaveGoodDaysAndBadOnes(int seed)
    {
        // The seeds include both ends of the int range, because the days are derived from them and
        // int.MinValue has no positive counterpart.
        var info = Info.ByKey<CareerInfo>("career_championship_5");
        var career = new CareerData(info, new Seed(seed), competitorCount: 11, TruckGenerator.CreateTestTruck());
        var days = new List<(float Points, float Time)>();
        // Moves the career on by hand, event by event, until it reports itself complete; no event
        // is actually played.
        for (; !career.IsComplete; career.CurrentEventIndex++)
        {
            days.Add((career.GetDifficulty().ScoreModifier, career.GetDifficulty().TimeModifier));
            Assert.Equal(days[^1].Points, career.GetDifficulty().ScoreModifier); // a second try meets them on the same day
        }
        // The level's modifier without a seed is the yardstick: at least one day must lie more
        // than 10 % below it and one more than 10 % above.
        float usual = new DifficultyCalculator(info, info.Level).ScoreModifier;
        Assert.True(
            days.Min(day => day.Points) < 0.9f * usual && days.Max(day => day.Points) > 1.1f * usual,
            string.Join(", ", days)
        );
        Assert.True(days.Max(day => day.Time) > days.Min(day => day.Time) + 0.02f, string.Join(", ", days));
    }
}
