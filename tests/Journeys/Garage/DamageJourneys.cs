/*
 * Follows the damage of a truck from an event into the garage, through a restart, and through a
 * repair with another restart. The wear is read from the truck in the scene, so the comparisons
 * cover what was saved and what is shown.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DamageJourneys : GarageJourney
{
    /// <summary>
    /// Single throws unless there is exactly one truck. It is searched for each time, because a
    /// change of mode or a restart may put another object in its place.
    /// </summary>
    private static VehicleTruck ShownTruck => SceneObject.FindAll<VehicleTruck>().Single();

    private static float Dents => ShownTruck.DamageController!.TotalWear;

    [Fact]
    public void DentsFromAnEventRemainAfterARestartUntilRepaired()
    {
        StartInHub();
        Play(
            "patience 200",
            "choose SingleEventButton",
            "choose selectButton",
            "wait screen GameModesUI",
            "choose selectButton",
            "wait phase FreestyleStandings",
            "choose next",
            "wait phase Freestyle",
            "wait 1"
        );
        // Lifted by 9 metres and rolled by 170 degrees, the truck lands almost on its roof, which
        // gives it dents.
        ShownTruck.Placement.SetPose(ShownTruck.Placement.Position + Vector3.UnitY * 9f, Rotations.Euler(0f, 0f, 170f));
        Play("wait 4");
        ShownTruck.BreakWheel(0);
        Play(
            "wait phase FreestyleLeaderboard",
            "choose next",
            "choose continueButton",
            "wait mode GameModeGarage",
            "wait control repairButton"
        );
        for (int i = 0; i < 4; i++)
            Play("wait 1", "mouse click left"); // clicks on and on, without a look
        float dents = Dents;
        // The wheel broken above must be whole again in the garage, while the dents stay.
        Assert.True(dents > 0f && ShownTruck.BrokenWheelCount == 0);

        GiveCash(100_000);
        RestartInGarage();
        Play("wait phase GarageEntry");
        // An exact comparison, since the wear must be stored and read without loss.
        Assert.Equal(dents, Dents);

        Play(
            "choose UpgradesButton",
            "choose Repairs",
            "choose repairButton",
            "wait phase UpgradesCategorySelection",
            "wait 3",
            "focus Repairs",
            "wait text Nothing is worn"
        );
        Assert.Equal(0f, Dents);
        RestartInGarage();
        Play("wait phase GarageEntry");
        Assert.False(ShownTruck.IsDamaged());
    }
}
