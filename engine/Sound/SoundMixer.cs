using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading;

namespace EngineLayer;

/// <summary>
/// Plays sounds. A thread of its own mixes them; this side follows the listener once a frame. Without a window the
/// frames drive the mixer, so that sounds end on time all the same.
/// </summary>
public static class SoundMixer
{
    public const string EffectsBus = "SFX",
        MusicBus = "Music",
        VoiceBus = "Voice";

    /// <summary>More sounds than this go on unheard, the weakest first.</summary>
    public const int MaxHeard = 64;

    private const int FewestAhead = VoiceMixer.Rate * 30 / 1000,
        MostAhead = VoiceMixer.Rate * 100 / 1000;
    private const int AheadOfHalt = VoiceMixer.Rate / 2; // packed voices have little more unpacked
    private const float FramesLostInBlock = 0.1f; // from the most to the fewest in a minute and a half

    private static readonly List<SoundPlay> playing = [],
        starting = [];
    private static readonly float[] loudness = new float[1024];
    private static readonly float[] unheard = new float[2 * 2048];
    private static SoundBus master = null!;
    private static SoundBus[] buses = [];
    private static VoiceMixer mixer = null!;
    private static Thread? feeder;
    private static volatile bool isClosing,
        expectsHalt,
        hasDevice;
    private static volatile int framesAhead; // of the device, as the feeder has last seen it
    private static double framesDue;

    /// <summary>
    /// If set, collects what would be heard while there is no window: left and right in turn, 48,000 times a second.
    /// </summary>
    public static List<float>? Recording { get; set; }

    /// <summary>The group that all others lead to.</summary>
    public static SoundBus Master => master;

    /// <summary>Sets "MasterVolume", "MusicVolume", "SFXVolume" or "VoiceVolume"; -80 is silence.</summary>
    public static void SetDecibels(string parameter, float decibels) => FindParameter(parameter).Decibels = decibels;

    public static float GetDecibels(string parameter) => FindParameter(parameter).Decibels;

    /// <summary>Plays a sound that is the same everywhere.</summary>
    public static SoundPlay Play(SoundData sound, SoundSettings settings, float delay = 0f) =>
        Add(new SoundPlay(sound, settings, null, Vector3.Zero, delay));

    /// <summary>
    /// Plays a sound at a place in the world; how much the place counts is <see cref="SoundSettings.Placed"/>.
    /// </summary>
    public static SoundPlay PlayAt(SoundData sound, SoundSettings settings, Vector3 place, float delay = 0f) =>
        Add(new SoundPlay(sound, settings, null, place, delay));

    internal static SoundPlay PlayOn(SoundData sound, SoundSettings settings, Placement follows) =>
        Add(new SoundPlay(sound, settings, follows, follows.Position, 0f));

    /// <summary>Starts a play that is being reused, perhaps in the very frame in which it ended.</summary>
    internal static void PlayAgain(SoundPlay play)
    {
        playing.Remove(play);
        Add(play);
    }

    public static SoundBus FindBus(string name)
    {
        foreach (var bus in buses)
            if (bus.Name == name)
                return bus;
        throw new ArgumentException($"The mixer has no group \"{name}\".", nameof(name));
    }

    /// <summary>
    /// Does work that holds up all threads, such as a full garbage collection, while sound plays on for half a second.
    /// Only call this behind a loading screen, because what begins to play next is heard later by as much.
    /// </summary>
    public static void PlayThrough(Action work)
    {
        expectsHalt = true;
        try
        {
            for (int wait = 0; wait < 200 && feeder is not null && framesAhead < AheadOfHalt; wait++)
                Thread.Sleep(2);
            work();
        }
        finally
        {
            expectsHalt = false;
        }
    }

    internal static void Start(EngineOptions options)
    {
        master = new SoundBus("Master");
        buses = [new SoundBus(EffectsBus), new SoundBus(MusicBus), new SoundBus(VoiceBus)];
        mixer = new VoiceMixer(master, buses);
        framesDue = 0;
        isClosing = expectsHalt = false;
        UnheldPlays.Start();
        if (EngineLoop.HasWindow && !options.Hidden)
            OpenDevice();
    }

