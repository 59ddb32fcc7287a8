using System;
using SDL;

namespace EngineLayer;

/// <summary>
/// Sends the mixed sound to the speakers. The device may disappear at any time, because a card is pulled out or the
/// desktop's sound server restarts. Until there is one again, the sound passes unheard at the same pace, so that it
/// still ends on time. Only one thread uses this.
/// </summary>
public sealed unsafe class SoundDevice : IDisposable
{
    private const double SecondsBetweenLooks = 1.5;

    private readonly TimeProvider clock;
    private SDL_AudioStream* stream;
    private long lastLook,
        unheardSince,
        framesUnheard;
    private int framesPut; // since the last look
    private bool isMissed,
        isLibraryStale;

    public bool IsOpen => stream is not null;

    /// <summary>The frames that were put and have not been played yet.</summary>
    public int FramesAhead =>
        stream is not null
            ? SDL3.SDL_GetAudioStreamQueued(stream) / (2 * sizeof(float))
            : (int)(framesUnheard - clock.GetElapsedTime(unheardSince).TotalSeconds * VoiceMixer.Rate);

    public SoundDevice(TimeProvider clock)
    {
        this.clock = clock;
        lastLook = unheardSince = clock.GetTimestamp();
        SoundLibraryMessages.Silence();
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "512");
        if (!PlatformEvents.TryStart(SDL_InitFlags.SDL_INIT_AUDIO) || !TryOpen())
            EngineLog.Warning($"There is no sound device: {SDL3.SDL_GetError()}. The game goes on without sound.");
    }

    public void Put(ReadOnlySpan<float> frames)
    {
        framesPut += frames.Length / 2;
        if (stream is null)
            framesUnheard += frames.Length / 2;
        else
            fixed (float* data = frames)
                SDL3.SDL_PutAudioStreamData(stream, (nint)data, frames.Length * sizeof(float));
    }

    /// <summary>
    /// Checks now and then whether the device is still there, or back again. That may take long if a server doesn't
    /// respond.
    /// </summary>
    public void LookAfter()
    {
        if (clock.GetElapsedTime(lastLook).TotalSeconds < SecondsBetweenLooks)
            return;
        isLibraryStale |= StandsStill();
        bool isAnyThere = !isLibraryStale && IsAnyThere();
        if (stream is not null && !isAnyThere)
        {
            if (!isMissed)
                EngineLog.Warning("The sound device is gone. The game goes on without sound until there is one again.");
            isMissed = true;
            Close();
            unheardSince = clock.GetTimestamp();
            framesUnheard = 0;
        }
        else if (stream is not null && framesPut > VoiceMixer.Rate)
            isMissed = false; // it really plays
        // The library finds new cards by itself, but never a new server. One that is gone can still be opened, and
        // stays silent.
        bool isSilent = stream is null && !(isAnyThere && TryOpen());
        if (isSilent && SoundServer.IsReady() && PlatformEvents.TryRestart(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            isLibraryStale = false;
            TryOpen();
        }
        framesPut = 0;
        lastLook = clock.GetTimestamp();
    }

    public void Dispose() => Close();

    private void Close()
    {
        if (stream is not null)
            SDL3.SDL_DestroyAudioStream(stream);
        stream = null;
    }

    private bool TryOpen()
    {
        var format = new SDL_AudioSpec
        {
            format = SDL3.SDL_AUDIO_F32,
            channels = 2,
            freq = VoiceMixer.Rate,
        };
        stream = SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream is null)
            return false;
        SDL3.SDL_ResumeAudioStreamDevice(stream);
        return true;
    }

    // With PipeWire itself, the library doesn't notice that the server has ended: the device just takes nothing more.
    private bool StandsStill() =>
        stream is not null && framesPut == 0 && FramesAhead > 0 && SDL3.SDL_GetCurrentAudioDriver() == "pipewire";

    // When one of several goes, the library moves on to another by itself.
    private static bool IsAnyThere()
    {
        int count = 0;
        SDL3.SDL_free(SDL3.SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }
}
