/*
 * Drives trucks over ground, mud and tarmac and checks what their wheels throw up, what sticks and
 * what wears off. The tests read live counts from the wheel and body components, and several stop
 * as soon as the effect appears, since Drive tells whether its end condition was met. Surface
 * settings are changed on the surfaces the game hands out, before the truck drives.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.Damage;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The smoke, earth and mud that wheels throw up.</summary>
public sealed class WheelEffectsTests : GameTest
{
    [Fact]
    public void TyresSmokeOnlyWhileTheySlip()
    {
        using var trial = new Trial(TestTrucks.Pro());
        bool Smokes() => trial.Truck.axles.allWheels.Any(wheel => wheel.skidSmoke!.Count > 0);
        // Full throttle with full lock forces a slip; the drive ends at the first puff.
        Assert.True(trial.Drive(3f, () => trial.Truck.Hold(throttle: 1f, steering: 1f), until: Smokes));
        // Six seconds of steady rolling give the puffs already in the air time to fade, so a count
        // above zero would mean new smoke.
        trial.Drive(6f, () => trial.HoldSpeed(8f));
        Assert.False(Smokes());
    }

    [Theory]
    [InlineData(1f, true)] // a field
    [InlineData(0f, false)] // a crushed car, or a deck of steel
    public void ClodsFlyOnlyOffCrumblingGroundAndLeaveMarks(float crumbles, bool fly)
    {
        using var trial = new Trial(TestTrucks.Pro());
        // Set on every surface, so that the outcome does not depend on which one the wheels touch.
        foreach (var surface in Surfaces.GetSurfaces())
            surface.crumbles = crumbles;
        Assert.Equal(
            fly,
            trial.Drive(
                3f,
                () => trial.Truck.Hold(throttle: 1f),
                until: () => trial.Truck.GetComponent<ThrownEarth>()!.MarkCount > 0
            )
        );
    }

    [Theory]
    [InlineData(250)] // the plainest pictures
    [InlineData(1000)]
    public void EarthIsThrownUpAtEveryGraphicsQuality(int shaderLevel)
    {
        // Set before the trial, so that the truck is built at this level.
        Quality.ShaderLevel = shaderLevel;
        using var trial = new Trial(TestTrucks.Middling());
        foreach (var surface in Surfaces.GetSurfaces())
            surface.crumbles = 1f;
        Assert.True(
            trial.Drive(
                2f,
                () => trial.Truck.Hold(throttle: 1f),
                until: () => trial.Truck.GetComponent<ThrownEarth>()!.FlyingCount >= 40
            )
        );
    }

    [Fact]
    public void DryTyresLoseTheirMudGraduallyButNeverAllOfIt()
    {
        using var trial = new Trial(TestTrucks.Pro());
        for (int wheel = 0; wheel < 4; wheel++)
            trial.Truck.SetWheelCoverage(wheel < 2 ? 1f : 0.531f, 0f, wheel);
        trial.Drive(3f, () => trial.Truck.Hold(throttle: 1f));
        float[] mud =
        [
            .. trial
                .Truck.GetComponentsInChildren<MudWheelEffects>()
                .Select(wheel =>
                {
                    // The coverage is read from the material's properties, which have to be
                    // written first.
                    wheel.ForceUpdateMaterials();
                    return wheel.PropertyBlock.GetFloat(Shader.IdOf("_MudCoverage"));
                })
                .Order(),
        ];
        // Sorted from least to most, the first two are the wheels that began at 0.531 and have
        // come down to the floor; the others must have lost some mud, but not much.
        Assert.All(mud[..2], share => Assert.Equal(0.53f, share, 0.0005f));
        Assert.All(mud[2..], share => Assert.InRange(share, 0.8f, 0.999f));
    }

    [Fact]
    public void MudFromTheWheelsSticksToTheBody()
    {
        using var trial = new Trial(TestTrucks.Middling());
        trial.AddMud(10f, 60);
        float Mud() => trial.Truck.GetComponentsInChildren<MudDamageTarget>().Sum(panel => panel.TotalMud);
        // The body starts clean, so mud found later was thrown there during the drive.
        Assert.Equal(0f, Mud());
        // Few of the clods may stick, and chance decides which; here all of them may.
        foreach (var clods in trial.Truck.GetComponentsInChildren<MudParticle>(includeInactive: true))
            clods.GetComponent<ParticleEmitter>()!.HitShare = 1f;
        trial.Drive(8f, () => trial.Truck.Hold(throttle: 1f));
        Assert.True(Mud() > 0f);
        Assert.True(MathF.Abs(trial.Truck.Placement.Up.Y) > 0.8f); // it has not rolled in it
    }
}
