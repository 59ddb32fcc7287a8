using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Keeps track of how long a truck and each of its wheels have been in the air, or on the ground.</summary>
internal sealed class TruckContacts(Wheel[] wheels)
{
    private const float SlowestFlight = 1.5f, // metres a second
        LongestPause = 0.5f; // seconds

    // When each wheel was last seen on the ground, and off it.
    private readonly double[] airbourneTimes = new double[4],
        groundedTimes = new double[4];
    private double airbourneTime,
        lastChassisCollisionTime = -1.0,
        hangingSince;

    /// <summary>Whether the body hit something in this step.</summary>
    public bool DidCollide { get; private set; }

    // Contacts are only reported when a step has ended, so they still count during the next one.
    public bool IsChassisColliding => Clock.StepTime - lastChassisCollisionTime < 1.5 * Clock.StepLength;

    /// <summary>Seconds since wheels or body last touched anything, or the truck hung still.</summary>
    public float TimeInAir => IsTouchingAnything || HangsStill ? 0f : (float)(Clock.StepTime - airbourneTime);

    private bool IsTouchingAnything
    {
        get
        {
            foreach (Wheel wheel in wheels)
                if (!wheel.broken && wheel.onGroundDown)
                    return true;
            return IsChassisColliding;
        }
    }

    // A truck that flies is slow only for a moment, at the top of its jump. One that stays slow lies on its axles, as
    // astride a wall.
    private bool HangsStill => Clock.StepTime - hangingSince > LongestPause;

    public float TimeOffGround(int wheel) =>
        wheels[wheel].onGroundDown ? 0f : (float)(Clock.StepTime - airbourneTimes[wheel]);

    public float TimeOnGround(int wheel) =>
        wheels[wheel].onGroundDown ? (float)(Clock.StepTime - groundedTimes[wheel]) : 0f;

    /// <summary>Must be called in each physics step, because all times are counted from here.</summary>
    public void Note(Vector3 velocity)
    {
        bool isTouching = IsTouchingAnything;
        if (isTouching || velocity.Length() > SlowestFlight)
            hangingSince = Clock.StepTime;
        if (isTouching || HangsStill)
            airbourneTime = Clock.StepTime;
        for (int wheel = 0; wheel < wheels.Length; wheel++)
            (wheels[wheel].onGroundDown ? airbourneTimes : groundedTimes)[wheel] = Clock.StepTime;
    }

    public void Begin(Contact contact)
    {
        if (contact.Other.SceneObject.Layer == LayerTable.T4m)
            airbourneTime = Clock.ExactTime;
        DidCollide = true;
    }

    public void Stay()
    {
        DidCollide = false;
        airbourneTime = lastChassisCollisionTime = Clock.StepTime;
    }

    public void End() => DidCollide = false;
}
