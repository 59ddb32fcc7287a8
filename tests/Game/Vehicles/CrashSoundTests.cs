/*
 * Measures how loud a truck's fall sounds in the mixer's recording and compares falls onto the
 * roof, onto the wheels and from a sideways tip. The test calls LoudnessOfFall for each truck,
 * height and roll; that builds a truck and a listener, records the fall, removes both and passes
 * the samples to LoudestMoment, which gives decibels. Only differences between falls are compared,
 * so the zero point of the scale does not matter.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using FOZ.Tests;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CrashSoundTests : GameTest
{
    private const float Upright = 0f,
        OnItsRoof = 180f,
        Tipping = 65f; // degrees to the side

    /// <summary>Nothing in an evening is louder than a truck that comes down on its roof.</summary>
    [Fact]
    public void LandingOnTheRoofIsLouderThanOnWheelsOrRollingOver()
    {
        ProvingGround.Make();
        Truck[] trucks = [TestTrucks.Starter(), TestTrucks.Pro()];
        foreach (Truck truck in trucks)
        {
            foreach (float height in (float[])[1f, 3f, 8f])
            {
                float wheels = LoudnessOfFall(truck, height, Upright),
                    roof = LoudnessOfFall(truck, height, OnItsRoof);
                Assert.True(
                    roof > wheels + 2f,
                    $"From {height} m {truck.TruckName} has {roof:0.0} dB on its roof and {wheels:0.0} on its wheels."
                );
            }
            // At height 0 the tilted truck starts on the ground and tips over from rest.
            float rolling = LoudnessOfFall(truck, 0f, Tipping),
                drop = LoudnessOfFall(truck, 1f, OnItsRoof);
            Assert.True(
                rolling < drop - 2f,
                $"{truck.TruckName} rolls over with {rolling:0.0} dB and drops with {drop:0.0}."
            );
        }
    }

    /// <summary>The loudness of a fall in decibels, as heard from 8 metres behind.</summary>
    private static float LoudnessOfFall(Truck truck, float height, float roll)
    {
        var creation = TestTrucks.Create(truck, Vector3.Zero, audio: Context.Current.Get<IAudio>());
        RunUntil(() => creation.IsCompleted);
        VehicleTruck vehicle = creation.Result;
        var ears = new SceneObject("Ears");
        ears.AddComponent<SoundListener>();
        ears.Placement.Position = new Vector3(0f, 3f, -8f);
        EngineLoop.Advance(1f);

        vehicle.Move(Vector3.Zero, Rotations.Euler(0f, 0f, roll));
        // The lowest point depends on the roll, so the truck is turned at the origin first and
        // then raised by the difference: with a lowest point of -2.5 and a height of 3 it goes to
        // 5.5.
        vehicle.Move(Vector3.UnitY * (height - vehicle.Bounds(enabledOnly: true).Min.Y), Rotations.Euler(0f, 0f, roll));
        vehicle.SetVelocity(Vector3.Zero, Vector3.Zero);
        List<float> heard = SoundMixer.Recording = [];
        EngineLoop.Advance(3f);
        SoundMixer.Recording = null;
        EngineObject.Destroy(vehicle.SceneObject);
        EngineObject.Destroy(ears);
        EngineLoop.Frame(0.0);

        Assert.True(heard.Max(MathF.Abs) <= 1.0001f, "It clips.");
        return LoudestMoment([.. heard.Where((_, i) => i % 2 == 0)]);
    }

    // The ear needs some tenths of a second to judge a blow, and takes little notice of the lowest tones.
    private static float LoudestMoment(float[] samples)
    {
        const int tenth = Signal.Rate / 10;
        double[] power =
        [
            .. new Signal(samples)
                .HighPass(120f, 0.5f)
                .Samples.Chunk(tenth)
                .Select(part => part.Sum(sample => (double)sample * sample) / tenth),
        ];
        // Averages four neighbouring tenths and keeps the loudest such 0.4 seconds: 30 tenths give
        // 27 windows, starting at 0 to 26. Three tenths or fewer leave no window, and Max throws.
        return 10f * (float)Math.Log10(Enumerable.Range(0, power.Length - 3).Max(i => power[i..(i + 4)].Average()));
    }
}
