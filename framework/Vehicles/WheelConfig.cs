/*
 * Copies one set of grip and friction values into a wheel, choosing front or rear grip by its
 * corner. Wheels get plain numbers, so a value changed here later reaches a wheel only when
 * ApplyTo is called for it again.
 */
namespace JUXFramework;

/// <summary>Grip and friction that all wheels share, whatever tyres they wear.</summary>
public sealed class WheelConfig : Config
{
    public float FrontTargetForwarGripFactor = 1f,
        FrontTargetSidewaysGripFactor = 0.7f;
    public float RearTargetForwarGripFactor = 1f,
        RearTargetSidewaysGripFactor = 0.8f;

    /// <summary>The sideways grip that the rear wheels keep in a slide.</summary>
    public float MinSidewaysGripFactor = 0.22f;

    public float StaticFrictionCoefficient = 1f,
        WheelFrictionTorque = 0.5f,
        SlipVeloThreshold = 4f,
        RollingFrictionCoefficientFactor = 1f;

    public void ApplyTo(Wheel wheel)
    {
        // Relies on the order of WheelPos: FRONT_LEFT (0) and FRONT_RIGHT (1) pass, REAR_LEFT (2)
        // doesn't. Reordering the enum would hand out the wrong grips.
        bool isFront = wheel.wheelPos <= WheelPos.FRONT_RIGHT;
        wheel.forwardGripFactor = wheel.targetForwardGripFactor = isFront
            ? FrontTargetForwarGripFactor
            : RearTargetForwarGripFactor;
        wheel.sidewaysGripFactor = wheel.targetSidewaysGripFactor = isFront
            ? FrontTargetSidewaysGripFactor
            : RearTargetSidewaysGripFactor;
        wheel.minSidewaysGripFactor = MinSidewaysGripFactor;
        wheel.staticFrictionCoefficient = StaticFrictionCoefficient;
        wheel.wheelFrictionTorque = WheelFrictionTorque;
        wheel.slipVeloThreshold = SlipVeloThreshold;
        wheel.rollingFrictionCoefficientFactor = RollingFrictionCoefficientFactor;
    }
}
