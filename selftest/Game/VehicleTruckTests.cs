/*
 * Builds a display truck, rebuilds it 14 times and checks that its number of parts is unchanged.
 * The test is a coroutine: it yields each asynchronous step to the engine and reads the result
 * afterwards, and TearDown destroys the vehicle.
 */
using System.Collections;
using System.Threading;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

[TestFixture("VehicleTruckTests", 0, TestDomain.Player)]
public sealed class VehicleTruckTests
{
    private VehicleTruck? vehicle;

    [TearDown]
    public void TearDown() => vehicle.SafeDestroy();

    // Each frame builds only for a limited time, so a slow machine needs many more frames.
    [Test(timeout: 120f)]
    public IEnumerator RebuildTruckMultipleTimes()
    {
        TruckGenerator.Initialize();
        var audio = new MasterAudioController(new AudioSettings(new AudioSettingsData()));
        var building = VehicleTruck
            .Create(
                TruckGenerator.CreateTestTruck(),
                QualitySettings.CreateFromData(new QualitySettingsData()),
                audio,
                VehicleOptions.Display,
                CancellationToken.None,
                Async.Priority.Background
            )
            .AsIEnumerator();
        // Current holds the finished vehicle only once this wait is over.
        yield return building;
        vehicle = building.Current!;
        yield return null;
        // Counted before the first rebuild, as the number to compare with at the end.
        int parts = vehicle.GetComponentsInChildren<PartEntity>().Length;

        for (int n = 0; n < 14; n++)
        {
            EngineLog.Log($"Starting Rebuild ({n})");
            var rebuilding = vehicle.Rebuild(CancellationToken.None, Async.Priority.Background).AsIEnumerator();
            yield return rebuilding;
            rebuilding.Current.Should().BeTrue();
        }
        yield return Wait.Seconds(5f);
        // BePositive rules out an empty pass, where 0 parts before and after would count as equal.
        vehicle
            .GetComponentsInChildren<PartEntity>()
            .Length.Should()
            .BePositive()
            .And.Be(parts, "no part is lost, and no old one is left");
    }
}
