using EngineLayer;

namespace FOZ;

/// <summary>
/// Notes when a truck's driver stamps on the throttle, which is how an intended wheelie is recognised.
/// </summary>
internal sealed class StampWatch(VehicleTruck truck)
{
    private const float FootOff = 0.2f,
        FootDown = 0.8f; // shares of the pedal's travel
    private const float Rolling = 3f; // metres a second: at a green light everybody stamps

    private bool isFootOff;
    private double stampedAt = double.NegativeInfinity;

    /// <summary>Seconds since the driver last stamped on the throttle of the rolling truck.</summary>
    public float Age => (float)(Clock.StepTime - stampedAt);

    /// <summary>Must be called in each physics step.</summary>
    public void Note()
    {
        bool isFootDown = truck.Throttle > FootDown;
        if (isFootDown && isFootOff && truck.Speed > Rolling)
            stampedAt = Clock.StepTime;
        isFootOff = truck.Throttle < FootOff || (isFootOff && !isFootDown);
    }
}
