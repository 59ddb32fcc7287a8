using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Keeps track of how long a truck and each of its wheels have been in the air, or on the ground.</summary>
internal sealed class TruckContacts(Wheel[] wheels)
{
    // When each wheel was last seen on the ground, and off it.
    private readonly double[] airbourneTimes = new double[4],
        groundedTimes = new double[4];
    private double airbourneTime,
        lastChassisCollisionTime = -1.0;

    /// <summary>Whether the body hit something in this step.</summary>
    public bool DidCollide { get; private set; }

    // Contacts are only reported when a step has ended, so they still count during the next one.
    public bool IsChassisColliding => Clock.StepTime - lastChassisCollisionTime < 1.5 * Clock.StepLength;

    /// <summary>Seconds since wheels or body last touched anything.</summary>
    public float TimeInAir => IsTouchingAnything ? 0f : (float)(Clock.StepTime - airbourneTime);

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

    public float TimeOffGround(int wheel) =>
        wheels[wheel].onGroundDown ? 0f : (float)(Clock.StepTime - airbourneTimes[wheel]);

    public float TimeOnGround(int wheel) =>
        wheels[wheel].onGroundDown ? (float)(Clock.StepTime - groundedTimes[wheel]) : 0f;

    /// <summary>Must be called in each physics step, because all times are counted from here.</summary>
    public void Note()
    {
        if (IsTouchingAnything)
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
