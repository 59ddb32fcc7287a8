/*
 * Drives the splashes, wheel sprays and water sounds of one truck. The push colliders report
 * entering and leaving through OnPushEnter and OnPushExit, which keep a count for each wheel and
 * choose the WaterEffects of the water entered last. From then on Splash, once a frame, places the
 * front and side splashes, while Spray, for each wheel in each physics step, handles its spray and
 * the shared sounds. Both do nothing until some water has been entered.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Moves the water effects and sounds of a truck along with it. Each water has effects of its own.</summary>
public sealed class TruckWaterParticles : IPushCollisionListener
{
    private const float MinVelocity = 0.5f,
        MaxVelocity = 10f,
        MinSlipVelocity = 0.5f,
        MaxSlipVelocity = 4f; // metres a second
    private const float SplashMinSpread = -1f,
        SplashMaxSpread = 6f,
        SplashFrontMaxSpeedMultiplier = 1.5f;
    /// <summary>
    /// The size runs from -1 to 1 with speed, so it is 0 at 5 m/s, 0.5 at 7.5 m/s and 1 from 10 m/s
    /// on.
    /// </summary>
    private const float SplashMinSize = -1f,
        SplashMaxSize = 1f; // nothing shows below half the speed
    private const float LowestPitch = 0.25f;

    private readonly TruckWaterColliders waterColliders;
    private readonly IAudio audio;
    private readonly WheelSplashHolder[] wheelSplashs;
    /// <summary>
    /// Sets that no entry has claimed yet. OnPushEnter takes a set out for good, so Destroy only
    /// has to remove what is left here.
    /// </summary>
    private readonly List<WaterEffects> unused;
    /// <summary>
    /// Stays set after the truck leaves the water, so that the sounds can fade and a return to the
    /// same water reuses the set.
    /// </summary>
    private WaterEffects? effects; // of the water that the truck was in last
    private float lowSpeedPitch = 1f,
        lowSpeedVolume = 1f,
        highSpeedPitch = 1f,
        highSpeedVolume = 1f;

    public TruckWaterParticles(TruckWaterColliders waterColliders, IAudio audio)
    {
        this.waterColliders = waterColliders;
        this.audio = audio;
        // The order must be that of wheelPos in Spray and SetWheelActive: front left 0, front
        // right 1, rear left 2, rear right 3.
        wheelSplashs =
        [
            new(waterColliders.frontLeft),
            new(waterColliders.frontRight),
            new(waterColliders.rearLeft),
            new(waterColliders.rearRight),
        ];
        foreach (var wheel in wheelSplashs)
            wheel.pushCollider.SetListener(this);
        waterColliders.hull.SetListener(this);
        unused = [.. SceneObject.FindAll<Water>().Select(water => new WaterEffects(water, audio))]; // made now, and not at the first splash of a run
    }

    /// <summary>Whether any wheel is in water. Wear and washing only depend on the wheels.</summary>
    public bool GetAnyInWater() => Array.Exists(wheelSplashs, static wheel => wheel.WaterColliderCount > 0);

    /// <summary>Whether wheels or body touch water.</summary>
    public bool IsTouchingWater => GetAnyInWater() || waterColliders.hull.InWater;

    public void OnPushEnter(IPushCollider sender, Water water, PhysicsBody body)
    {
        Count(sender, 1);
        // Further wheels that enter the same water keep the running effects; only a different
        // water replaces them.
        if (water != effects?.Water)
        {
            effects?.FadeOut(water, effects.splashFront.Exists() ? effects.splashFront.Duration : 0f, soundSeconds: 3f);
            // A water whose set was already used and faded out, or that was not there at
            // construction, gets a new one.
            effects = unused.Find(ready => ready.Water == water) ?? new WaterEffects(water, audio);
            unused.Remove(effects);
            effects.Begin();
        }
        if (sender is TruckHullPushCollider hull)
            effects.ThrowUp(hull.Bounds, hull.EntrySpeed);
    }

    public void OnPushExit(IPushCollider sender) => Count(sender, -1);

    /// <summary>Must be called once a frame.</summary>
    public void Splash(Vector3 velocity)
    {
        if (effects is null || !effects.Water.Exists())
            return;
        bool isSplashing = IsTouchingWater && velocity.Length() >= MinVelocity;
        effects.splashFront.Enable(isSplashing);
        effects.splashLeft.Enable(isSplashing);
        effects.splashRight.Enable(isSplashing);
        if (!isSplashing)
            return;

        // The velocity is negated because the colliders expect the direction in which water flows
        // past the truck.
        waterColliders.GetFrontPosition(-velocity, out Vector3 front, out _, out var face);
        float scale = Numbers.Clamp01(velocity.Length() / MaxVelocity),
            size = Numbers.Lerp(SplashMinSize, SplashMaxSize, scale);
        Vector3 way = velocity.RemoveY();
        Vector3 aside =
            Vector3.Cross(Vectors.Normalise(way), Vector3.UnitY)
            * Numbers.Lerp(SplashMinSpread, SplashMaxSpread, scale);
        // Drift grows with the square of the speed up to 10 m/s, as scale grows too: 3.75 at 5
        // m/s, 15 at 10 m/s.
        Throw(effects.splashFront, front, way * (SplashFrontMaxSpeedMultiplier * scale), size);
        effects.splashFront.Placement.Rotation = Rotations.Look(way);
        Throw(effects.splashLeft, waterColliders.GetSidePosition(face, front, -1), -aside, size);
        Throw(effects.splashRight, waterColliders.GetSidePosition(face, front, 1), aside, size);
    }

    /// <summary>Must be called for each wheel in each physics step.</summary>
    public void Spray(int wheelPos, float slipVelocity, Vector3 velocity)
    {
        if (effects is null || !effects.Water.Exists())
            return;
        var wheel = wheelSplashs[wheelPos];
        var spray = effects.Sprays[wheelPos];
        // The stronger of slip and speed counts, so a wheel spinning on the spot sprays too: a
        // slip of 2 at 3 m/s gives max(0.5, 0.3) = 0.5.
        float speed = velocity.Length(),
            effort = Numbers.Clamp01(MathF.Max(slipVelocity / MaxSlipVelocity, speed / MaxVelocity));
        bool isSpraying = wheel.WaterColliderCount > 0 && (speed >= MinVelocity || slipVelocity >= MinSlipVelocity);
        wheel.pushCollider.SetVelocityForce(isSpraying ? effort : 0f);
        if (isSpraying)
            spray.Placement.Position = OnSurface(wheel.pushCollider.Placement.Position);
        spray.Enable(isSpraying);
        // Called for each wheel, although the wheels share two sound sources: each call sets the
        // targets that the next call moves towards.
        Sound(waterColliders.audioSpeedCurve.Evaluate(effort));
    }

    /// <summary>Turns the effects of a wheel off when it is lost, and on when it is back.</summary>
    public void SetWheelActive(int wheelPos, bool isActive)
    {
        var wheel = wheelSplashs[wheelPos];
        wheel.pushCollider.OnRespawn();
        wheel.pushCollider.SceneObject.SetActive(isActive);
        // Zero slip and speed are below both thresholds, so this turns the spray off. A wheel that
        // is back sprays again from its next regular call.
        Spray(wheelPos, 0f, Vector3.Zero);
    }

    public void Pause() => effects?.Pause();

    public void Unpause() => effects?.Unpause();

    public void Destroy()
    {
        // In water that still exists the effects fade for a second; otherwise they go at once.
        if (IsTouchingWater && effects is { Water: var water } && water.Exists() && water.ActiveAndEnabled)
            effects.FadeOut(water, 1f, soundSeconds: 1f);
        else
            effects?.Remove();
        foreach (var ready in unused)
            ready.Remove();
    }

    private void Count(IPushCollider sender, int change)
    {
        // The hull matches no wheel and is not counted; IsTouchingWater asks it directly.
        // Counting, rather than a flag, keeps a wheel wet when it leaves one of two overlapping
        // waters.
        foreach (var wheel in wheelSplashs)
            if (ReferenceEquals(wheel.pushCollider, sender))
                wheel.WaterColliderCount += change;
    }

    private Vector3 OnSurface(Vector3 point) => point.SetY(effects!.Water.Placement.Position.Y);

    private void Throw(ParticleEmitter splash, Vector3 from, Vector3 drift, float size)
    {
        splash.Placement.Position = OnSurface(from);
        splash.Drift = drift;
        splash.SizeFactor = size;
    }

    private void Sound(float level)
    {
        // Moves towards the targets of the previous call before new ones are set below. A level of
        // 0.6 sets both sources to 0.6, while 0.4 silences the high one.
        Follow(effects!.audioHighSpeedSource, highSpeedPitch, highSpeedVolume);
        Follow(effects.audioLowSpeedSource, lowSpeedPitch, lowSpeedVolume);
        level = IsTouchingWater ? Numbers.Clamp01(level) : 0f;
        lowSpeedPitch = MathF.Max(level, LowestPitch);
        lowSpeedVolume = level;
        (highSpeedPitch, highSpeedVolume) = level > 0.5f ? (level, level) : (LowestPitch, 0f);

        // Each call closes a share of the gap equal to Clock.Delta, 2% at 0.02 seconds, so sounds
        // swell and die away gradually.
        static void Follow(SoundSource source, float pitch, float volume) =>
            (source.Pitch, source.Volume) = (
                Numbers.Lerp(source.Pitch, pitch, Clock.Delta),
                Numbers.Lerp(source.Volume, volume, Clock.Delta)
            );
    }

    private sealed class WheelSplashHolder(TruckWheelPushCollider pushCollider)
    {
        public readonly TruckWheelPushCollider pushCollider = pushCollider;
        public int WaterColliderCount;
    }
}
