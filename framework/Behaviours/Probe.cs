using EngineLayer;

/// <summary>
/// Makes shiny things reflect their surroundings as seen from here, refreshed every frame, for showrooms whose lights
/// move.
/// </summary>
public class Probe : Component
{
    protected override void OnFrame()
    {
        Surroundings.ReflectionPoint = Placement.Position;
        Surroundings.RefreshReflection();
    }
}
