using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading;
using SDL;

namespace EngineLayer;

/// <summary>
/// Plays sounds. A thread of its own mixes them; this side follows the listener once a frame. Without a device the frames
/// drive the mixer, so that sounds end on time all the same.
/// </summary>
public static unsafe class SoundMixer
{
    public const string EffectsBus = "SFX", MusicBus = "Music", VoiceBus = "Voice";

    /// <summary>More sounds than this go on unheard, the weakest first.</summary>
    public const int MaxHeard = 64;

    private const int FewestAhead = VoiceMixer.Rate * 30 / 1000, MostAhead = VoiceMixer.Rate * 100 / 1000;
    private const int AheadOfHalt = VoiceMixer.Rate / 2; // packed voices have little more unpacked
    private const float FramesLostInBlock = 0.1f; // from the most to the fewest in a minute and a half

    private static readonly List<SoundPlay> playing = [], starting = [];
    private static readonly float[] loudness = new float[1024];
    private static readonly float[] unheard = new float[2 * 2048];
    private static SoundBus master = null!;
    private static SoundBus[] buses = [];
    private static VoiceMixer mixer = null!;
    private static SDL_AudioStream* stream;
    private static Thread? feeder;
    private static volatile bool isClosing, expectsHalt;
    private static double framesDue;

    /// <summary>Without a device: when set, everything that would be heard is added, left and right in turn, 48,000 times
    /// a second.</summary>
    public static List<float>? Recording { get; set; }

    /// <summary>Where all groups come together.</summary>
    public static SoundBus Master => master;

    /// <summary>"MasterVolume", "MusicVolume", "SFXVolume" or "VoiceVolume"; -80 is silence.</summary>
    public static void SetDecibels(string parameter, float decibels) => FindParameter(parameter).Decibels = decibels;
    public static float GetDecibels(string parameter) => FindParameter(parameter).Decibels;

    /// <summary>Plays a sound that is the same everywhere.</summary>
    public static SoundPlay Play(SoundData sound, SoundSettings settings, float delay = 0f) =>
        Add(new SoundPlay(sound, settings, null, Vector3.Zero, delay));

    /// <summary>Plays a sound at a place in the world; how much the place counts is <see cref="SoundSettings.Placed"/>.</summary>
    public static SoundPlay PlayAt(SoundData sound, SoundSettings settings, Vector3 place, float delay = 0f) =>
        Add(new SoundPlay(sound, settings, null, place, delay));

    internal static SoundPlay PlayOn(SoundData sound, SoundSettings settings, Placement follows) =>
        Add(new SoundPlay(sound, settings, follows, follows.Position, 0f));

    /// <summary>For a play that was reused, perhaps in the very frame in which it ended.</summary>
    internal static void PlayAgain(SoundPlay play)
    {
        playing.Remove(play);
        Add(play);
    }

    public static SoundBus FindBus(string name)
    {
        foreach (var bus in buses)
            if (bus.Name == name) return bus;
        throw new ArgumentException($"The mixer has no group \"{name}\".", nameof(name));
    }

    /// <summary>
    /// For work that holds up all threads, such as a full garbage collection: sound plays on for half a second. Only behind a loading
    /// screen, because what begins to play next is heard later by as much.
    /// </summary>
    public static void PlayThrough(Action work)
    {
        expectsHalt = true;
        try
        {
            for (int wait = 0; wait < 200 && stream is not null && FramesAhead < AheadOfHalt; wait++) Thread.Sleep(2);
            work();
        }
        finally { expectsHalt = false; }
    }

    internal static void Start(EngineOptions options)
    {
        master = new SoundBus("Master");
        buses = [new SoundBus(EffectsBus), new SoundBus(MusicBus), new SoundBus(VoiceBus)];
        mixer = new VoiceMixer(master, buses);
        framesDue = 0;
        isClosing = expectsHalt = false;
        UnheldPlays.Start();
        if (EngineLoop.HasWindow && !options.Hidden) OpenDevice();
    }

