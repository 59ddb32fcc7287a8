/*
 * Switches the camera's post-processing to match the quality settings and steers the focus of its
 * depth of field. TogglePostProcessing makes or destroys the one layer that draws the effects, and
 * while that layer is missing the focus methods change nothing. They take their lenses from
 * GetDOFSettings, which copies a newly found lens before handing it out. The reset and the way
 * back from the orthographic view read those copies, so change a lens only after it has come
 * through there.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public partial class CameraDirector
{
    private const float OrthoFocalLength = 5f; // millimetres: so short that nothing is blurred

    /// <summary>The settings that each depth-of-field effect of the scene had when it was first found.</summary>
    private readonly Dictionary<DepthOfField, DepthOfField> cachedDOFSettings = [];
    private PostLayer? postProcessLayer;
    private PostVolume? commonEffects;

    /// <summary>
    /// Switches the effects of the scene's volumes on or off. With all of them off, the camera draws without a second
    /// pass.
    /// </summary>
    public void TogglePostProcessing(QualitySettings quality)
    {
        var effects = EffectsOf(quality);
        if (!effects.Any(effect => effect.IsOn))
        {
            EngineObject.DestroyNow(postProcessLayer);
            postProcessLayer = null;
            // A later layer starts without copies, so its lenses are copied with the values they
            // hold by then.
            cachedDOFSettings.Clear();
            return;
        }
        if (!postProcessLayer.Exists())
            AddPostProcessLayer();
        // Runs after the layer is made, since that may add the volume of common effects, which
        // must be in the scene to be found. For an effect that EffectsOf doesn't list, Array.Find
        // gives a default pair whose IsOn is false, so it is switched off.
        foreach (var volume in SceneObject.FindAll<PostVolume>())
        foreach (var settings in volume.SharedProfile?.Settings ?? [])
            settings.Enabled.Override(Array.Find(effects, effect => effect.Kind == settings.GetType()).IsOn);
    }

    public void SetDepthOfFieldDistance(float distance, float aperture) => Focus(GetDOFSettings(), distance, aperture);

    public Routine TransitionDepthOfFieldDistance(float distance, float aperture, float time) =>
        StartCoroutine(LerpDOFSettings(GetDOFSettings(), distance, aperture, time));

    public void ToggleDepthOfFieldOrtho(bool isOrtho)
    {
        foreach (var lens in GetDOFSettings())
            lens.FocalLength.Override(isOrtho ? OrthoFocalLength : cachedDOFSettings[lens].FocalLength.Value);
    }

    public void ResetDepthOfFieldSettings()
    {
        foreach (var lens in GetDOFSettings())
        {
            var original = cachedDOFSettings[lens];
            lens.FocusDistance.Override(original.FocusDistance.Value);
            lens.Aperture.Override(original.Aperture.Value);
            lens.FocalLength.Override(original.FocalLength.Value);
        }
    }

    /// <summary>
    /// Decides whether a layer is needed and which settings are enabled. OnQualityOptionsChanged
    /// also compares two of these lists pair by pair, so the order must not depend on the settings.
    /// </summary>
    private static (Type Kind, bool IsOn)[] EffectsOf(QualitySettings quality) =>
        [
            (typeof(AmbientOcclusion), quality.PostProcessingAmbientOcclusion),
            (typeof(AutoExposure), quality.PostProcessingEyeAdaption),
            (typeof(ScreenReflections), quality.PostProcessingScreenSpaceReflection),
            (typeof(Bloom), quality.PostProcessingBloom),
            (typeof(DepthOfField), quality.PostProcessingDepthOfField),
            (typeof(MotionBlur), quality.PostProcessingMotionBlur),
            (typeof(ColorGrading), quality.PostProcessingColorGrading),
        ];

    private static void Focus(List<DepthOfField> lenses, float distance, float aperture)
    {
        foreach (var lens in lenses)
        {
            lens.FocusDistance.Override(distance);
            lens.Aperture.Override(aperture);
        }
    }

    private void AddPostProcessLayer()
    {
        postProcessLayer = AddComponent<PostLayer>();
        postProcessLayer.VolumeMask = GameLayers.Masks.PostProcessingLayers;
        postProcessLayer.Trigger = transform;
        // The common volume sits on an object of its own and outlives the layer, so a later layer
        // finds it here and adds no second one. Without the resources, only the scene's own
        // volumes count.
        if (
            commonEffects.Exists()
            || AssetStore.Load<PostProcessResourcesContainer>(PostProcessResourcesContainer.Path) is not { } common
        )
            return;
        commonEffects = new SceneObject("Common effects")
        {
            Layer = GameLayers.PostProcessingLayer,
        }.AddComponent<PostVolume>();
        commonEffects.Placement.Parent = transform;
        commonEffects.SharedProfile = common.PostProcessResources;
        commonEffects.Priority = float.MinValue;
    }

    private List<DepthOfField> GetDOFSettings()
    {
        if (!postProcessLayer.Exists())
            return [];
        var volumes = new List<PostVolume>();
        postProcessLayer.GetActiveVolumes(volumes);
        List<DepthOfField> lenses =
        [
            .. volumes.Select(volume => volume.SharedProfile!.Get<DepthOfField>()).OfType<DepthOfField>(),
        ];
        // TryAdd keeps the first copy; a later one would hold values that Focus has already
        // changed.
        foreach (var lens in lenses)
            cachedDOFSettings.TryAdd(lens, (DepthOfField)lens.Clone());
        return lenses;
    }

    // The values only move by one unit over the whole time, and jump the rest at the end.
    private IEnumerator LerpDOFSettings(List<DepthOfField> lenses, float distance, float aperture, float time)
    {
        if (!postProcessLayer.Exists())
            yield break;
        // A time of 0 or less skips the loop, and with it the division by time, and jumps straight
        // to the aim.
        for (float remaining = time; remaining > 0f; remaining -= Clock.Delta)
        {
            yield return null;
            float step = Clock.Delta / time;
            foreach (var lens in lenses)
            {
                lens.FocusDistance.Override(Numbers.MoveTowards(lens.FocusDistance.Value, distance, step));
                lens.Aperture.Override(Numbers.MoveTowards(lens.Aperture.Value, aperture, step));
            }
        }
        Focus(lenses, distance, aperture);
    }
}
