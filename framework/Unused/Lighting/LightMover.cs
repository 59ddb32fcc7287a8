using System.Collections;
using EngineLayer;
using JUXFramework;

/// <summary>Lets a light wander from side to side, as if it hung in the wind.</summary>
public class LightMover : Component
{
    public float lerper; // where it is going, along x
    public float smoothTime = 0.3f;
    private float velocity;

    protected override void OnStarted() => StartRoutine(PickPlaces());

    protected override void OnFrame()
    {
        var position = Placement.Position;
        Placement.Position = position.SetX(
            Numbers.SmoothDamp(position.X, lerper, ref velocity, smoothTime, Clock.Delta)
        );
    }

    private IEnumerator PickPlaces()
    {
        var pause = Wait.Seconds(0.8f);
        while (true)
        {
            lerper = Numbers.Random.Next(50, 85) / 100f;
            yield return pause;
        }
    }
}
