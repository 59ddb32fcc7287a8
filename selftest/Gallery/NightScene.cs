/*
 * Turns the terrain of GroundScene into a night view by removing the sun, darkening the sky and
 * haze, and adding four spot lamps and three painted capsules. The base Build has to come first,
 * since it still turns the sun that is destroyed here.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>The arena at night under four floodlights whose shadows cross.</summary>
public sealed class NightScene : GroundScene
{
    protected override void Build()
    {
        base.Build();
        EngineObject.Destroy(Sun.SceneObject);
        Surroundings.SkyHigh = Color.Hex(0x0B1020);
        Surroundings.SkyLow = Color.Hex(0x1C2338);
        Surroundings.Cloud = Color.Hex(0x252A3C);
        Surroundings.HazeColor = Color.Hex(0x1A2034);
        Surroundings.HazeDensity = 0.004f;
        for (int i = 0; i < 4; i++)
        {
            var mast = new SceneObject("Floodlight");
            // The parity of i picks left or right and i < 2 picks near or far, so the four masts
            // stand at the corners of a rectangle.
            mast.Placement.Position = new Vector3(i % 2 == 0 ? -16f : 18f, 14f, i < 2 ? -12f : 16f);
            mast.Placement.LookAt(new Vector3(0f, 0f, -3f));
            var lamp = mast.AddComponent<SceneLight>();
            lamp.Kind = LightKind.Spot;
            lamp.CastsShadows = true;
            lamp.Range = 60f;
            lamp.SpotAngle = 75f;
            lamp.Color = i % 2 == 0 ? Color.Hex(0xFFE2B8) : Color.Hex(0xC9DCFF);
            lamp.Intensity = 420f;
        }
        var paint = Paint(Color.Hex(0xD0237A), Color.Hex(0xFFB020));
        for (int i = 0; i < 3; i++)
        {
            float x = i * 2.6f - 3f,
                z = -7f + i * 1.5f;
            // Asking for the height at the capsule's own x and z keeps it on the uneven ground,
            // with its centre one unit above.
            Show(MeshShapes.Capsule, paint, new Vector3(x, HeightAt(x, z) + 1f, z));
        }
    }
}
