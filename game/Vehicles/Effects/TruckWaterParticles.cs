using System;
using System.Collections;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What is seen and heard of a truck in water: a splash at the bow and to both sides, spray at each wheel, and two loops. Each water
/// brings its own, and they stay with it when the truck has gone.
/// </summary>
public sealed class TruckWaterParticles : IPushCollisionListener
{
    private const float MinVelocity = 0.5f, MaxVelocity = 10f, MinSlipVelocity = 0.5f, MaxSlipVelocity = 4f; // metres a second
    private const float SplashMinSpread = -1f, SplashMaxSpread = 6f, SplashFrontMaxSpeedMultiplier = 1.5f;
    private const float SplashMinSize = -1f, SplashMaxSize = 1f; // nothing shows below half the speed
    private const float LowestPitch = 0.25f;

    private static readonly KeyCurve bowInherits = KeyCurve.Straight((0f, 0.1f)), rollOff = new(new(0f, 1f), new(4f, 1f), new(18f, 0.2f), new(200f, 0f));

    private readonly TruckWaterColliders waterColliders;
    private readonly IAudio audio;
    private readonly WheelSplashHolder[] wheelSplashs;
    private Water? water;
    private ParticleEmitter? splashFront, splashLeft, splashRight;
    private SoundSource? audioLowSpeedSource, audioHighSpeedSource;
    private float lowSpeedPitch = 1f, lowSpeedVolume = 1f, highSpeedPitch = 1f, highSpeedVolume = 1f;

    private ParticleEmitter?[] Emitters => [splashFront, splashLeft, splashRight, .. wheelSplashs.Select(wheel => wheel.spray)];
    private SoundSource?[] Sources => [audioLowSpeedSource, audioHighSpeedSource];

    public TruckWaterParticles(TruckWaterColliders waterColliders, IAudio audio)
    {
        (this.waterColliders, this.audio) = (waterColliders, audio);
        wheelSplashs =
        [
            new(waterColliders.frontLeft, "FrontLeft"), new(waterColliders.frontRight, "FrontRight"),
            new(waterColliders.rearLeft, "RearLeft"), new(waterColliders.rearRight, "RearRight"),
        ];
        foreach (var wheel in wheelSplashs) wheel.pushCollider.SetListener(this);
    }

    public bool GetAnyInWater() => Array.Exists(wheelSplashs, static wheel => wheel.WaterColliderCount > 0);

    public void OnPushEnter(IPushCollider sender, Water water, PhysicsBody body)
    {
        Count(sender, 1);
        if (water == this.water) return;
        this.water = water;
        FadeOut(water, splashFront.Exists() ? splashFront.Duration : 0f, soundSeconds: 3f);
        splashFront = Create(water, water.Splash, "SplashFrontParticle");
        (splashFront.Shape, splashFront.ShapeScale) = (ParticleShape.Box, new Vector3(1.2f, 0f, 0f));
        splashFront.InherentVelocity(true, bowInherits);
        (splashLeft, splashRight) = (Create(water, water.Splash, "SplashLeftParticle"), Create(water, water.Splash, "SplashRightParticle"));
        splashLeft.Shape = splashRight.Shape = ParticleShape.Sphere;
        foreach (var wheel in wheelSplashs) wheel.spray = Create(water, water.Spray, wheel.SprayName);
        audioLowSpeedSource = CreateSource(water.AudioLowSpeed, splashFront.Placement);
        audioHighSpeedSource = CreateSource(water.AudioHighSpeed, splashFront.Placement);
    }

    public void OnPushExit(IPushCollider sender) => Count(sender, -1);

    /// <summary>Once a frame.</summary>
    public void Splash(Vector3 velocity)
    {
        if (!water.Exists()) return;
        bool isSplashing = GetAnyInWater() && velocity.Length() >= MinVelocity;
        foreach (var splash in (ReadOnlySpan<ParticleEmitter?>)[splashFront, splashLeft, splashRight]) splash.Enable(isSplashing);
        if (!isSplashing) return;

        waterColliders.GetFrontPosition(-velocity, out Vector3 front, out _, out var face);
        float scale = Numbers.Clamp01(velocity.Length() / MaxVelocity), size = Numbers.Lerp(SplashMinSize, SplashMaxSize, scale);
        Vector3 way = velocity.RemoveY();
        Vector3 aside = Vector3.Cross(Vectors.Normalise(way), Vector3.UnitY) * Numbers.Lerp(SplashMinSpread, SplashMaxSpread, scale);
        Throw(splashFront!, front, way * (SplashFrontMaxSpeedMultiplier * scale), size);
        splashFront!.Placement.Rotation = Rotations.Look(way);
        Throw(splashLeft!, waterColliders.GetSidePosition(face, front, -1), -aside, size);
        Throw(splashRight!, waterColliders.GetSidePosition(face, front, 1), aside, size);
    }

