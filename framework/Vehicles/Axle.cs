using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A pair of wheels with the body that carries them and their suspension, brake and steering settings.
/// </summary>
public sealed class Axle : Component
{
    public Placement? mount;
    public Wheel? leftWheel,
        rightWheel;
    public CapsuleCollider? underBodyCollider;
    public Wheel[] wheels = [];
    public bool powered;
    public float antiRollBarRate = 10000f; // newtons, when one tyre is pressed flat and the other free
    public float brakeFrictionTorque = 1500f, // newton metres at half pedal
        handbrakeFrictionTorque;
    public float camber; // degrees

    // Without effect: the truck's parts set these figures on each wheel. Other users of the library may read them.
    public float tireHeight = 0.2f;
    public float suspensionRate = 20000f,
        bumpRate = 4000f,
        reboundRate = 4000f;
    public float fastBumpFactor = 0.3f,
        fastReboundFactor = 0.3f;
    public Vector3 positionOffset;
    public float maxSteeringAngle;
    public float forwardGripFactor = 1f,
        sidewaysGripFactor = 0.4f;
    public float deltaCamber,
        oldCamber;
    public CarDynamics.Tires tires = CarDynamics.Tires.competition_front;
    public float tiresPressure = 200f,
        optimalTiresPressure = 200f;
    public float bumpStopRate = 32f,
        tireRate = 10000f,
        heightOffset;

    private PhysicsBody? _rigidbody;
    private AxleLink? _joint;

    public event Action<Contact> OnCollisionEnterEvent = delegate { };

    public PhysicsBody rigidbody =>
        _rigidbody ??= GetComponent<PhysicsBody>()
            ?? throw new InvalidOperationException(
                "Axle is trying to find Rigidbody but it isn't attached to this gameObject and it should be!"
            );

    public AxleLink joint =>
        _joint.Exists()
            ? _joint
            : _joint = GetComponent<AxleLink>()
                ?? throw new InvalidOperationException(
                    "Axle is trying to find ConfigurableJoint but it isn't attached to this gameObject and it should be!"
                );

    /// <summary>The velocity of the body along the axle's own axes.</summary>
    public Vector3 relativeVelocity => Placement.InverseDirection(rigidbody.Velocity);

    protected override void OnContactBegin(Contact contact) => OnCollisionEnterEvent(contact);
}
