/*
 * The front axle, which also wears from front axle collisions.
 */
namespace FOZ;

public class AxleFrontData : AxleData, IWearable
{
    public AxleFrontData() { }

    public AxleFrontData(AxleInfo info)
        : base(info) { }

    float IWearable.AxleFrontCollisionWearFactor => 1f;
}