    internal static void Update()
    {
        master.IsSilenced = EngineLoop.Paused; // nobody sees the game
        PlaylistPlayer.AdvanceAll();
        playing.RemoveAll(static play => !play.keepWaiting);
        var listener = SoundListener.Current;
        foreach (var play in playing) play.Listen(listener);
        float weakest = FindWeakestHeard();
        foreach (var play in playing) play.Apply(play.Loudness >= weakest);

        // Voices begin with the values they have just got, and those of one frame together: loops that belong together fit.
        if (starting.Count > 0) mixer.Start(starting);
        foreach (var play in starting)
            if (stream is not null && play.Voice is PackedVoice packed) packed.StartWorker();
        starting.Clear();
        if (stream is null) MixFrame();
    }

    internal static void Stop()
    {
        isClosing = true;
        feeder?.Join();
        feeder = null;
        if (stream is not null) SDL3.SDL_DestroyAudioStream(stream);
        stream = null;
        foreach (var play in playing) play.Voice!.IsOver = true; // ends their workers
        playing.Clear();
        starting.Clear();
        PlaylistPlayer.Reset();
        SoundGroups.Clear();
        UnheldPlays.Stop();
        Recording = null;
    }

    private static int FramesAhead => SDL3.SDL_GetAudioStreamQueued(stream) / (2 * sizeof(float));

    private static SoundPlay Add(SoundPlay play)
    {
        playing.Add(play);
        starting.Add(play);
        return play;
    }

    private static SoundBus FindParameter(string name) => name switch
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
        if (EngineLoop.IsUnattended) return float.PositiveInfinity;
        if (playing.Count <= MaxHeard) return 0f;
        int count = Math.Min(playing.Count, loudness.Length);
        for (int i = 0; i < count; i++) loudness[i] = playing[i].Loudness;
        Array.Sort(loudness, 0, count);
        return loudness[count - MaxHeard];
    }

    private static void MixFrame()
    {
        foreach (var play in playing)
            if (play.Voice is PackedVoice packed) packed.UnpackAhead();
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
        SoundLibraryMessages.Silence();
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "512");
        if (!TryOpenStream())
        {
            EngineLog.Warning($"There is no sound device: {SDL3.SDL_GetError()}. The game goes on without sound.");
            SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
            SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            if (!TryOpenStream()) return; // then the frames drive the mixer
        }
        feeder = new Thread(FeedDevice) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.Highest };
        feeder.Start();
    }

    private static bool TryOpenStream()
    {
        if (!PlatformEvents.TryStart(SDL_InitFlags.SDL_INIT_AUDIO)) return false;
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = 2, freq = VoiceMixer.Rate };
        stream = SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream is null) return false;
        SDL3.SDL_ResumeAudioStreamDevice(stream);
        return true;
    }

    /// <summary>
    /// Keeps the device's stream a little ahead. The device's own thread can't mix: the garbage collector would hold it up, for
    /// 10 ms and more while a scene loads, and each time one would hear a crackle. It holds this thread up too, as a busy machine does:
    /// each time the stream has run dry there is more ahead from then on, and a little less again with every second that goes well.
    /// </summary>
    private static void FeedDevice()
    {
        Span<float> buffer = stackalloc float[VoiceMixer.BlockFrames * 2];
        int size = buffer.Length * sizeof(float);
        float wanted = FewestAhead;
        bool hasBegun = false;
        try
        {
            while (!isClosing)
            {
                int ahead = FramesAhead;
                if (ahead == 0 && hasBegun) wanted = MathF.Min(wanted * 1.5f, MostAhead);
                hasBegun = true;
                for (; ahead < (expectsHalt ? AheadOfHalt : wanted); ahead += VoiceMixer.BlockFrames)
                {
                    mixer.Read(buffer);
                    fixed (float* data = buffer) SDL3.SDL_PutAudioStreamData(stream, (nint)data, size);
                    wanted = MathF.Max(wanted - FramesLostInBlock, FewestAhead);
                }
                Thread.Sleep(3);
            }
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
        }
    }
}
