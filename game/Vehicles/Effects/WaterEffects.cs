using System;
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The effects of one truck in one water: a splash at the bow and to both sides, spray at each wheel, a crown where its
/// body falls in, and two sound loops. They belong to the water, and stay with it when the truck has gone.
/// </summary>
internal sealed class WaterEffects
{
    private static readonly KeyCurve bowInherits = KeyCurve.Straight((0f, 0.1f)),
        rollOff = new(new(0f, 1f), new(4f, 1f), new(18f, 0.2f), new(200f, 0f));

    private const int CrownDrops = 48;
    private const float HighestCrown = 9f; // metres a second

    public readonly Water Water;
    public readonly ParticleEmitter splashFront,
        splashLeft,
        splashRight;

    /// <summary>The spray of each wheel, in the order of the wheels.</summary>
    public readonly ParticleEmitter[] Sprays;

    private readonly ParticleEmitter crown;
    private readonly SeededRandom random = new(5); // its own, so that no splash changes what follows in a run

    public readonly SoundSource audioLowSpeedSource,
        audioHighSpeedSource;

    /// <summary>Makes the effects, which are neither seen nor heard yet.</summary>
    public WaterEffects(Water water, IAudio audio)
    {
        Water = water;
        splashFront = Create(water.Splash, "SplashFrontParticle");
        splashFront.Shape = ParticleShape.Box;
        splashFront.ShapeScale = new Vector3(1.2f, 0f, 0f);
        splashFront.InherentVelocity(true, bowInherits);
        splashLeft = Create(water.Splash, "SplashLeftParticle");
        splashRight = Create(water.Splash, "SplashRightParticle");
        splashLeft.Shape = splashRight.Shape = ParticleShape.Sphere;
        Sprays =
        [
            Create(water.Spray, SprayName("FrontLeft")),
            Create(water.Spray, SprayName("FrontRight")),
            Create(water.Spray, SprayName("RearLeft")),
            Create(water.Spray, SprayName("RearRight")),
        ];
        // The spray of the front wheels drifts along the doors, and the truck must show through it. Behind the truck,
        // the spray stands high.
        foreach (var spray in Sprays.AsSpan(0, 2))
            (spray.SizeFactor, spray.Speed) = (0.7f, new ParticleRange(1.5f, 4f));
        crown = Create(water.Spray, "CrownParticle");
        crown.Maximum = CrownDrops;
        audioLowSpeedSource = CreateSource(audio, water.AudioLowSpeed);
        audioHighSpeedSource = CreateSource(audio, water.AudioHighSpeed);
    }

    private ParticleEmitter[] Emitters => [splashFront, splashLeft, splashRight, .. Sprays, crown];

    /// <summary>Starts the sound loops, which are silent until their volume rises.</summary>
    public void Begin()
    {
        audioLowSpeedSource.Restart();
        audioHighSpeedSource.Restart();
    }

    /// <summary>Throws up water all round a body that falls in: the harder it falls, the higher.</summary>
    /// <param name="body">The bounds of the body in the world.</param>
    /// <param name="speed">Metres a second.</param>
    public void ThrowUp(Bounds body, float speed)
    {
        speed = MathF.Min(speed, HighestCrown);
        for (int i = 0; i < CrownDrops; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / CrownDrops);
            Vector3 aside = new(cos, 0f, sin);
            crown.Emit(
                new ParticleStart
                {
                    Position = (body.Center + aside * body.Extents * random.Next(0.7f, 1.1f)).SetY(
                        Water.Placement.Position.Y
                    ),
                    Velocity = speed * (aside * random.Next(0.1f, 0.5f) + Vector3.UnitY * random.Next(0.3f, 0.9f)),
                    Size = random.Next(0.1f, 0.22f) * speed,
                }
            );
        }
    }

    public void Pause()
    {
        if (audioLowSpeedSource.Exists())
            audioLowSpeedSource.Pause();
        if (audioHighSpeedSource.Exists())
            audioHighSpeedSource.Pause();
    }

    public void Unpause()
    {
        if (audioLowSpeedSource.Exists())
            audioLowSpeedSource.Resume();
        if (audioHighSpeedSource.Exists())
            audioHighSpeedSource.Resume();
    }

    /// <param name="host">Runs the fade-out, since the truck may be gone before it ends.</param>
    public void FadeOut(Water host, float particleSeconds, float soundSeconds)
    {
        host.StartRoutine(FadeOutParticles(particleSeconds));
        host.StartRoutine(FadeOutSounds(soundSeconds));
    }

    /// <summary>Destroys the emitters, and with the bow splash the sound sources, which sit on it.</summary>
    public void Remove()
    {
        foreach (var emitter in Emitters)
            if (emitter.Exists())
                EngineObject.Destroy(emitter.SceneObject);
    }

    private static string SprayName(string place) => $"Spray{place}Particle";

    private ParticleEmitter Create(ParticleEmitter template, string name)
    {
        var emitter = template.SceneObject.Copy(Water.Placement).GetComponent<ParticleEmitter>()!;
        emitter.SceneObject.Name = name;
        emitter.IsWorldSpace = true;
        emitter.PlaysOnStart = false;
        emitter.Placement.LocalPosition = Vector3.Zero;
        emitter.SceneObject.SetActive(true);
        return emitter;
    }

    private SoundSource CreateSource(IAudio audio, SoundData clip)
    {
        var source = audio.CreateAudio(clip, MixerGroup.SFX, splashFront.Placement);
        source.Loop = true;
        source.Volume = 0f;
        source.Pitch = 0.5f;
        source.Settings.Placed = 1f;
        source.Settings.RollOff = rollOff;
        source.Settings.MaxDistance = 200f;
        source.Prepare();
        return source;
    }

    private IEnumerator FadeOutParticles(float delay)
    {
        foreach (var emitter in Emitters)
            emitter.Enable(false);
        yield return Wait.Seconds(delay);
        Remove();
    }

    private IEnumerator FadeOutSounds(float delay)
    {
        for (; delay > 0f; delay -= Clock.Delta)
        {
            FadeOut(audioLowSpeedSource, Clock.Delta / delay);
            FadeOut(audioHighSpeedSource, Clock.Delta / delay);
            yield return null;
        }
        EngineObject.Destroy(audioLowSpeedSource);
        EngineObject.Destroy(audioHighSpeedSource);

        static void FadeOut(SoundSource source, float share)
        {
            if (source.Exists())
                source.Volume = Numbers.Lerp(source.Volume, 0f, share);
        }
    }
}
