/*
 * Wraps one AudioSettingsData record and holds no values of its own, so the properties, the
 * entries in Options and GetData all reach the same object. A caller that wants to detect an edit
 * takes a Clone first, lets the player change this object, and then passes the clone to
 * HasChanged.
 */
using System;
using System.Collections.Generic;
using JUXFramework;

namespace FOZ;

/// <summary>
/// How loud the player wants the game. Screens change it in place and compare it with an earlier copy.
/// </summary>
public sealed class AudioSettings : IAudioSettings, ISaveable<AudioSettingsData>
{
    internal static readonly OptionList<AudioSettings> Options = new OptionList<AudioSettings>()
        .Toggle("options_mute", s => s.IsMuted, (s, isOn) => s.IsMuted = isOn, actsAtOnce: true)
        .Slider("options_sound", s => s.SfxVolume, (s, value) => s.SfxVolume = value, actsAtOnce: true)
        .Slider("options_music", s => s.MusicVolume, (s, value) => s.MusicVolume = value, actsAtOnce: true);

    private readonly AudioSettingsData audioSettingsData;

    public float MusicVolume
    {
        get => audioSettingsData.MusicVolume;
        set => audioSettingsData.MusicVolume = value;
    }
    public float SfxVolume
    {
        get => audioSettingsData.SfxVolume;
        set => audioSettingsData.SfxVolume = value;
    }
    public bool IsMuted
    {
        get => audioSettingsData.Mute;
        set => audioSettingsData.Mute = value;
    }

    /// <summary>Works on the record itself, not on a copy.</summary>
    public AudioSettings(AudioSettingsData settings)
    {
        ArgumentNullException.ThrowIfNull(settings);
        audioSettingsData = settings;
    }

    public static AudioSettings CrateFromData(AudioSettingsData data) => new(data);

    /// <summary>
    /// The record is cloned too. With a shared record, both objects would change together and
    /// HasChanged would find no difference.
    /// </summary>
    public AudioSettings Clone() => new((AudioSettingsData)audioSettingsData.Clone());

    public bool HasChanged(AudioSettings oldData)
    {
        ArgumentNullException.ThrowIfNull(oldData);
        return !audioSettingsData.MemberEquals(oldData.audioSettingsData);
    }

    /// <summary>
    /// Hands out the live record, so writing to it changes these settings.
    /// </summary>
    public IEnumerable<AudioSettingsData> GetData() => [audioSettingsData];

    public interface IChanged
    {
        void OnAudioOptionsChanged(AudioSettings oldAudio, AudioSettings newAudio);
    }
}
