/*
 * Supplies vehicle control settings with a fixed steering sensitivity of one half.
 */
namespace FOZ;

public sealed class DefaultVehicleControlSettings : VehicleController.ISettings
{
    public float SteeringSensitivity => 0.5f;
}
