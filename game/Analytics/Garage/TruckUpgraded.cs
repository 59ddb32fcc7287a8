/*
 * Records one changed part, beside the figures of the selected truck.
 */
namespace FOZ.Analytics.Events;

public sealed class TruckUpgraded : TruckAnalytic
{
    public TruckUpgraded(ModifiedPart change, Profile profile)
        : base("truck_upgraded", profile)
    {
        // A null part means that one was taken off.
        Add("partKey", change.part?.Info.Key ?? "Part Remove");
        Add("partDamage", change.part.GetWearOrDefault());
    }
}
