using EngineLayer;
using FOZ;

namespace VehicleStates;

/// <summary>Spins the wheels for a moment, as anyone would on the roof, and then asks to be put back.</summary>
public sealed class UpsideDown(
    VehicleTruck truck,
    RacingLine racingLine,
    DriverTraitInfo traits,
    IVehicleStateInfo state
) : ControlBase(truck, racingLine, traits, state)
{
    private const float UPSIDE_DOWN_DOT_THRESHOLD = 0.3f;

    private float upsideDownTime;

    public override float GetScore()
    {
        bool isOver = truck.Placement.Up.Y < UPSIDE_DOWN_DOT_THRESHOLD;
        upsideDownTime = isOver ? upsideDownTime + Clock.Delta : 0f;
        return isOver ? 1f : 0f;
    }

    protected override float CalculateAccelerator() => Numbers.Random.Next(0f, 0.5f);

    protected override float CalculateSteering() => 0f;

    protected override bool CalculateRespawn() => upsideDownTime > traits.MaximumUpsideDownTime;
}
