using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// The achievement for which players must first lose: driven with keys, in a truck from the middle of a career, against
/// the rivals of Homestead.
/// </summary>
public sealed class UnderdogJourney : EventJourney
{
    private const float BrakesAt = 40f; // metres before the finish

    [Fact]
    public void APlayerWhoQualifiesEighthCanStillWinTheFinal()
    {
        bool isWon = false;
        StartInHub();
        new GlobalHolder<GameGlobals>().Global.Achievements.Won += info =>
            isWon |= info.AchievementCode == "the_underdog";
        Player.AddTruck(TestTrucks.Middling());
        Player.Trucks.SelectedIndex = 1;
        float wear = Player.Trucks.Selected!.GetOverallWear();

        float seventh,
            eighth; // of all but the opponent, who will be slower
        do
        {
            var strip = AtHomestead<QuarterMileEventInfo>("quartermile");
            DifficultyCalculator slow = Easy(strip);
            slow.TimeModifier = 2.6f; // seconds lie between one place and the next
            Enter(() => new GameModeQuarterMile(strip, slow, false));
            Play("wait phase DragStandings", "wait 3");
            float[] times = [.. ShownTimes().Order()];
            (seventh, eighth) = (times[6], times[7]);
        } while (eighth - seventh < 1.5f);

        Play("choose next");
        Race(finishAt: (seventh + eighth) / 2f);
        Play("wait phase DragStandings", "choose next");
        for (int round = 0; round < 3; round++)
        {
            PassPhotos();
            Play("wait phase DragKnockout", "wait 2", "choose nextButton");
            Race(finishAt: 0f);
            Play("wait phase DragResults", "choose nextButton");
        }
        PassPhotos();
        Play("wait phase DragEndResults");
        Assert.True(isWon);
        Assert.True(Player.Trucks.Selected!.GetOverallWear() > wear, "Four races have worn nothing.");
    }

    /// <param name="finishAt">
    /// The time in seconds: if need be, the player waits just before the finish, and the opponent doesn't get away.
    /// </param>
    private void Race(float finishAt)
    {
        Play("wait phase RaceStart", "wait phase Drag");
        var race = (Drag)ActivePhase!;
        DragLane lane = race.playerLane;
        if (finishAt > 0f)
            race.opponentLane.Truck.rigidbody.Frozen = FrozenAxes.All;
        WaitUntil(() => lane.Timer.ElapsedTime > 0.3f);
        var driver = lane.Truck.SceneObject.AddComponent<KeyboardPlayer>();
        driver.Line = lane.Line;
        driver.Style = KeyboardPlayer.Manner.Expert;
        WaitUntil(() => !lane.Splits.DidNotFinish || (finishAt > 0f && MetresLeft(lane) < BrakesAt));
        EngineObject.Destroy(driver);
        if (!lane.Splits.DidNotFinish)
            return;

        Play("key down S");
        WaitUntil(() => lane.Truck.Speed < 1f);
        Play("key up S", "key down Shift");
        WaitUntil(() => lane.Timer.ElapsedTime > finishAt - MathF.Sqrt(MetresLeft(lane) / 4f));
        Play("key up Shift", "key down W");
        WaitUntil(() => !lane.Splits.DidNotFinish);
        Play("key up W");
    }

    private void PassPhotos()
    {
        WaitUntil(() => ActivePhase is EndPhotoScreen or DragKnockout or DragEndResults);
        if (ActivePhase is EndPhotoScreen)
            Play("wait 1", "choose continueButton");
    }

    /// <summary>The metres from the truck's nose to the finish, along the lane.</summary>
    private static float MetresLeft(DragLane lane)
    {
        const float Nose = 4.3f;
        Vector3 finish = lane.Line.Nodes.First(node => node.isFinishLine).position;
        return Vector3.Dot(
                (finish - lane.Truck.Placement.Position).RemoveY(),
                lane.Line.GetClosestPoint(finish).Forward.FlattenAndNormalize()
            ) - Nose;
    }
}
