/*
 * The front tyre, which adds to the common tyre wear some from steering and from front wheel
 * collisions.
 */
namespace FOZ;

public class TyreFrontData : TyreData, IWearable
{
    public TyreFrontData() { }

    public TyreFrontData(TyreInfo info)
        : base(info) { }

    protected override string PressureKey => "front_tyre_pressure";

    float IWearable.SteeringWearFactor => 0.2f;
    float IWearable.WheelFrontCollisionWearFactor => 1f;
}