    /// <summary>For each wheel in each physics step.</summary>
    public void Spray(int wheelPos, float slipVelocity, Vector3 velocity)
    {
        var wheel = wheelSplashs[wheelPos];
        if (!water.Exists()) return;
        float speed = velocity.Length(), effort = Numbers.Clamp01(MathF.Max(slipVelocity / MaxSlipVelocity, speed / MaxVelocity));
        bool isSpraying = wheel.WaterColliderCount > 0 && (speed >= MinVelocity || slipVelocity >= MinSlipVelocity);
        wheel.pushCollider.SetVelocityForce(isSpraying ? effort : 0f);
        if (isSpraying) wheel.spray!.Placement.Position = OnSurface(wheel.pushCollider.Placement.Position);
        wheel.spray.Enable(isSpraying);
        Sound(waterColliders.audioSpeedCurve.Evaluate(effort));
    }

    /// <summary>For a wheel that is lost, or back again.</summary>
    public void SetWheelActive(int wheelPos, bool isActive)
    {
        var wheel = wheelSplashs[wheelPos];
        wheel.pushCollider.OnRespawn();
        wheel.pushCollider.SceneObject.SetActive(isActive);
        Spray(wheelPos, 0f, Vector3.Zero);
    }

    public void Pause()
    {
        foreach (var source in Sources)
            if (source.Exists()) source.Pause();
    }

    public void Unpause()
    {
        foreach (var source in Sources)
            if (source.Exists()) source.Resume();
    }

    public void Destroy()
    {
        if (GetAnyInWater() && water.Exists() && water.ActiveAndEnabled) FadeOut(water, 1f, soundSeconds: 1f);
        else Remove(Emitters); // the sources sit on the bow splash
    }

    private void Count(IPushCollider sender, int change)
    {
        foreach (var wheel in wheelSplashs)
            if (ReferenceEquals(wheel.pushCollider, sender)) wheel.WaterColliderCount += change;
    }

    private Vector3 OnSurface(Vector3 point) => point.SetY(water!.Placement.Position.Y);

    private void Throw(ParticleEmitter splash, Vector3 from, Vector3 drift, float size)
    {
        splash.Placement.Position = OnSurface(from);
        splash.Drift = drift;
        splash.SizeFactor = size;
    }

    private void Sound(float level)
    {
        Follow(audioHighSpeedSource!, highSpeedPitch, highSpeedVolume);
        Follow(audioLowSpeedSource!, lowSpeedPitch, lowSpeedVolume);
        level = GetAnyInWater() ? Numbers.Clamp01(level) : 0f;
        (lowSpeedPitch, lowSpeedVolume) = (MathF.Max(level, LowestPitch), level);
        (highSpeedPitch, highSpeedVolume) = level > 0.5f ? (level, level) : (LowestPitch, 0f);

        static void Follow(SoundSource source, float pitch, float volume) =>
            (source.Pitch, source.Volume) = (Numbers.Lerp(source.Pitch, pitch, Clock.Delta), Numbers.Lerp(source.Volume, volume, Clock.Delta));
    }

    private static ParticleEmitter Create(Water water, ParticleEmitter template, string name)
    {
        var emitter = template.SceneObject.Copy(water.Placement).GetComponent<ParticleEmitter>()!;
        emitter.SceneObject.Name = name;
        emitter.IsWorldSpace = true;
        emitter.PlaysOnStart = false;
        emitter.Placement.LocalPosition = Vector3.Zero;
        emitter.SceneObject.SetActive(true);
        return emitter;
    }

    private SoundSource CreateSource(SoundData clip, Placement parent)
    {
        var source = audio.CreateAudio(clip, MixerGroup.SFX, parent);
        source.Loop = true;
        source.Volume = 0f;
        source.Pitch = 0.5f;
        source.Settings.Placed = 1f;
        source.Settings.RollOff = rollOff;
        source.Settings.MaxDistance = 200f;
        source.Play();
        return source;
    }

    // The water sees it through, since the truck may be gone by then.
    private void FadeOut(Water host, float particleSeconds, float soundSeconds)
    {
        host.StartRoutine(FadeOutParticles(particleSeconds, Emitters));
        host.StartRoutine(FadeOutSounds(soundSeconds, Sources));
    }

    private static IEnumerator FadeOutParticles(float delay, ParticleEmitter?[] emitters)
    {
        foreach (var emitter in emitters) emitter.Enable(false);
        yield return Wait.Seconds(delay);
        Remove(emitters);
    }

    private static IEnumerator FadeOutSounds(float delay, SoundSource?[] sources)
    {
        for (; delay > 0f; delay -= Clock.Delta)
        {
            foreach (var source in sources)
                if (source.Exists()) source.Volume = Numbers.Lerp(source.Volume, 0f, Clock.Delta / delay);
            yield return null;
        }
        foreach (var source in sources) EngineObject.Destroy(source);
    }

    private static void Remove(ParticleEmitter?[] emitters)
    {
        foreach (var emitter in emitters)
            if (emitter.Exists()) EngineObject.Destroy(emitter.SceneObject);
    }

    private sealed class WheelSplashHolder(TruckWheelPushCollider pushCollider, string place)
    {
        public readonly TruckWheelPushCollider pushCollider = pushCollider;
        public readonly string SprayName = $"Spray{place}Particle";
        public ParticleEmitter? spray;
        public int WaterColliderCount;
    }
}
