/*
 * Checks that the rehearsal in PreLoader leaves no shader to be compiled during play. For a low
 * and a high quality, Run loads the scene that Night builds, lets PreLoader rehearse with its
 * camera, and only then notes the count of programs made. It goes on to light a lamp, emit each
 * effect and render once without the post layer; whatever the count has grown by is the result.
 * Both levels are added into one figure.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Benchmarks;

/// <summary>
/// Shaders that have to be compiled after a night scene has been loaded, while dust, smoke and the like come into sight
/// for the first time, a lamp is lit and a photo is taken: each of them would halt the game for a moment.
/// </summary>
internal static class FirstPuffs
{
    private static readonly string[] effects =
    [
        "Dust",
        "Smoke",
        "Flame",
        "Mud",
        "Earth",
        "Shreds",
        "Splat",
        "Spray",
        "Sparks",
        "Confetti",
    ];

    public static IEnumerable<Figure> Run()
    {
        int made = 0;
        foreach (var level in (QualityLevel[])[QualityLevel.Low, QualityLevel.High])
            made += Measure.InEngine(
                () =>
                {
                    // The quality is set before the scene loads, so that loading and rehearsal
                    // already happen at the level under test.
                    Quality.Use(level);
                    SceneList.Register("Night", 1, static () => new Night());
                    SceneList.Load("Night");
                    // At least one frame runs before IsLoading is asked, and frames go on until
                    // the loading has ended.
                    do EngineLoop.Frame(0.01);
                    while (SceneList.IsLoading);
                    EngineLoop.Frame(0.01);
                    var camera = SceneObject.FindByName("Camera")!.GetComponent<SceneCamera>()!;
                    PreLoader.Rehearse(camera.Placement);
                    // Read after the rehearsal, so that programs made by loading or rehearsing
                    // don't count. Moving it up would blame them on play.
                    int before = Shader.ProgramsMade;
                    new SceneObject("Lamp").AddComponent<SceneLight>().Placement.Position = new Vector3(0f, 0f, 8f);
                    foreach (string effect in effects)
                    {
                        var emitter = TemplateStore.Make("Particles/" + effect).GetComponent<ParticleEmitter>()!;
                        emitter.Placement.Position = new Vector3(0f, 0f, 8f);
                        emitter.Emit(3);
                        // A frame after each effect gives its particles a chance to be drawn,
                        // which is when a missing program would show up in the count.
                        EngineLoop.Frame(0.01);
                    }
                    camera.GetComponent<PostLayer>()!.Enabled = false; // as photos and the big screen show the world
                    // Renders with the post layer off, a different path from the frames above, and
                    // has to come before the count is read again.
                    camera.RenderNow();
                    return Shader.ProgramsMade - before;
                },
                draws: true
            );
        // One program made at either quality already breaks the budget of 0.
        yield return new Figure("first-puffs", made, "shaders compiled in play") { Budget = 0 };
    }

    /// <summary>
    /// Holds what can call for different shaders: a post layer with bloom, a sun that casts shadows
    /// and a lit box. Run finds the camera by the name "Camera", so that name has to stay.
    /// </summary>
    private sealed class Night : ISceneBuilder
    {
        public IEnumerable<float> Build(Scene scene)
        {
            new SceneObject("Camera").AddComponent<SceneCamera>().SceneObject.AddComponent<PostLayer>();
            var bloom = new Bloom();
            bloom.Enabled.Override(true);
            var profile = new EffectProfile();
            profile.Set(bloom);
            new SceneObject("Effects").AddComponent<PostVolume>().SharedProfile = profile;
            var moon = new SceneObject("Moon").AddComponent<SceneLight>();
            moon.Kind = LightKind.Sun;
            moon.CastsShadows = true;
            moon.Placement.Rotation = Rotations.Euler(40f, 30f, 0f);
            var box = new SceneObject("Box");
            // The box stands 2 units further along z than the lamp and the puffs, which Run puts
            // at z = 8.
            box.Placement.Position = new Vector3(0f, 0f, 10f);
            box.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Box;
            box.AddComponent<MeshRenderer>().SharedMaterial = new Material("Standard");
            yield return 1f;
        }
    }
}
