using System;
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What full stands sound like. A murmur never quite ends, and single voices call from here and there. What the truck
/// does excites them: then they roar, and settle within some seconds.
/// </summary>
internal sealed class CrowdSounds
{
    public const string Murmur = "crowd_loop",
        Roar = "crowd_roar",
        Call = "crowd_call",
        Groan = "crowd_groan";

    private const float SecondsToSettle = 7f,
        SwellSpeed = 5f;
    private const float ShortestSilence = 3f,
        LongestSilence = 14f; // seconds between two calls

    private static readonly string[] shouts =
    [
        GameAudio.Clips.Applause,
        GameAudio.Clips.Applause2D,
        GameAudio.Clips.Crowd,
        Call,
        Groan,
    ];

    private readonly IAudio audio;
    private readonly IReadOnlyList<CrowdControl> people;
    private readonly SoundSource murmur,
        roar;
    private readonly SeededRandom chance = new(); // its own: game rules draw from the shared one
    private float excitement,
        heard,
        untilCall = LongestSilence;
    private bool isPaused;

    public CrowdSounds(IAudio audio, IReadOnlyList<CrowdControl> people, Placement parent)
    {
        this.audio = audio;
        this.people = people;
        murmur = Begin(Murmur, 1f);
        roar = Begin(Roar, 0f);

        SoundSource Begin(string name, float volume)
        {
            var source = audio.CreateAudio(AssetStore.Load<SoundClip>("Sounds/" + name)!, MixerGroup.SFX, parent);
            source.Loop = true;
            source.Volume = volume;
            source.Settings.Placed = 0f;
            source.Play();
            return source;
        }
    }

    /// <summary>How loud the crowd is: at 0 it sits and talks, at 1 it shouts as loud as it can.</summary>
    public float Excitement => heard;

    /// <param name="strength">0 to 1.</param>
    public void Excite(float strength) => excitement = MathF.Max(excitement, strength);

    /// <summary>Must be called once a frame, also while the game stands still.</summary>
    public void Update()
    {
        bool stands = Clock.Delta == 0f;
        if (stands != isPaused)
            Pause(stands);
        if (stands)
            return;

        excitement = MathF.Max(0f, excitement - Clock.Delta / SecondsToSettle);
        heard = Numbers.Lerp(heard, excitement, SwellSpeed * Clock.Delta);
        roar.Volume = heard * heard;

        untilCall -= Clock.Delta;
        if (untilCall > 0f)
            return;
        untilCall = chance.Next(ShortestSilence, LongestSilence);
        var caller = people[chance.Next(0, people.Count)];
        if (caller.Exists())
            audio.PlayOneShotAtLocation(Call, caller.Placement.Position, chance.Next(0.3f, 1f));
    }

    private void Pause(bool paused)
    {
        isPaused = paused;
        foreach (var source in (ReadOnlySpan<SoundSource>)[murmur, roar])
        {
            if (paused)
                source.Pause();
            else
                source.Resume();
        }
        if (paused)
            Silence(audio);
    }

    /// <summary>Cuts off all that is being shouted.</summary>
    public static void Silence(IAudio audio)
    {
        foreach (string shout in shouts)
            audio.MuteOneShot(shout);
    }
}
