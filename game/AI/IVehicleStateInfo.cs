using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>What a computer driver knows of its truck in this physics step.</summary>
public interface IVehicleStateInfo
{
    float previousThrottle { get; }
    float previousBrake { get; }
    float previousSteering { get; }
    int gear { get; }
    float previousHandbrake { get; }
    Vector3 angularVelocity { get; }
    Vector3 currentVelocity { get; }

    /// <summary>The slip of each wheel, along its way.</summary>
    float[] slipFriction { get; }

    /// <summary>1 going straight ahead, 0 sideways or standing, -1 backwards.</summary>
    float velocityDot { get; }

    /// <summary>Metres that the front axle is above the rear one.</summary>
    float axleHeightDifference { get; }
    InterpolatedPoint closestNode { get; }
    int closestNodeIndex { get; }
    float currentProgress { get; }
    Vector3 closestPointOnLine { get; }

    /// <summary>The friction of the ground at the start.</summary>
    float averageFrictionCoefficient { get; }
    float maxVelocity { get; }
    float deltaVelocity { get; }

    /// <summary>The speeds of the last second or so.</summary>
    CyclicArray frameVelocities { get; }

    /// <summary>When the truck finished; 0 until then.</summary>
    float completionTime { get; }
}
