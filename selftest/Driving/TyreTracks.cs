using EngineLayer;

namespace FOZ.Tests;

/// <summary>Lets a truck leave marks outside of an event. They disappear with it.</summary>
public sealed class TyreTracks : Component
{
    private readonly GameSkidmarks marks = new(1024);

    protected override void OnCreated() => GetComponent<VehicleTruck>()!.SetSkidmarks(marks);

    protected override void OnFrame() => marks.Update();

    protected override void OnDestroyed() => marks.Destroy();
}
