using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Gives the camera on the same object the effects of the volumes it is in. Without one, a camera has none.
/// </summary>
public sealed class PostLayer : Component
{
    private static readonly Comparison<PostVolume> byPriority = static (a, b) =>
        a.Priority != b.Priority ? a.Priority.CompareTo(b.Priority) : a.Id.CompareTo(b.Id);

    private static readonly EffectSettings[] usual = MakeAll();

    private readonly List<PostVolume> found = [];
    private readonly EffectSettings[] mixed = MakeAll();

    /// <summary>The camera's world-to-clip matrix in the last frame, for motion blur.</summary>
    internal Matrix4x4? FormerToClip { get; set; }

    /// <summary>A single pixel that holds the current exposure.</summary>
    internal RenderTexture? Exposure { get; set; }

    /// <summary>The layers of the volumes that apply.</summary>
    [field: Stored]
    public int VolumeMask { get; set; } = LayerTable.AllLayers;

    /// <summary>The object that must be inside a volume; null for the camera itself.</summary>
    [field: Stored]
    public Placement? Trigger { get; set; }

    internal T Get<T>()
        where T : EffectSettings
    {
        foreach (var settings in mixed)
            if (settings is T wanted)
                return wanted;
        throw new ArgumentException($"There is no effect {typeof(T).Name}.");
    }

    /// <summary>Gets the volumes that currently apply, those with the highest priority last.</summary>
    public void GetActiveVolumes(List<PostVolume> into)
    {
        into.Clear();
        Vector3 point = (Trigger.Exists() ? Trigger : Placement).Position;
        foreach (var volume in DrawnObjects.Volumes)
            if (
                (VolumeMask & 1 << volume.SceneObject.Layer) != 0
                && volume.SharedProfile.Exists()
                && volume.WeightAt(point) > 0f
            )
                into.Add(volume);
        into.Sort(byPriority);
    }

    /// <summary>The camera's layer with its values for this frame; null where no effect is on.</summary>
    internal static PostLayer? AtWorkOn(SceneCamera camera) =>
        Quality.Effects && camera.GetComponent<PostLayer>() is { ActiveAndEnabled: true } layer && layer.Mix()
            ? layer
            : null;

    private bool Mix()
    {
        for (int i = 0; i < mixed.Length; i++)
            mixed[i].CopyFrom(usual[i]);
        GetActiveVolumes(found);
        Vector3 point = (Trigger.Exists() ? Trigger : Placement).Position;
        foreach (var volume in found)
        foreach (var settings in mixed)
            if (volume.SharedProfile!.Get(settings.GetType()) is { } own)
                settings.MixIn(own, volume.WeightAt(point));
        foreach (var settings in mixed)
            if (settings.Enabled.Value)
                return true;
        return false;
    }

    private protected override void WhenDeactivated()
    {
        FormerToClip = null;
        Destroy(Exposure);
        Exposure = null;
    }

    private static EffectSettings[] MakeAll() =>
        [
            new AmbientOcclusion(),
            new AutoExposure(),
            new ScreenReflections(),
            new Bloom(),
            new DepthOfField(),
            new MotionBlur(),
            new ColorGrading(),
        ];
}
