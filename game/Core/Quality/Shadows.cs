using System;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Gives the shadows that the settings ask for: the sun's own on everything, or a cheap one that is projected below one
/// truck.
/// </summary>
public class Shadows
{
    private const int ResolutionLevels = 4,
        SmallestMap = 512;

    // The distances of the settings, and those that modes ask for, are measured around the truck. The sun's shadows are
    // seen on the scenery too, and would end in plain sight there.
    private const float SceneryReach = 6f;

    private readonly int ignoreMask;
    private QualitySettings settings;
    private ProjectedShadow? projectorShadow;
    private Placement? targetTransform;
    private SceneLight? light;
    private float? overrideDistance;

    /// <param name="ignoreMask">The layers that a projected shadow does not fall on.</param>
    public Shadows(QualitySettings settings, int ignoreMask)
    {
        this.settings = settings;
        this.ignoreMask = ignoreMask;
        SetupProjectorShadow();
        SetupRealtimeShadow();
    }

    /// <summary>
    /// The distance of the shadows in metres. Null goes back to that of the settings, and is never read.
    /// </summary>
    public float? OverrideDistance
    {
        get => Distance;
        set
        {
            overrideDistance = value;
            Quality.ShadowDistance = MathF.Max(Distance, SceneryDistance);
            if (!projectorShadow.Exists())
                return;
            projectorShadow.Distance = Distance;
            projectorShadow.ApplyChanges();
        }
    }

    private float Distance => overrideDistance ?? settings.ShadowDistance;
    private float SceneryDistance => settings.ShadowDistance * SceneryReach;
    private Placement? lightTransform => light.Exists() ? light.Placement : null;

    public void SetLight(SceneLight? light)
    {
        this.light = light;
        if (projectorShadow.Exists())
            projectorShadow.SetLightTransform(lightTransform);
    }

    /// <summary>Takes the light from the brightest sun of a scene.</summary>
    public void SetLightFromScene(Scene scene) =>
        SetLight(
            Scenes
                .FindObjectsOfType<SceneLight>(scene)
                .Where(candidate => candidate is { Kind: LightKind.Sun, ActiveAndEnabled: true })
                .MaxBy(candidate => candidate.Intensity)
        );

    public void SetTarget(Placement? target)
    {
        targetTransform = target.Exists() ? target : null;
        if (projectorShadow.Exists())
            projectorShadow.SetTarget(targetTransform);
    }

    public void OnQualitySettingsChanged(QualitySettings settings)
    {
        this.settings = settings;
        SetupProjectorShadow();
        SetupRealtimeShadow();
        SetTarget(targetTransform);
        SetLight(light);
    }

    internal ProjectedShadowMode GetShadowMode() =>
        settings.ShadowType == ShadowsType.Hard ? ProjectedShadowMode.Distance : ProjectedShadowMode.DistanceSoft;

    private void SetupProjectorShadow()
    {
        if (settings.ShadowType is not (ShadowsType.Soft or ShadowsType.Hard))
        {
            if (projectorShadow.Exists())
                EngineObject.Destroy(projectorShadow.SceneObject);
            projectorShadow = null;
            return;
        }
        if (!projectorShadow.Exists())
            projectorShadow = ProjectedShadow.Create(
                targetTransform.Exists() ? targetTransform.SceneObject : null,
                lightTransform,
                settings.ShadowResolution,
                Distance,
                ignoreMask,
                1 << LayerTable.Shadow,
                GetShadowMode(),
                dontDestroyOnLoad: true
            );
        projectorShadow.Mode = GetShadowMode();
        projectorShadow.Distance = Distance;
        projectorShadow.Resolution = settings.ShadowResolution;
        projectorShadow.ApplyChanges();
    }

    private void SetupRealtimeShadow()
    {
        int level = Math.Clamp((int)settings.ShadowQuality * ResolutionLevels, 0, ResolutionLevels - 1);
        Quality.ShadowDistance = SceneryDistance;
        Quality.ShadowMapSize = SmallestMap << level;
        Quality.Shadows =
            settings.ShadowType != ShadowsType.Realtime ? ShadowKind.Off
            : level == 0 ? ShadowKind.Hard
            : ShadowKind.Soft;
    }
}
