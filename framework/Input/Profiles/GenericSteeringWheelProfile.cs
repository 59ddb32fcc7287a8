/*
 * Gives a wheel known by its name the steering wheel Meta, with no mappings set here.
 */
namespace JUXFramework;

public sealed class GenericSteeringWheelProfile : SteeringWheelControllerProfile
{
    public GenericSteeringWheelProfile(string name) => Name = name;
}
