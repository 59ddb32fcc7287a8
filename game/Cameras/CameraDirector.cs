using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Directs every view of the game, and keeps its camera and behaviours to the player's quality settings.
/// </summary>
public partial class CameraDirector : Cameras, QualitySettings.IChanged
{
    internal const float NearClip = 0.2f,
        FarClip = 5000f;

    private const float SmallPropsDistance = 75f,
        SkyDistance = 1250f;

    private static readonly int hiddenLayers = LayerTable.Mask(
        LayerTable.Push,
        LayerTable.Decals,
        LayerTable.Shadow,
        LayerTable.UI
    );

    private const float FramingSeconds = 0.15f;

    // A share of the picture that is less than a tenth of a pixel.
    private const float LeastChange = 0.00005f;

    private float drawDistance;
    private Vector3 framingSpeed; // of the shift and the zoom

    public CameraDirector(QualitySettings quality, params Behaviour?[] behaviours)
        : base(behaviours)
    {
        TogglePostProcessing(quality);
        SetDrawDistance(quality.DrawDistance);
        ToggleAA(quality.AntiAliasing);
    }

    /// <summary>
    /// Writes how far the four kinds of scenery are drawn into a table of all layers, and returns that table.
    /// </summary>
    public static float[] ApplyDrawDistance(float[] cullDistances, float distance)
    {
        cullDistances[LayerTable.Vegetation] = MathF.Max(0.25f, distance) * 50f;
        cullDistances[LayerTable.Trees] = MathF.Max(0.5f, distance) * 200f;
        cullDistances[LayerTable.Dynamic] = MathF.Max(0.25f, distance) * 75f;
        cullDistances[LayerTable.Destructable] = MathF.Max(0.5f, distance) * 100f;
        return cullDistances;
    }

    /// <summary>Distances for a view that shows a sky farther away than everything else.</summary>
    public static float[] GetSkyboxCullDistances(float farClipPlane)
    {
        float stored = JUXFramework.IoC.Context.Current.Get<IDatabase>().QualitySettings.DrawDistance;
        float[] distances = [.. CullDistances(stored).Select(distance => distance == 0f ? farClipPlane : distance)];
        distances[LayerTable.Sky] = SkyDistance;
        return distances;
    }

    /// <summary>What must stay in view beside the menus. Without it, the picture is as the lens shows it.</summary>
    public Framing? Framing { get; set; }

    public SceneCamera GetCamera() => camera;

    public override void LateUpdate()
    {
        var (shift, zoom) = Framing?.In(new Vector2(Window.Width, Window.Height)) ?? (Vector2.Zero, 1f);
        Vector3 now = new(camera.Shift, camera.Zoom),
            aim = new(shift, zoom);
        // The last bit is jumped, because an endless approach would keep a picture at rest from being drawn once and
        // for all.
        if (Vector3.Distance(now, aim) < LeastChange)
            (now, framingSpeed) = (aim, Vector3.Zero);
        else
            for (int i = 0; i < 3; i++)
            {
                float speed = framingSpeed[i];
                now[i] = Numbers.SmoothDamp(now[i], aim[i], ref speed, FramingSeconds, Clock.UnscaledDelta);
                framingSpeed[i] = speed;
            }
        camera.Shift = new Vector2(now.X, now.Y);
        camera.Zoom = now.Z;
        base.LateUpdate();
    }

    public void SetDrawDistance(float distance)
    {
        drawDistance = distance;
        foreach (var behaviour in cameraBehaviours)
            ApplyDrawDistance(behaviour.LayerCullDistances, distance);
    }

    public void ToggleAA(Antialiasing antiAliasing) =>
        camera.Samples = antiAliasing == Antialiasing.Off ? 1 : (int)antiAliasing;

    public void MuteAudioListener(bool mute) => audioListener.Enabled = !mute;

    public void SelectNext() => Select(cameraBehaviours.PeekNext());

    public void SelectPrevious() => Select(cameraBehaviours.PeekPrevious());

    public void OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality, bool shouldSave)
    {
        if (!EffectsOf(oldQuality).SequenceEqual(EffectsOf(newQuality)))
            TogglePostProcessing(newQuality);
        if (oldQuality.DrawDistance != newQuality.DrawDistance)
            SetDrawDistance(newQuality.DrawDistance);
        if (oldQuality.AntiAliasing != newQuality.AntiAliasing)
            ToggleAA(newQuality.AntiAliasing);
    }

    /// <summary>A behaviour that needs other clip planes or distances must set them after it has been added.</summary>
    protected override void SetUpCamera(Behaviour behaviour)
    {
        behaviour.CullingMask &= ~hiddenLayers;
        (behaviour.NearClipPlane, behaviour.FarClipPlane) = (NearClip, FarClip);
        behaviour.LayerCullDistances = CullDistances(drawDistance);
        behaviour.UseOcclusionCulling = true;
    }

    private static float[] CullDistances(float drawDistance)
    {
        var distances = new float[32];
        distances[LayerTable.SmallProps] = SmallPropsDistance;
        return ApplyDrawDistance(distances, drawDistance);
    }
}
