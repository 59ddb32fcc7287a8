using EngineLayer;

/// <summary>Sways the object a hair up and down, once in four seconds.</summary>
public class Breathe : Component
{
    protected override void OnFrame() =>
        Placement.RotateAround(Placement.Position, Placement.Right, (Numbers.PingPong(Clock.Time, 2f) - 1f) * 0.01f);
}
