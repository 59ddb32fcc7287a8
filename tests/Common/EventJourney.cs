using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.UnitTests;

/// <summary>Base of journeys through the events at the first venue.</summary>
public abstract class EventJourney : GarageJourney
{
    protected static IPhase? ActivePhase => Phase.GetActivePhase();

    /// <summary>The player's truck, in an event without an opponent.</summary>
    protected static VehicleTruck TruckInRun => SceneObject.FindAll<VehicleTruck>().Single();

    protected static T AtHomestead<T>(string kind)
        where T : EventInfo => Info.ByKey<T>($"event_{kind}_venue8_single");

    protected static DifficultyCalculator Easy(EventInfo info) => new(info, 0);

    /// <summary>
    /// The garbage of the median of the next 200 frames, in bytes. A sound that begins, a new trick or a crash makes
    /// some in single frames.
    /// </summary>
    protected static long GarbageOfAFrame()
    {
        var bytes = new long[200];
        for (int i = 0; i < bytes.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            EngineLoop.Frame(1.0 / 60.0);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return bytes.Order().ElementAt(bytes.Length / 2);
    }

    protected void Enter(Func<IGameMode> mode)
    {
        Play("patience 400");
        Run(() =>
        {
            GameModeMachine.Load(mode());
            return Task.CompletedTask;
        });
    }

    protected void Pause() => Play("key down Escape", "wait 0.1", "key up Escape", "wait screen PauseMenu");

    protected void EndRun()
    {
        Pause();
        Play("choose endRun", "choose yesButton");
    }

    /// <summary>Goes from an event's last table to the garage, past whatever else is shown.</summary>
    protected void GoHome()
    {
        PassResults();
        Play("wait mode GameModeGarage");
    }

    protected void PassResults()
    {
        while (ActivePhase is EndPhotoScreen or UnlockScreen or EventLeaderboard.IListener)
        {
            var shown = ActivePhase;
            Play("wait 1");
            Run(() =>
            {
                if (shown is EventLeaderboard.IListener table)
                    table.Next();
                else
                    ((Phase)shown).End();
                return Task.CompletedTask;
            });
            Play("wait 0.2");
        }
    }

    /// <summary>
    /// The rivals in the table that is shown, with their scores. Those are in the last column until there are prizes.
    /// </summary>
    protected static string[] Rivals() =>
        [
            .. SceneObject
                .FindAll<EventLeaderboardScoreUI>()
                .Where(row => !row.mark.Enabled)
                .Select(row => $"{row.playerName.Text} {(row.score1.Text == "" ? row.score2.Text : row.score1.Text)}")
                .Order(),
        ];

    /// <summary>The player's results, the best first.</summary>
    protected static IEnumerable<long> OnBoard(LeaderboardInfo board) =>
        Context
            .Current.Get<NativePlatform>()
            .Services.GetRanks(board.PlatformId!.Value, 1, 10, default)
            .GetAwaiter()
            .GetResult()
            .Entries.Select(entry => entry.Score);

    /// <summary>How far an achievement has come, from 0 to 1.</summary>
    protected static float ProgressOf(string achievement) =>
        Scoring.GetAchievementProgress(
            Info.ByType<AchievementInfo>().Single(info => info.AchievementCode == achievement)
        );

    /// <summary>Plays a tournament from the first standings to the last table.</summary>
    protected void WinTournament()
    {
        WinFinal();
        Play("choose nextButton", "wait phase DragEndResults");
    }

    /// <summary>Plays a tournament from the first standings to the verdict on the final.</summary>
    protected void WinFinal()
    {
        Play("wait phase DragStandings", "choose next");
        Decide(wins: true);
        Play("wait phase DragStandings", "choose next");
        for (int round = 0; round < 3; round++)
        {
            if (round > 0)
                Play("choose nextButton");
            Play("wait phase DragKnockout", "wait 2", "choose nextButton");
            Decide(wins: true);
            Play("wait phase DragResults");
        }
    }

    /// <summary>Ends the next race with made-up times.</summary>
    protected void Decide(bool wins)
    {
        Play("wait phase RaceStart", "wait phase Drag", "wait 5");
        Run(() =>
        {
            ((Drag)ActivePhase!).EndWith(wins ? 1f : 50f, 2f, 2f);
            return Task.CompletedTask;
        });
    }

    /// <summary>The times on the screen, in seconds.</summary>
    protected static IEnumerable<float> ShownTimes() =>
        SceneObject
            .FindAll<UiText>()
            .Select(text => Regex.Match(text.Text, @"(\d):(\d\d\.\d{3})"))
            .Where(time => time.Success)
            .Select(time => 60f * Figure(time.Groups[1]) + Figure(time.Groups[2]));

    /// <summary>A text without the marks of its layout.</summary>
    protected static string Plain(string text) => Regex.Replace(text, "<[^>]*>", "");

    private static float Figure(Group digits) => float.Parse(digits.Value, CultureInfo.InvariantCulture);
}
