using System.Linq;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The repair in the player's own garage, whose tools make it cheaper.</summary>
public class GarageRepairs : VisualRepairs
{
    public GarageRepairs(
        PartData[] parts,
        Truck truck,
        VehicleTruck vehicle,
        bool isTutorial,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner
    )
        : base(
            parts,
            truck,
            vehicle,
            profile.TotalRepairDiscount,
            profile.Name ?? "",
            isTutorial,
            data,
            listener,
            owner
        ) => repairMenu.SetGarageUpgrades(profile.GetOwnedTools().Length, Info.ByType<ToolUpgradeInfo>().Count());

    /// <summary>Must be called when the game has opened the repairs, and not the player.</summary>
    public void ComeUnasked() => repairMenu.BeginAtCancel();
}
