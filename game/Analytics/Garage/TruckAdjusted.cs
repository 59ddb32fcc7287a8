/*
 * Records one changed setting by part type and description key. The value is read on creation, so
 * apply the change first.
 */
namespace FOZ.Analytics.Events;

public sealed class TruckAdjusted : TruckAnalytic
{
    public TruckAdjusted(IAdjustable setting, Profile profile)
        : base("truck_adjusted", profile)
    {
        Add("partKey", setting.AffectedPartType.Name);
        Add("adjustmentType", setting.DescriptionKey.key);
        Add("value", setting.GetValue());
    }
}
