/*
 * Sets out five groups of a painted sphere, a painted box and a small lamp along a diagonal, then
 * shows them under one picture effect at a time. Build puts the PostLayer and the EffectTour on
 * the camera and the PostVolume on an object of its own. The tour finds that volume when it
 * starts, so the volume has to be in the scene by then. On each frame it works out an index from
 * the scene clock and gives the volume a new profile only when the index has changed.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>
/// Paint and lamps in a row. Every second the next effect is switched on alone; first comes the picture without any.
/// </summary>
public sealed class EffectsScene : GalleryScene
{
    protected override void Build()
    {
        LookFrom(new Vector3(-4f, 1.4f, -7f), new Vector3(0f, 1f, 0f));
        var ground = new Material("Standard") { Color = Color.Hex(0x4A4E50) };
        ground.Values.SetFloat("_Glossiness", 0.9f);
        Show(MeshShapes.Plane, ground, Vector3.Zero, new Vector3(20f, 1f, 20f));
        var paint = Paint(Color.Hex(0x0FA79C));
        var lamp = new Material("Standard") { Color = Color.Black };
        lamp.Values.SetColor("_EmissionColor", new Color(4f, 3.4f, 2.4f));
        for (int i = 0; i < 5; i++)
        {
            Show(MeshShapes.Sphere, paint, new Vector3(i * 2f - 4f, 1f, i * 2f - 3f), Vector3.One * 2f);
            Show(MeshShapes.Box, paint, new Vector3(i * 2f - 2.6f, 0.5f, i * 2f - 3f));
            Show(MeshShapes.Sphere, lamp, new Vector3(i * 2f - 2.6f, 1.25f, i * 2f - 3f), Vector3.One * 0.4f);
        }
        Camera.SceneObject.AddComponent<PostLayer>();
        new SceneObject("Effects").AddComponent<PostVolume>();
        Camera.SceneObject.AddComponent<EffectTour>();
    }

    /// <summary>Goes through the effects, a second for each.</summary>
    private sealed class EffectTour : Component
    {
        private readonly EffectSettings[] effects =
        [
            new AmbientOcclusion(),
            new Bloom(),
            new ColorGrading(),
            new DepthOfField(),
            new MotionBlur(),
            new ScreenReflections(),
            new AutoExposure(),
        ];

        private PostVolume volume = null!;
        /// <summary>
        /// -1 stands for the picture without effects. It is also the index wanted during second 0,
        /// so the volume is left alone until the first change.
        /// </summary>
        private int shown = -1;

        protected override void OnStarted()
        {
            volume = SceneObject.FindFirst<PostVolume>()!;
            // The cast relies on DepthOfField being the fourth entry of the array; another order
            // there makes it throw.
            var lens = (DepthOfField)effects[3];
            lens.FocusDistance.Override(6f);
            lens.Aperture.Override(1.4f);
        }

        protected override void OnFrame()
        {
            // Seven effects and the bare picture make a round of eight seconds: second 0 gives 0 %
            // 8 - 1 = -1, second 1 gives 0, second 7 gives 6, and second 8 gives -1 again.
            int wanted = (int)Clock.SceneTime % (effects.Length + 1) - 1;
            if (wanted == shown)
                return;
            shown = wanted;
            // A fresh profile drops the previous effect without having to switch it off; its
            // Enabled override stays set, but it is no longer in the volume's profile.
            volume.SharedProfile = new EffectProfile();
            if (shown < 0)
                return;
            effects[shown].Enabled.Override(true);
            volume.SharedProfile.Set(effects[shown]);
            EngineLog.Log(effects[shown].GetType().Name);
        }
    }
}
