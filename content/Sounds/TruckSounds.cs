using System;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Sounds;

/// <summary>
/// The five clips of a truck's engine. They are heard together with its firing, at any revs, so none has a pitch of its
/// own that could beat against that.
/// </summary>
public static class TruckSounds
{
    private const float Firing = SoundContent.EngineLoudness,
        Overlap = 0.4f;

    private static readonly GameSound idle = new("Truck/Idle", Firing - 19f, Clatter, IsLoop: true),
        revUp = new("Truck/RevUp", Firing - 9f, Gulp),
        drive = new("Truck/Drive", Firing - 14f, Roar, IsLoop: true),
        revDown = new("Truck/RevDown", Firing - 11f, Crackle),
        dirt = new("Truck/Dirt", Firing - 4f, seed => Terrain.Dirt(3f, seed), IsLoop: true);

    public static GameSound[] Clips => [idle, revUp, drive, revDown, dirt];

    [StartUpStep]
    public static void Register() => TemplateStore.Register(StandardTruckAudio.TemplateName, root =>
        {
            var engine = root.AddComponent<TruckEngine>();
            engine.idle = Load(idle);
            engine.revup = Load(revUp);
            engine.drive = Load(drive);
            engine.revdown = Load(revDown);
            engine.dirt = Load(dirt);

            static SoundClip Load(GameSound clip) => AssetStore.Load<SoundClip>(clip.PathOf(1))!;
        });

    /// <summary>Tappets and loose tin over the breath of the fan. A loop.</summary>
    private static Signal Clatter(int seed)
    {
        const float seconds = 3f + Overlap;
        Func<float, float> shake = Signal.Wander(9f, seed);
        var tappets = Signal
            .Noise(seconds, seed)
            .Gain(time => MathF.Exp(-5f * ((time * 25f + 0.5f) % 1f)) * (0.4f + shake(time)))
            .BandPass(2600f, 2.5f);
        return tappets.Add(Signal.Noise(seconds, seed + 1).BandPass(380f, 0.8f), 0f, 0.45f).CloseLoop(Overlap);
    }

    /// <summary>The flaps snap open, and air rushes in ever faster.</summary>
    private static Signal Gulp(int seed) =>
        Signal
            .Noise(1.5f, seed)
            .BandPass(time => 260f + 900f * time, 2.2f)
            .Gain(Envelope.Hit(0.05f, 0.7f))
            .Add(
                Signal.Noise(1.5f, seed + 1).LowPass(190f, 1.4f).HighPass(45f).Gain(Envelope.Hit(0.015f, 0.14f)),
                0f,
                2f
            )
            .Fade(0.005f, 0.4f);

    /// <summary>Air through open throats. A loop, played from 0.7 to 1.5 times as fast.</summary>
    private static Signal Roar(int seed)
    {
        Func<float, float> flutter = Signal.Wander(45f, seed);
        return Signal
            .Noise(3f + Overlap, seed)
            .LowPass(900f)
            .HighPass(70f)
            .Color(170f, 1.5f, 1.6f)
            .Color(620f, 3f, 1f)
            .Gain(time => 0.5f + flutter(time))
            .CloseLoop(Overlap);
    }

    /// <summary>Unburnt fuel pops in the hot pipes, ever more seldom.</summary>
    private static Signal Crackle(int seed)
    {
        var random = new SeededRandom(seed);
        var pops = Signal.Silence(1.6f);
        for (float time = 0.02f; time < 1.3f; time += random.Next(0.02f, 0.07f) + 0.12f * time)
            pops.Add(
                Signal.Noise(0.08f, seed + (int)(time * 1000f)).Gain(Envelope.Hit(0.0005f, 0.009f)),
                time,
                random.Next(0.35f, 1f) * (1f - 0.55f * time)
            );
        return pops.LowPass(2200f).Pipe(1.1f, 0.6f).HighPass(50f).Drive(2.5f).Fade(0.002f, 0.2f);
    }
}
