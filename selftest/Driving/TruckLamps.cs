/*
 * Hangs two headlamps, two brake lamps and one red light on the truck when the component is
 * created. The headlamps then stay as they are, while each late frame switches the brake lamps and
 * the glow together from the drivetrain's brake value.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>The lamps of the pick-up: bright in front, and red behind while it brakes.</summary>
public sealed class TruckLamps : Component
{
    // Just over the glass of the model, in metres from the ground below the truck's middle.
    private static readonly Vector3 headlamp = new(0.74f, 2.2f, 2.645f), tailLamp = new(0.985f, 2.2f, -2.634f);
    private static readonly Vector3 headlampSize = new(0.2f, 0.2f, 0.06f), tailLampSize = new(0.092f, 0.342f, 0.052f);

    private readonly MeshRenderer[] brakeLamps = new MeshRenderer[2];
    private TestTruck truck = null!;
    private SceneLight glow = null!;

    protected override void OnCreated()
    {
        truck = GetComponent<TestTruck>()!;
        var white = MakeLit(new Vector4(5f, 4.2f, 3f, 1f));
        var red = MakeLit(new Vector4(7f, 0.25f, 0.12f, 1f));
        for (int i = 0; i < 2; i++)
        {
            // Mirrors only X: i = 0 gives -1 and i = 1 gives 1, so the headlamps sit at x = -0.74
            // and x = 0.74 with the same height and depth.
            var side = new Vector3(i * 2f - 1f, 1f, 1f);
            Add("Headlamp", MeshShapes.Sphere, headlamp * side, headlampSize, white);
            brakeLamps[i] = Add("Brake Lamp", MeshShapes.Box, tailLamp * side, tailLampSize, red);
        }
        glow = new SceneObject("Brake Glow").AddComponent<SceneLight>();
        // Without keeping the world placement, the local position set next is an offset from the
        // truck, behind its tail.
        glow.Placement.SetParent(Placement, keepWorldPlacement: false);
        glow.Placement.LocalPosition = new Vector3(0f, 1.9f, -3.4f);
        (glow.Color, glow.Intensity, glow.Range) = (Color.Hex(0xFF2A14), 0.5f, 5f);
    }

    protected override void OnLateFrame()
    {
        // Any brake value above zero lights the lamps fully; there are no steps between.
        bool isBraking = truck.Drivetrain.brake > 0f;
        brakeLamps[0].Enabled = brakeLamps[1].Enabled = glow.Enabled = isBraking;
    }

    private MeshRenderer Add(string name, Mesh shape, Vector3 position, Vector3 size, Material material)
    {
        var lamp = new SceneObject(name);
        lamp.Placement.SetParent(Placement, keepWorldPlacement: false);
        (lamp.Placement.LocalPosition, lamp.Placement.LocalScale) = (position, size);
        lamp.AddComponent<MeshHolder>().SharedMesh = shape;
        var renderer = lamp.AddComponent<MeshRenderer>();
        (renderer.SharedMaterial, renderer.CastsShadows) = (material, false);
        return renderer;
    }

    private static Material MakeLit(Vector4 light)
    {
        // With a black base colour the lamp's look comes from the emission set below.
        var material = new Material("Standard") { Color = Color.Black };
        material.Values.SetVector("_EmissionColor", light);
        return material;
    }
}
