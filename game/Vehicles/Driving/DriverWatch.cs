using EngineLayer;

namespace FOZ;

/// <summary>What a truck's driver does with the pedals, as far as it matters for tricks.</summary>
internal sealed class DriverWatch(VehicleTruck truck)
{
    private const float FootOff = 0.2f, FootDown = 0.8f; // of a pedal's way
    private const float Rolling = 3f, Standing = 1.5f; // metres a second; wheels that spin against a wall shake the truck
    private const float OnItsSide = 0.3f; // how far up its roof still points

    private bool isFootOff;
    private double stampedAt = double.NegativeInfinity, movedAt;

    /// <summary>Seconds since he last stamped on the throttle while the truck was rolling: at a green light everybody does.</summary>
    public float StampTime => (float)(Clock.StepTime - stampedAt);

    /// <summary>Seconds that he has been on a pedal, and the truck didn't move, or that it has been lying on its side or roof.</summary>
    public float StuckTime => (float)(Clock.StepTime - movedAt);

    /// <summary>In each physics step.</summary>
    public void Note()
    {
        bool isFootDown = truck.Throttle > FootDown;
        if (isFootDown && isFootOff && truck.Speed > Rolling) stampedAt = Clock.StepTime;
        isFootOff = truck.Throttle < FootOff || (isFootOff && !isFootDown);
        bool isTrying = isFootDown || truck.Brake > FootDown || truck.Placement.Up.Y < OnItsSide;
        if (!isTrying || truck.rigidbody.Velocity.Length() > Standing) movedAt = Clock.StepTime;
    }
}
