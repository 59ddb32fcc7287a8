using System;
using SDL;

namespace EngineLayer;

/// <summary>
/// Takes the mixed sound to the speakers. The device may go at any time, because a card is pulled out or the desktop's sound server starts
/// anew. Until there is one again, the sound passes unheard at the same pace, so that it still ends on time. Only one thread uses this.
/// </summary>
public sealed unsafe class SoundDevice : IDisposable
{
    private const double SecondsBetweenLooks = 1.5;

    private readonly TimeProvider clock;
    private SDL_AudioStream* stream;
    private long lastLook, unheardSince, framesUnheard;

    public bool IsOpen => stream is not null;

    /// <summary>What was put and has not been played yet.</summary>
    public int FramesAhead => stream is not null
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
        if (stream is null) framesUnheard += frames.Length / 2;
        else fixed (float* data = frames) SDL3.SDL_PutAudioStreamData(stream, (nint)data, frames.Length * sizeof(float));
    }

    /// <summary>Now and then looks whether the device is still there, or there again. That may take long, where a server doesn't answer.</summary>
    public void LookAfter()
    {
        if (clock.GetElapsedTime(lastLook).TotalSeconds < SecondsBetweenLooks) return;
        bool isAnyThere = IsAnyThere();
        if (stream is not null && !isAnyThere)
        {
            EngineLog.Warning("The sound device is gone. The game goes on without sound until there is one again.");
            Close();
            (unheardSince, framesUnheard) = (clock.GetTimestamp(), 0);
        }
        // The library finds new cards by itself, but never a new server. One that is gone can still be opened, and stays silent.
        bool isSilent = stream is null && !(isAnyThere && TryOpen());
        if (isSilent && SoundServer.IsReady() && PlatformEvents.TryRestart(SDL_InitFlags.SDL_INIT_AUDIO)) TryOpen();
        lastLook = clock.GetTimestamp();
    }

    public void Dispose() => Close();

    private void Close()
    {
        if (stream is not null) SDL3.SDL_DestroyAudioStream(stream);
        stream = null;
    }

    private bool TryOpen()
    {
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = 2, freq = VoiceMixer.Rate };
        stream = SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream is null) return false;
        SDL3.SDL_ResumeAudioStreamDevice(stream);
        return true;
    }

    // When one of several goes, the library moves on to another by itself.
    private static bool IsAnyThere()
    {
        int count = 0;
        SDL3.SDL_free(SDL3.SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }
}
