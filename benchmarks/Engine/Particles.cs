/*
 * Times one advance of all emitters together with one draw of their particles. Run spreads a fixed
 * number of particles over the emitters and keeps that number steady, then runs a frame to prepare
 * the view before the timing starts.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>60 emitters with 5,000 living particles: moving them, then handing them to the driver.</summary>
internal static class Particles
{
    private const int Emitters = 60,
        Alive = 5000;

    public static IEnumerable<Figure> Run()
    {
        double seconds = Measure.InEngine(
            () =>
            {
                var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
                for (int i = 0; i < Emitters; i++)
                {
                    var dust = TemplateStore.Make("Particles/Dust").GetComponent<ParticleEmitter>()!;
                    dust.Placement.Position = new Vector3(i % 10 - 5f, 0f, 12f + i / 10);
                    // No new particles appear by themselves and none should run out of its long
                    // life while measuring, so the load stays the same from call to call.
                    dust.Rate = 0f;
                    dust.Maximum = Alive;
                    dust.Lifetime = 1000f;
                    // Shares out the remainder: 5000 % 60 = 20, so the first 20 emitters get 84
                    // and the other 40 get 83, together 5000.
                    dust.Emit(i < Alive % Emitters ? Alive / Emitters + 1 : Alive / Emitters);
                }
                EngineLoop.Frame(0.01); // makes the camera's view and compiles
                return Measure.BestCalls(() =>
                {
                    ParticleEmitter.AdvanceAll();
                    if (ParticleRenderer.HasWork(camera.View, LayerTable.AllLayers))
                        ParticleRenderer.Draw(ShaderFeatures.For(0, ShadowKind.Off, ShaderFeatures.WritesScreenColors));
                });
            },
            draws: true
        );
        yield return new Figure("particles", seconds * 1000, "ms") { Budget = 0.7 };
    }
}
