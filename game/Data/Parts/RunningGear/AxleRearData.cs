/*
 * The rear axle, which also wears from rear axle collisions.
 */
namespace FOZ;

public class AxleRearData : AxleData, IWearable
{
    public AxleRearData() { }

    public AxleRearData(AxleInfo info)
        : base(info) { }

    float IWearable.AxleRearCollisionWearFactor => 1f;
}
