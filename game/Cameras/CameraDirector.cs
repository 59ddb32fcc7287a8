using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The director of every view of the game: it holds its camera and all its behaviours to the player's quality settings.</summary>
public partial class CameraDirector : Cameras, QualitySettings.IChanged
{
    private const float NearClip = 0.2f, FarClip = 5000f, SmallPropsDistance = 75f, SkyDistance = 1250f;

    private static readonly int hiddenLayers = LayerTable.Mask("Push", "Decals", "Shadow", "UI");

    private const float ShiftSeconds = 0.15f;

    // Shares of the picture below a tenth of a pixel.
    private const float LeastShift = 0.00005f;

    private float drawDistance;
    private Vector2 shiftSpeed;

    public CameraDirector(QualitySettings quality, params Behaviour?[] behaviours) : base(behaviours)
    {
        TogglePostProcessing(quality);
        SetDrawDistance(quality.DrawDistance);
        ToggleAA(quality.AntiAliasing);
    }

    /// <summary>Writes how far the four kinds of scenery are drawn into a table of all layers, and returns that table.</summary>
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

    /// <summary>Moves the picture right and up by these shares of its size, to show what a menu would cover.</summary>
    public Vector2 Shift { get; set; }

    public SceneCamera GetCamera() => camera;

    public override void LateUpdate()
    {
        // Without an end, a way that gets ever shorter would keep a picture at rest from being drawn once and for all.
        if (Vector2.Distance(camera.Shift, Shift) < LeastShift) (camera.Shift, shiftSpeed) = (Shift, Vector2.Zero);
        else
            camera.Shift = new Vector2(
                Numbers.SmoothDamp(camera.Shift.X, Shift.X, ref shiftSpeed.X, ShiftSeconds, Clock.UnscaledDelta),
                Numbers.SmoothDamp(camera.Shift.Y, Shift.Y, ref shiftSpeed.Y, ShiftSeconds, Clock.UnscaledDelta));
        base.LateUpdate();
    }

    public void SetDrawDistance(float distance)
    {
        drawDistance = distance;
        foreach (var behaviour in cameraBehaviours) ApplyDrawDistance(behaviour.LayerCullDistances, distance);
    }

    public void ToggleAA(Antialiasing antiAliasing) => camera.Samples = antiAliasing == Antialiasing.Off ? 1 : (int)antiAliasing;
    public void MuteAudioListener(bool mute) => audioListener.Enabled = !mute;

    public void SelectNext() => Select(cameraBehaviours.PeekNext());
    public void SelectPrevious() => Select(cameraBehaviours.PeekPrevious());

    public void OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality, bool shouldSave)
    {
        if (!EffectsOf(oldQuality).SequenceEqual(EffectsOf(newQuality))) TogglePostProcessing(newQuality);
        if (oldQuality.DrawDistance != newQuality.DrawDistance) SetDrawDistance(newQuality.DrawDistance);
        if (oldQuality.AntiAliasing != newQuality.AntiAliasing) ToggleAA(newQuality.AntiAliasing);
    }

    /// <summary>Who wants other planes or distances sets them after the behaviour has been added.</summary>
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
