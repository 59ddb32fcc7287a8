/*
 * Marks tyres as rear ones, with their own pressure key and a factor of 1 for rear wheel
 * collisions.
 */
namespace FOZ;

public class TyreRearData : TyreData, IWearable
{
    public TyreRearData() { }

    public TyreRearData(TyreInfo info)
        : base(info) { }

    protected override string PressureKey => "rear_tyre_pressure";

    float IWearable.WheelRearCollisionWearFactor => 1f;
}
