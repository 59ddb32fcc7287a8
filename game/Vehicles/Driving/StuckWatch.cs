using EngineLayer;

namespace FOZ;

/// <summary>Tells a truck that can't get away from one that stands because its driver wants it to.</summary>
internal sealed class StuckWatch(VehicleTruck truck)
{
    private const float FootDown = 0.8f; // share of a pedal's travel
    private const float Standing = 1.5f; // metres a second; wheels that spin against a wall shake the truck
    private const float OnItsSide = 0.3f; // how far up its roof still points

    private double freeAt;

    /// <summary>
    /// Seconds that the truck has been lying on its side or roof, or hasn't moved although its driver wanted it to.
    /// </summary>
    public float Time => (float)(Clock.StepTime - freeAt);

    // On the handbrake, or with both pedals down, the driver only revs the engine.
    private bool WantsToMove => truck.Handbrake == 0f && truck.Throttle > FootDown != truck.Brake > FootDown;

    /// <summary>Must be called in each physics step.</summary>
    public void Note()
    {
        bool isLying = truck.Placement.Up.Y < OnItsSide;
        if (!(isLying || WantsToMove) || truck.rigidbody.Velocity.Length() > Standing)
            freeAt = Clock.StepTime;
    }
}
