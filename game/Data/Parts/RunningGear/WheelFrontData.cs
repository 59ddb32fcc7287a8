/*
 * Sets a factor of 1 for front wheel collisions and takes the rest of its wear handling from
 * WheelData.
 */
namespace FOZ;

public class WheelFrontData : WheelData, IWearable
{
    public WheelFrontData() { }

    public WheelFrontData(WheelInfo info)
        : base(info) { }

    float IWearable.WheelFrontCollisionWearFactor => 1f;
}
