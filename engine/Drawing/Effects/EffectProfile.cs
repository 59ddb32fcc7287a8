/*
 * Stores effect settings in one nullable field per kind, where null means that the profile has
 * nothing to say about that effect. Set picks the field by the runtime type of its argument, and
 * Settings walks the filled fields; Merge and Clone are built from these two. PostLayer asks a
 * volume's profile by type while it mixes a frame and skips the kinds for which it gets null. A
 * new kind of effect needs a field, a branch in Settings, Set and the lookup by type, and an entry
 * in PostLayer.MakeAll.
 */
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>A set of effects, at most one of each kind, that volumes share.</summary>
public sealed class EffectProfile : DataAsset
{
    [Stored]
    private AmbientOcclusion? ambientOcclusion;

    [Stored]
    private AutoExposure? autoExposure;

    [Stored]
    private ScreenReflections? screenReflections;

    [Stored]
    private Bloom? bloom;

    [Stored]
    private DepthOfField? depthOfField;

    [Stored]
    private MotionBlur? motionBlur;

    [Stored]
    private ColorGrading? colorGrading;

    /// <summary>The effects that the profile has.</summary>
    public IEnumerable<EffectSettings> Settings
    {
        // Runs lazily, so a field is read only when the loop reaches it, and a change made
        // meanwhile to a later field shows up.
        get
        {
            if (ambientOcclusion is not null)
                yield return ambientOcclusion;
            if (autoExposure is not null)
                yield return autoExposure;
            if (screenReflections is not null)
                yield return screenReflections;
            if (bloom is not null)
                yield return bloom;
            if (depthOfField is not null)
                yield return depthOfField;
            if (motionBlur is not null)
                yield return motionBlur;
            if (colorGrading is not null)
                yield return colorGrading;
        }
    }

    /// <summary>The profile's settings for an effect; null if it has none.</summary>
    public T? Get<T>()
        where T : EffectSettings => (T?)Get(typeof(T));

    /// <summary>Adds these settings themselves, not a copy, in place of others of the same kind.</summary>
    public void Set(EffectSettings settings)
    {
        // Null or a kind without a case here matches nothing and leaves the profile as it was.
        switch (settings)
        {
            case AmbientOcclusion value:
                ambientOcclusion = value;
                break;
            case AutoExposure value:
                autoExposure = value;
                break;
            case ScreenReflections value:
                screenReflections = value;
                break;
            case Bloom value:
                bloom = value;
                break;
            case DepthOfField value:
                depthOfField = value;
                break;
            case MotionBlur value:
                motionBlur = value;
                break;
            case ColorGrading value:
                colorGrading = value;
                break;
        }
    }

    /// <summary>Takes over all effects that another profile has.</summary>
    public void Merge(EffectProfile other)
    {
        // Replaces whole settings, whichever of their values override. Both profiles then hold the
        // same objects, so a later change to one shows in the other.
        foreach (var settings in other.Settings)
            Set(settings);
    }

    public EffectProfile Clone()
    {
        var copy = new EffectProfile { Name = Name };
        // Set keeps the reference it is given, so each effect is cloned first to keep the copy
        // independent.
        foreach (var settings in Settings)
            copy.Set(settings.Clone());
        return copy;
    }

    /// <summary>
    /// Compares exact types, so a base type such as EffectSettings yields null.
    /// </summary>
    internal EffectSettings? Get(System.Type kind) =>
        kind == typeof(AmbientOcclusion) ? ambientOcclusion
        : kind == typeof(AutoExposure) ? autoExposure
        : kind == typeof(ScreenReflections) ? screenReflections
        : kind == typeof(Bloom) ? bloom
        : kind == typeof(DepthOfField) ? depthOfField
        : kind == typeof(MotionBlur) ? motionBlur
        : kind == typeof(ColorGrading) ? colorGrading
        : null;
}
