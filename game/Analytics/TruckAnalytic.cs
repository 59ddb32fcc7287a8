using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

/// <summary>A record that also tells of the selected truck, if there is one.</summary>
public abstract class TruckAnalytic : Analytic
{
    protected TruckAnalytic(string name, Profile profile)
        : base(name)
    {
        if (profile.Trucks.Selected is not { } truck)
            return;
        Add("truckKey", truck.Info.Key);
        Add("truckValue", truck.Price);
        Add("truckPower", truck.GetMaxPower(useWear: true));
        Add("truckWear", truck.GetOverallWear());
    }
}
