/*
 * Registers a template at start-up whose entity carries the arrow material. WaypointRenderer
 * builds its scene object from that template by name and then takes the material from this
 * component.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What the band of arrows looks like.</summary>
public class WaypointRendererEntity : Entity
{
    public const string TemplateName = "Waypoint";

    [Stored]
    private Material arrowMaterial = null!;

    [Stored]
    private Color guideTint = Color.White;

    public Material ArrowMaterial => arrowMaterial;
    public Color GuideTint => guideTint;

    [StartUpStep]
    internal static void Register()
    {
        // Made once and shared by whatever is built from the template.
        var arrows = new Material("Game/Effects/Guide");
        TemplateStore.Register(TemplateName, root =>
            root.AddComponent<WaypointRendererEntity>().arrowMaterial = arrows
        );
    }
}
