using EngineLayer;

/// <summary>Lets shiny things see the place from here, and anew in every frame: for showrooms whose lights move.</summary>
public class Probe : Component
{
    protected override void OnFrame()
    {
        Surroundings.ReflectionPoint = Placement.Position;
        Surroundings.RefreshReflection();
    }
}
