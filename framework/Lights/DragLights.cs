namespace JUXFramework.Lights;

/// <summary>Three quick ambers, green, and then red for drivers who miss it.</summary>
public class DragLights()
    : RaceLights(
        new AmberLights(Amber),
        new AmberLights(Amber),
        new AmberLights(Amber),
        new GreenLights(0.3f),
        new RedLights(0f)
    )
{
    private const float Amber = 2f / 15f;
}
