/*
 * Plays the horn, countdown and bogged sounds of a run. Create makes the object from its template
 * and calls Setup, which turns each clip into a prepared source; the play and stop methods need
 * those sources. Each source is also in one list, through which Pause and Unpause reach them
 * together.
 */
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The signal sounds of a run, which pause with it.</summary>
public class EventAudio : Entity
{
    public const string Path = "EventAudio";

    /// <summary>
    /// The template has to bring these clips, since Setup reads them straight after the object is
    /// made.
    /// </summary>
    public SoundClip StartHornClip = null!,
        CountdownClip = null!,
        BoggedClip = null!;

    private readonly List<SoundSource> sources = [];
    private SoundSource StartHorn = null!,
        Countdown = null!,
        Bogged = null!;

    public static EventAudio Create(IAudio audio)
    {
        var eventAudio = TemplateStore.Make(Path).GetComponent<EventAudio>()!;
        eventAudio.Setup(audio);
        return eventAudio;
    }

    public void Setup(IAudio audio)
    {
        StartHorn = Add(audio, StartHornClip);
        Countdown = Add(audio, CountdownClip);
        Bogged = Add(audio, BoggedClip);
    }

    public void PlayStartHorn() => StartHorn.Restart();

    public void StopStartHorn() => StartHorn.Stop();

    /// <param name="passed">The seconds to skip at its beginning, since a run can lose some of its last ones.</param>
    public void PlayCountdown(float passed = 0f)
    {
        // The position is set after the restart, which would otherwise put it back to the
        // beginning. A value of 2 skips the first two seconds.
        Countdown.Restart();
        Countdown.Time = passed;
    }

    public void StopCountdown() => Countdown.Stop();

    public void PlayBogged() => Bogged.Restart();

    public void StopBogged() => Bogged.Stop();

    public void Pause() => sources.ForEach(static source => source.Pause());

    public void Unpause() => sources.ForEach(static source => source.Resume());

    /// <summary>
    /// A new sound must be made through here, or it would play on while the run is paused.
    /// </summary>
    private SoundSource Add(IAudio audio, SoundClip clip)
    {
        var source = audio.CreateAudio(clip, MixerGroup.SFX, Placement);
        source.Settings.Placed = 0f;
        source.Prepare();
        sources.Add(source);
        return source;
    }
}