    internal static void Update()
    {
        master.IsSilenced = EngineLoop.Paused || (feeder is not null && !hasDevice); // nobody sees the game; a new device begins softly
        PlaylistPlayer.AdvanceAll();
        playing.RemoveAll(static play => !play.keepWaiting);
        var listener = SoundListener.Current;
        foreach (var play in playing)
            play.Listen(listener);
        float weakest = FindWeakestHeard();
        foreach (var play in playing)
            play.Apply(play.Loudness >= weakest);

        // Voices begin with the values they have just got, and those of one frame begin together, so that loops that
        // belong together stay in time.
        if (starting.Count > 0)
            mixer.Start(starting);
        foreach (var play in starting)
            if (feeder is not null && play.Voice is PackedVoice packed)
                packed.StartWorker();
        starting.Clear();
        if (feeder is null)
            MixFrame();
    }

    internal static void Stop()
    {
        isClosing = true;
        feeder?.Join();
        feeder = null;
        foreach (var play in playing)
            play.Voice!.IsOver = true; // ends their workers
        playing.Clear();
        starting.Clear();
        PlaylistPlayer.Reset();
        SoundGroups.Clear();
        UnheldPlays.Stop();
        Recording = null;
    }

    private static SoundPlay Add(SoundPlay play)
    {
        playing.Add(play);
        starting.Add(play);
        return play;
    }

    private static SoundBus FindParameter(string name) =>
        name switch
        {
            "MasterVolume" => master,
            "MusicVolume" => FindBus(MusicBus),
            "SFXVolume" => FindBus(EffectsBus),
            "VoiceVolume" => FindBus(VoiceBus),
            _ => throw new ArgumentException($"The mixer has no parameter \"{name}\".", nameof(name)),
        };

    /// <summary>The loudness from which on sounds are among the loudest ones.</summary>
    private static float FindWeakestHeard()
    {
        if (EngineLoop.IsUnattended)
            return float.PositiveInfinity;
        if (playing.Count <= MaxHeard)
            return 0f;
        int count = Math.Min(playing.Count, loudness.Length);
        for (int i = 0; i < count; i++)
            loudness[i] = playing[i].Loudness;
        Array.Sort(loudness, 0, count);
        return loudness[count - MaxHeard];
    }

    private static void MixFrame()
    {
        foreach (var play in playing)
            if (play.Voice is PackedVoice packed)
                packed.UnpackAhead();
        framesDue += Clock.UnscaledDelta * (double)VoiceMixer.Rate;
        while (framesDue >= 1.0)
        {
            var buffer = unheard.AsSpan(0, 2 * (int)Math.Min(framesDue, unheard.Length / 2));
            mixer.Read(buffer);
            Recording?.AddRange(buffer);
            framesDue -= buffer.Length / 2;
        }
    }

    private static void OpenDevice()
    {
        var device = new SoundDevice(TimeProvider.System);
        hasDevice = device.IsOpen;
        feeder = new Thread(() => FeedDevice(device))
        {
            Name = "Sound",
            IsBackground = true,
            Priority = ThreadPriority.Highest,
        };
        feeder.Start();
    }

    /// <summary>
    /// Keeps the device a little ahead. The device's own thread can't mix, as the garbage collector would hold it up
    /// for 10 ms and more while a scene loads, each time with a crackle. It holds this thread up too, as a busy machine
    /// does. So each time the device has run dry, more is mixed ahead from then on, and a little less again with every
    /// second that goes well.
    /// </summary>
    private static void FeedDevice(SoundDevice device)
    {
        Span<float> buffer = stackalloc float[VoiceMixer.BlockFrames * 2];
        float wanted = FewestAhead;
        bool hasBegun = false;
        try
        {
            while (!isClosing)
            {
                device.LookAfter();
                hasDevice = device.IsOpen;
                int ahead = device.FramesAhead;
                if (ahead == 0 && hasBegun)
                    wanted = MathF.Min(wanted * 1.5f, MostAhead);
                hasBegun = true;
                for (; ahead < (expectsHalt ? AheadOfHalt : wanted); ahead += VoiceMixer.BlockFrames)
                {
                    mixer.Read(buffer);
                    device.Put(buffer);
                    wanted = MathF.Max(wanted - FramesLostInBlock, FewestAhead);
                }
                framesAhead = ahead;
                Thread.Sleep(3);
            }
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
        }
        finally
        {
            device.Dispose();
        }
    }
}
