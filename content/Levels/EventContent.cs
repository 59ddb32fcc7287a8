/*
 * Supplies what does not depend on a venue: a content task that stores one effect profile under
 * Level.DefaultEffects, and an EventAudio template, registered by a start-up step, whose callback
 * adds the component to a root and fills in its three clips.
 */
using System.Collections.Generic;
using EngineLayer;
using FOZ.Content.Sounds;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>The content that every event needs, whatever its venue.</summary>
public sealed class EventContent : IContentMaker
{
    public IEnumerable<ContentTask> Tasks =>
        [new("Event effects", static bench => bench.AddData(Level.DefaultEffects, Effects()))];

    [StartUpStep]
    private static void Register() => TemplateStore.Register(EventAudio.Path, static root =>
        {
            var audio = root.AddComponent<EventAudio>();
            audio.StartHornClip = Clip(GameAudio.Clips.StartHorn);
            audio.CountdownClip = Clip(GameAudio.Clips.Countdown);
            audio.BoggedClip = Clip(GameAudio.Clips.Bogged);
        });

    /// <summary>
    /// The name is appended to the folder as it is, so a separator has to come with one of them.
    /// </summary>
    private static SoundClip Clip(string name) => AssetStore.Load<SoundClip>(GameSound.Folder + name)!;

    // All effects that the player can switch on, tuned for a truck at speed. A venue's own volume overrides them.
    private static EffectProfile Effects()
    {
        // Holds the automatic exposure within half a unit either way.
        var exposure = new AutoExposure();
        exposure.Minimum.Override(-0.5f);
        exposure.Maximum.Override(0.5f);
        var blur = new MotionBlur();
        blur.Shutter.Override(0.3f);
        var lens = new DepthOfField();
        lens.FocusDistance.Override(14f);
        lens.FocalLength.Override(30f);

        var mirrors = new ScreenReflections();
        mirrors.Distance.Override(50f); // from the water to the stands
        mirrors.Waves.Override(1f);

        // Occlusion, bloom and grading go in without overrides; an effect has to be in this list
        // to reach the profile.
        var profile = new EffectProfile();
        foreach (
            var effect in new EffectSettings[]
            {
                new AmbientOcclusion(),
                mirrors,
                new Bloom(),
                new ColorGrading(),
                exposure,
                blur,
                lens,
            }
        )
            profile.Set(effect);
        return profile;
    }
}
