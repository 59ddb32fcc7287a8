/*
 * Draws test buttons in the debug interface during a run, to damage or repair the player's truck
 * and to swap the shader of the ground. OnQUI acts on a press at once. The truck's buttons come
 * from OfferDamage and need an axle damage controller; the ground's button is there without one.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

// The run's part of the developer overlay.
public abstract partial class Event
{
    private const string PaintShader = "Game/Tools/VertexColorAlpha";

    /// <summary>
    /// Wheels are numbered from the front and from left to right, so 0 is front left and 3 is rear
    /// right. OfferDamage makes one button from each row.
    /// </summary>
    private static readonly (string Button, int[] Wheels)[] wheelBreaks =
    [
        ("Break Front Wheels", [0, 1]),
        ("Break Rear Wheels", [2, 3]),
        ("Break Front Left Wheel", [0]),
        ("Break Front Right Wheel", [1]),
        ("Break Rear Left Wheel", [2]),
        ("Break Rear Right Wheel", [3]),
    ];

    public override void OnQUI()
    {
        base.OnQUI();
        if (playerTruck.AxleDamageController is { } axles)
            OfferDamage(axles);
        if (QUI.Button("Set Level Debug Material"))
            ToggleGroundPaint();
    }

    /// <summary>
    /// The shader now on the mud's material decides the direction: the paint shader gives way to
    /// the platform's usual one, and any other gives way to the paint shader.
    /// </summary>
    private static void ToggleGroundPaint()
    {
        if (SceneObject.FindFirst<Mud>()?.GetComponent<MeshRenderer>()?.SharedMaterial is not { } material)
            return;
        string usual = Platform.Current.IsMobile ? "Game/Terrain/Mobile" : "Game/Terrain/Standard 8 Channel";
        material.Shader = Shader.Find(material.Shader.Name == PaintShader ? usual : PaintShader);
        EngineLog.Log("Changed shader to " + material.Shader.Name);
        // Surfaces with a renderer then share the mud's material, so a later toggle reaches them
        // through that one material.
        foreach (var surface in SceneObject.FindAll<Surface>())
            if (surface.SceneObject.HasComponent(out MeshRenderer? renderer))
                renderer.SharedMaterial = material;
    }

    private void OfferDamage(AxleDamageController axles)
    {
        if (QUI.Button("Toggle Invincible Axles"))
        {
            axles.Indestructible = !axles.Indestructible;
            EngineLog.Log("TURNING AXLE DAMAGE " + (axles.Indestructible ? "OFF" : "ON"));
        }
        if (QUI.Button("Repair Panels 100%"))
            playerTruck.RepairAll(true, 1f);
        foreach (var (button, wheels) in wheelBreaks)
            if (QUI.Button(button))
                foreach (int wheel in wheels)
                    playerTruck.BreakWheel(wheel);
        if (QUI.Button("Break Front Axle"))
            playerTruck.BreakAxle(0);
        if (QUI.Button("Break Rear Axle"))
            playerTruck.BreakAxle(1);
        if (QUI.Button("High damage front axle"))
            axles.SetAxleDamage(0, 0.9f);
        if (QUI.Button("High damage rear axle"))
            axles.SetAxleDamage(1, 0.9f);
    }
}
