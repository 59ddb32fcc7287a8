/*
 * Checks that the player's truck list and the database agree as trucks come and go. Setup upgrades
 * the garage, Add gives the player a new truck, RemoveTruck takes one out of both places, and
 * CheckOwns compares both with the expected trucks.
 */
using System.Linq;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace FOZ.Tests;

[TestFixture]
public sealed class TruckCollectionTests : NewPlayerFixture
{
    [Test]
    public void AddTruck() => CheckOwns(Add(0), Add(0));

    [Test]
    public void DeleteTruck()
    {
        Truck[] trucks = [Add(0), Add(1), Add(2)];
        RemoveTruck(trucks[1]);
        CheckOwns(trucks[0], trucks[2], Add(3));
    }

    [Test]
    public void CheckInstanceEquality()
    {
        Truck[] trucks = [Add(0), Add(1), Add(2)];
        RemoveTruck(trucks[1]);
        profile.Trucks.Should().Equal([trucks[0], trucks[2]], ReferenceEquals);
        // The profile keeps the very objects that were added, while the database returns an equal
        // but separate one.
        database.GetTruck(trucks[2].TruckID, profile.ProfileID).Should().Be(trucks[2]).And.NotBeSameAs(trucks[2]);
    }

    protected override void Setup() => profile.UpgradeGarage(new GarageData(Info.ByKey<GarageInfo>("garage_advanced")));

    private Truck Add(int record) =>
        TestPlayer.Give(
            database,
            TruckGenerator.MakeNewTruck(Info.ByType<TruckInfo>().ElementAt(record), addDefaultPanels: false)
        );

    /// <summary>
    /// Both calls are needed, because CheckOwns looks at each store separately.
    /// </summary>
    private void RemoveTruck(Truck truck)
    {
        profile.Remove(truck);
        database.Delete(truck);
    }

    /// <summary>
    /// BeEquivalentTo ignores order by default.
    /// </summary>
    private void CheckOwns(params Truck[] trucks)
    {
        profile.Trucks.Should().BeEquivalentTo(trucks);
        database.GetTrucks(profile.ProfileID).Should().BeEquivalentTo(trucks);
    }
}
