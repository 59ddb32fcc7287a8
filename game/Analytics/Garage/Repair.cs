/*
 * Records a repair with the wear before and after. Current wear is read from the truck here, so
 * create it after the repair, with initialWear taken beforehand.
 */
namespace FOZ.Analytics.Events;

public sealed class Repair : TruckAnalytic
{
    public Repair(RepairManager manager, Truck truck, float initialWear, bool rewardAd, Profile profile)
        : base("repair", profile)
    {
        Add("repairCost", manager.TotalDiscountedRepairCost);
        Add("currTotalWear", truck.GetOverallWear());
        Add("prevTotalWear", initialWear);
        Add("repairCount", manager.PartCount);
        Add("rewardAd", rewardAd);
        Add("discountApplied", profile.TotalRepairDiscount);
    }
}
