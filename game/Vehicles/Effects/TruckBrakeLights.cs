/*
 * Hangs a red light 3.4 behind the truck's origin and 1.9 above it when the component starts, then
 * switches it each frame according to whether BrakeInput is above zero.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The red glow behind a truck that brakes.</summary>
public sealed class TruckBrakeLights : BrakeLights
{
    private SceneLight glow = null!;

    protected override void OnStarted()
    {
        glow = new SceneObject("Brake Glow").AddComponent<SceneLight>();
        glow.Placement.SetParent(Placement, keepWorldPlacement: false);
        glow.Placement.LocalPosition = new Vector3(0f, 1.9f, -3.4f);
        glow.Color = Color.Hex(0xFF2A14);
        glow.Intensity = 0.5f;
        glow.Range = 5f;
    }

    protected override void OnLateFrame() => glow.Enabled = BrakeInput > 0f;
}
