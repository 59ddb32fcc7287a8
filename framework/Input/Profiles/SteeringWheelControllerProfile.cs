/*
 * Gives the wheel profiles derived from it one common Meta to be recognised by.
 */
using EngineLayer;

namespace JUXFramework;

public abstract class SteeringWheelControllerProfile : DeviceProfile
{
    public const string STEERING_WHEEL_META = "STEERING_WHEEL";

    public override string Meta => STEERING_WHEEL_META;
}
