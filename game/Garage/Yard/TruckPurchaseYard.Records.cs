using JUXFramework;

namespace FOZ.Phases;

// In all of these, "forceGarageRefresh" says that a bigger garage was bought on the way to the yard, and has yet to be
// loaded.
public partial class TruckPurchaseYard
{
    public interface IListener
    {
        /// <summary>Called before the truck is built.</summary>
        void OnSelectionChanged(Truck truckData, int truckIndex, int totalTrucks);

        void OnShowLoadedTruck(VehicleTruck storeTruck, Truck truckData, int truckIndex, int totalTrucks);

        /// <summary>Called before the truck is named.</summary>
        void OnTruckPurchased(int truckIndex, Truck truck, bool ignoreBuildTrucks);

        void OnTruckRenamed(Truck truck, string name);
        void OnTrucksRefreshed();

        /// <summary>Opens the options over the yard.</summary>
        void OpenOptions();
    }

    /// <summary>A truck that stands in the yard already, and need not be built again.</summary>
    public interface ILoadedTruckData
    {
        Truck Data { get; }
        VehicleTruck Truck { get; }
    }

    public sealed class PreLoadedTruck(VehicleTruck truck, Truck data) : ILoadedTruckData
    {
        public Truck Data => data;
        public VehicleTruck Truck => truck;
    }

    public sealed class Back(bool forceGarageRefresh) : PhaseData
    {
        public readonly bool forceGarageRefresh = forceGarageRefresh;
    }

    /// <param name="vehicleTruck">The truck in the scene, which the receiver owns.</param>
    public sealed class PurchasedTruck(Truck truck, VehicleTruck vehicleTruck, bool forceGarageRefresh)
        : ReturnData<Truck>(truck)
    {
        public readonly VehicleTruck vehicleTruck = vehicleTruck;
        public readonly bool forceGarageRefresh = forceGarageRefresh;
    }

    /// <summary>The record for when the player wants a bigger garage for this truck.</summary>
    public sealed class Upgrade(ILoadedTruckData loadedTruck) : PhaseData
    {
        public readonly ILoadedTruckData loadedTruck = loadedTruck;
    }

    /// <param name="forcedRefresh">Whether the new stock has yet to be drawn.</param>
    public sealed class RefreshTruckData(bool forcedRefresh, bool forceGarageRefresh) : PhaseData
    {
        public readonly bool forcedRefresh = forcedRefresh;
        public readonly bool forceGarageRefresh = forceGarageRefresh;
    }
}
