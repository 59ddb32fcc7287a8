/*
 * Sets a factor of 1 for rear wheel collisions and takes the rest of its wear handling from
 * WheelData.
 */
namespace FOZ;

public class WheelRearData : WheelData, IWearable
{
    public WheelRearData() { }

    public WheelRearData(WheelInfo info)
        : base(info) { }

    float IWearable.WheelRearCollisionWearFactor => 1f;
}
