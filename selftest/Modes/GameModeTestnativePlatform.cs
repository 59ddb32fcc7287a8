/*
 * Sends sample results through the game's own scoring and achievement calls, singly or all in a
 * row. TestAll runs as a coroutine that waits for one ForEach after another, so the reports go out
 * one by one. The scores are made up on the spot: Player supplies a competitor with a newly
 * generated truck, and Board finds the leaderboard by its key.
 */
using System;
using System.Collections;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.Tests;

/// <summary>Buttons on the quick overlay that send achievements and scores to the platform.</summary>
[TestPlayer.Plays]
public sealed class GameModeTestnativePlatform : GameModeBase<GameGlobals>
{
    private const int Points = 100_000;

    public override void Open() => TestCameras.Plain();

    public override void OnQUI()
    {
        if (QUI.Button("Award: The Journey Begins"))
            Global.Achievements.UnlockTheJourneyBegins();
        if (QUI.Button("Display Achievements UI"))
            Context.Current.Get<NativePlatform>().ShowAchievements();
        if (QUI.Button("Set Venue1 Freestyle score"))
            Scoring.ReportScore(new FreestyleScore(Player(), Points, Board("event_freestyle_rizizavivod_single")));
        if (QUI.Button("Test All"))
            StartCoroutine(TestAll());
    }

    internal static IEnumerator TestAll()
    {
        yield return ForEach<AchievementInfo>(info => Scoring.ReportAchievementProgress(info, 1.0));
        // The event itself is ignored and only sets how often the same venue 8 result is sent.
        // With five events of this kind, one board gets five reports. The loops below work alike.
        yield return ForEach<DragEventInfo>(_ =>
            Scoring.ReportScore(
                new DragBracketResult(
                    Player(),
                    Info.ByKey<DragEventInfo>("event_drag_venue8_single").GetLeaderboardInfo()
                )
            )
        );
        yield return ForEach<QuarterMileEventInfo>(_ =>
            Scoring.ReportScore(new DragBracketResult(Player(), Board("event_quartermile_venue8_single")))
        );
        yield return ForEach<FreestyleEventInfo>(_ =>
            Scoring.ReportScore(new FreestyleScore(Player(), Points, Board("event_freestyle_venue8_single")))
        );
        yield return ForEach<MudBoggingEventInfo>(_ =>
            Scoring.ReportScore(new MudBoggingScore(Player(), Board("event_mudbogging_venue8_single")))
        );
        EngineLog.Log("Test complete");
    }

    /// <summary>
    /// Reports first and waits afterwards, so the last report of one kind also has its second
    /// before the next kind begins. Without any info of the type it ends at once.
    /// </summary>
    private static IEnumerator ForEach<T>(Action<T> report)
        where T : IInfo
    {
        foreach (T info in Info.ByType<T>())
        {
            report(info);
            yield return Wait.Seconds(1f);
        }
    }

    private static PlayerCompetitorData Player() => new(TruckGenerator.CreateTestTruck(), 0);

    private static LeaderboardInfo Board(string key) => Info.ByKey<LeaderboardInfo>(key);
}
