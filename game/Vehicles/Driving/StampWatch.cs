using EngineLayer;

namespace FOZ;

/// <summary>Notes when a truck's driver stamps on the throttle, from which a wheelie is told to be meant.</summary>
internal sealed class StampWatch(VehicleTruck truck)
{
    private const float FootOff = 0.2f, FootDown = 0.8f; // of the pedal's way
    private const float Rolling = 3f; // metres a second: at a green light everybody stamps

    private bool isFootOff;
    private double stampedAt = double.NegativeInfinity;

    /// <summary>Seconds since the last one while the truck was rolling.</summary>
    public float Age => (float)(Clock.StepTime - stampedAt);

    /// <summary>In each physics step.</summary>
    public void Note()
    {
        bool isFootDown = truck.Throttle > FootDown;
        if (isFootDown && isFootOff && truck.Speed > Rolling) stampedAt = Clock.StepTime;
        isFootOff = truck.Throttle < FootOff || (isFootOff && !isFootDown);
    }
}
