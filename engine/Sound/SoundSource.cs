namespace EngineLayer;

/// <summary>Plays one sound at a time from the place of its object.</summary>
public sealed class SoundSource : Component
{
    /// <summary>The sound. A new one is heard from the next <see cref="Play"/> on.</summary>
    public SoundData? Clip;

    public SoundSettings Settings = new();

    private SoundPlay? current;
    private SoundPlay? unshared,
        formerUnshared; // of Restart: the former may still be fading out

    public float Volume
    {
        get => Settings.Volume;
        set => Settings.Volume = value;
    }
    public float Pitch
    {
        get => Settings.Pitch;
        set => Settings.Pitch = value;
    }
    public bool Mute
    {
        get => Settings.Mute;
        set => Settings.Mute = value;
    }
    public bool Loop
    {
        get => Settings.Loop;
        set => Settings.Loop = value;
    }

    /// <summary>Whether the sound is neither paused nor ended.</summary>
    public bool IsPlaying => current is { IsPlaying: true };

    /// <summary>The place in the sound in seconds.</summary>
    public float Time
    {
        get => current is { keepWaiting: true } ? current.Time : 0f;
        set
        {
            if (current is not null)
                current.Time = value;
        }
    }

    /// <summary>Plays from the beginning, even if it is already playing.</summary>
    /// <returns>The play, which can be waited for; null without a clip or while the object is inactive.</returns>
    public SoundPlay? Play()
    {
        Stop();
        if (Clip == null || !ActiveAndEnabled)
            return null;
        return current = SoundMixer.PlayOn(Clip, Settings, Placement);
    }

    /// <summary>Prepares for <see cref="Restart"/>, so that even the first one makes no garbage.</summary>
    public void Prepare()
    {
        unshared ??= SoundPlay.Spare(Settings, Placement);
        formerUnshared ??= SoundPlay.Spare(Settings, Placement);
    }

    /// <summary>
    /// Plays a sound that starts over and over, and that nobody waits for: once it has ended, the next start makes no
    /// garbage.
    /// </summary>
    public void Restart()
    {
        Stop();
        (unshared, formerUnshared) = (formerUnshared, unshared);
        if (Clip is SoundClip clip && ActiveAndEnabled && unshared is { IsFree: true } && unshared.Settings == Settings)
        {
            unshared.Reuse(clip, Placement.Position);
            current = unshared;
        }
        else
            unshared = Play();
    }

    public void Pause() => current?.Pause();

    public void Resume() => current?.Resume();

    public void Stop()
    {
        current?.Stop();
        current = null;
    }

    private protected override void WhenDeactivated() => Stop();
}
