/*
 * Drives a particle emitter and a projector and reads back their state. The emitter is switched
 * on, off, on again and paused, with engine time passing only while it emits. The projector needs
 * no time to pass, since FocusFromTop sets its pose and range at once.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class EffectTests : HeadlessTest
{
    [Fact]
    public void ParticleEmittersSwitchOnAndOffAndMayBeNull()
    {
        // These are extension methods, so they can be called on null: the setters do nothing and
        // the rate reads 0.
        ParticleEmitter? none = null;
        none.Enable(true);
        none.SetEmissionRate(5f);
        Assert.Equal(0f, none.GetEmissionRate());

        var dust = new SceneObject("dust").AddComponent<ParticleEmitter>();
        dust.SetEmissionRate(100f);
        dust.Enable(true);
        EngineLoop.Advance(0.5f);
        dust.Enable(false);
        Assert.Equal((false, 100f), (dust.IsPlaying, dust.GetEmissionRate()));
        dust.Enable(true); // while the last ones are still in the air
        Assert.True(dust.IsPlaying);
        dust.Pause();
        // Enabling doesn't end a pause.
        dust.Enable(true);
        Assert.True(dust.IsPaused);
    }

    [Fact]
    public void AProjectorShinesDownOnABox()
    {
        var projector = new SceneObject("shadow").AddComponent<Projector>();
        projector.HalfHeight = 1.1f;
        // The box's top is at 2 + 2 / 2 = 3, its height of 2 becomes Far, and 1.1 times half its
        // depth of 10 gives 5.5.
        projector.FocusFromTop(new Bounds(new Vector3(1f, 2f, 3f), new Vector3(4f, 2f, 10f)), Vector3.UnitX);
        Assert.Equal((0f, 2f, 5.5f), (projector.Near, projector.Far, projector.HalfHeight));
        Assert.True(Vectors.Same(new Vector3(1f, 3f, 3f), projector.Placement.Position));
        Assert.True(
            Vector3.Distance(-Vector3.UnitY, projector.Placement.Forward)
                + Vector3.Distance(Vector3.UnitX, projector.Placement.Up)
                < 0.001f
        );
    }
}
