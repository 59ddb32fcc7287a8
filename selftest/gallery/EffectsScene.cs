/*
 * Lays out a fixed still life of painted spheres, boxes and glowing lamps, then puts the given
 * effects over it through one profile. Since the objects and the camera are the same whatever is
 * passed in, pictures of two of these scenes differ by their effects alone. With no effects the
 * layer and the volume are still added, with an empty profile.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>The paints again, with one effect switched on by its name, or all of the usual ones.</summary>
public sealed class EffectsScene(params EffectSettings[] effects) : GalleryScene
{
    /// <summary>
    /// Makes new effects at every call. Build changes the ones it is given, so scenes must not
    /// share them.
    /// </summary>
    public static EffectSettings[] Usual => [new AmbientOcclusion(), new ScreenReflections(), new Bloom(), new ColorGrading()];

    protected override void Build()
    {
        LookFrom(new Vector3(-4f, 1.4f, -7f), new Vector3(0f, 1f, 0f));
        var ground = new Material("Standard") { Color = Color.Hex(0x8E6A50) };
        ground.Values.SetFloat("_Glossiness", 0.1f);
        Show(MeshShapes.Plane, ground, Vector3.Zero, new Vector3(20f, 1f, 20f));
        var paint = new Material("Game/Car/CarShader");
        paint.Values.SetColor("_Color", Color.Hex(0x0FA79C));
        paint.Values.SetColor("_PearlColor", Color.Hex(0x0FA79C));
        paint.Values.SetFloat("_Glossiness", 1f);
        var lamp = new Material("Standard") { Color = Color.Black };
        lamp.Values.SetColor("_EmissionColor", new Color(4f, 3.4f, 2.4f));
        // The row runs away from the camera to the right: the large sphere goes from (-4, 1, -3)
        // at i = 0 to (4, 1, 5) at i = 4, with a box and its lamp 1.4 to the right of it.
        for (int i = 0; i < 5; i++)
        {
            Show(MeshShapes.Sphere, paint, new Vector3(i * 2f - 4f, 1f, i * 2f - 3f), Vector3.One * 2f);
            Show(MeshShapes.Box, paint, new Vector3(i * 2f - 2.6f, 0.5f, i * 2f - 3f));
            Show(MeshShapes.Sphere, lamp, new Vector3(i * 2f - 2.6f, 1.25f, i * 2f - 3f), Vector3.One * 0.4f);
        }

        Camera.SceneObject.AddComponent<PostLayer>();
        var profile = new EffectProfile();
        foreach (var effect in effects)
        {
            effect.Enabled.Override(true);
            profile.Set(effect);
        }
        new SceneObject("Effects").AddComponent<PostVolume>().SharedProfile = profile;
    }
}
