/*
 * Takes a snapshot of the profile's wealth: cash, crates, garage level and trucks. The truck
 * prices form one array, with an entry per truck.
 */
using System.Linq;
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class GameSession : Analytic
{
    public GameSession(Profile profile)
        : base("game_session")
    {
        Add("cash", profile.Cash);
        Add("crateCount", profile.TotalMysteryBoxes);
        Add("truckCount", profile.Trucks.Count);
        Add("garageLevel", profile.Garage.Info.Level);
        Add("truckValues", profile.Trucks.Select(truck => truck.Price).ToArray());
    }
}
