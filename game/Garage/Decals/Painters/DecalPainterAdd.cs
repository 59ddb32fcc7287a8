using System;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Places one decal, a new one or one that was taken out of the collection. It hangs before the camera: its place is a
/// point of the view, and its rotation an angle about the line of sight. Nothing is baked while it moves. This file has
/// its lifetime, its looks and its layer.
/// </summary>
public partial class DecalPainterAdd : DecalPainter
{
    private const float BrightnessRange = 2f; // of a slider from 0 to 1

    private static readonly DecalProjectorColorMode[] colorModes =
    [
        DecalProjectorColorMode.Color,
        DecalProjectorColorMode.Grayscale,
        DecalProjectorColorMode.Outline,
        DecalProjectorColorMode.OutlineReversed,
        DecalProjectorColorMode.Solid,
        DecalProjectorColorMode.Pattern,
        DecalProjectorColorMode.PatternGrayscale,
    ];

    private readonly IAddListener listener;
    private readonly CancellationTokenSource exitTokenSource = new();

    /// <param name="decalCollectionData">The truck's decals without this one.</param>
    /// <param name="controller">The controller of the garage's orbit camera.</param>
    public DecalPainterAdd(
        VehicleTruck vehicleTruck,
        Collider decalCollider,
        DecalCollectionData decalCollectionData,
        DecalPlacement decal,
        bool isNewDecal,
        CameraMenuOrbit camera,
        CameraDirector cameraDirector,
        CameraController controller,
        DecalCameraRestrictorEntity cameraRestrictor,
        ControlType control,
        bool invertYAxis,
        IAddListener listener
    )
        : base(vehicleTruck, decalCollider, decalCollectionData, camera, cameraDirector, cameraRestrictor, listener)
    {
        this.listener = listener;
        this.controller = controller;
        fakeController = CameraController.GetController(control, enabled: true, useLeftStick: false, invertYAxis, this);
        gestureController = DecalController.GetController(control, enabled: false, this);
        GameInputModule.OnActiveDeviceChanged += gestureController.OnDeviceClassChanged;

        orbitCamera.SetTarget(decalAnchor);
        SelectDecal(decal, isNewDecal);
        AddEventLateUpdate();
        AddEventOnEnable();
        AddEventOnDisable();
        AsyncErrorHandling.WrapErrors(CompleteInitializationAsync(exitTokenSource.Token));
    }

    public bool DecalIsMirrored => CurrentDecal.IsMirrored;
    public bool DecalIsFlipped => CurrentDecal.IsFlipped;

    /// <summary>
    /// Whether the slider sets the width of a line in this mode. In all others it sets the brightness.
    /// </summary>
    public static bool IsOutline(DecalProjectorColorMode mode) =>
        mode is DecalProjectorColorMode.Outline or DecalProjectorColorMode.OutlineReversed;

    /// <summary>Where the slider stands for what the projector shows.</summary>
    public float GetModeSetting(DecalProjectorColorMode mode) =>
        IsOutline(mode) ? Projector.Outline : Projector.Brightness / BrightnessRange;

    public void ToggleFlip(bool flipped) => CurrentDecal.IsFlipped = Projector.Flip = flipped;

    public void ToggleMirrorMode()
    {
        CurrentDecal.IsMirrored = !CurrentDecal.IsMirrored;
        mirroredProjector?.Destroy();
        mirroredProjector = null;
        if (CurrentDecal.IsMirrored)
            CreateMirroredProjector();
    }

    /// <summary>
    /// Shows the next colour mode. The decal only keeps it after <see cref="ChangeDecalModeSettings"/>.
    /// </summary>
    public DecalProjectorColorMode ToggleProjectorMode()
    {
        int now = Array.IndexOf(colorModes, Projector.ColorMode);
        if (now >= 0)
            Projector.ColorMode = colorModes[(now + 1) % colorModes.Length];
        return Projector.ColorMode;
    }

    /// <param name="value">The value of the slider.</param>
    /// <param name="saveToDecal">Whether the decal keeps the settings. Otherwise they are only shown.</param>
    public void ChangeDecalModeSettings(
        float value,
        Color colour,
        DecalProjectorColorMode mode,
        Vector2 paintMarkerLocation,
        bool saveToDecal
    )
    {
        if (IsOutline(mode))
            Projector.Outline = value;
        else
            Projector.Brightness = value * BrightnessRange;
        Projector.Color = colour;
        Projector.ColorMode = mode;
        if (!saveToDecal)
            return;

        // Both, since an outline shows the brightness that was set on the way to it.
        (CurrentDecal.DecalOutline, CurrentDecal.DecalBrightness) = (Projector.Outline, Projector.Brightness);
        CurrentDecal.Color = colour;
        CurrentDecal.PaintMarkerLocation = paintMarkerLocation;
        CurrentDecal.ProjectorColorMode = mode;
    }

    public void ResetDecalModeSettings()
    {
        (Projector.Outline, Projector.Brightness) = (CurrentDecal.DecalOutline, CurrentDecal.DecalBrightness);
        Projector.Color = CurrentDecal.Color;
        Projector.ColorMode = CurrentDecal.ProjectorColorMode;
    }

    public override Task<bool> LayerUp(CancellationToken token) => MoveLayer(1, token);

    public override Task<bool> LayerDown(CancellationToken token) => MoveLayer(-1, token);

    /// <summary>Keeps the live decal under all that will lie above it.</summary>
    public async Task UpdateUVMask(int layer, CancellationToken token)
    {
        var above = new DecalCollectionData(
            currentDecals.TruckID,
            currentDecals.Decals.FindAll(decal => decal.Layer >= layer)
        );
        RenderTexture mask = await vehicleTruck.GetLayerMask(above, token, Async.Priority.High);
        projector?.UVMask = mask;
        mirroredProjector?.UVMask = mask;
    }

    /// <summary>Adds the decal to the truck. Once this has begun, it runs to its end.</summary>
    public async Task PerformBuy()
    {
        SetActive(false); // a camera that still glides must not carry the decal on while it is baked
        currentDecals.Insert(CurrentDecal.Layer, CurrentDecal);
        listener.SaveDecals(currentDecals); // it has been paid for, and the player may quit during the bake
        await vehicleTruck.BuildAndApplyDecals(
            currentDecals,
            saveDecalsToTruck: true,
            CancellationToken.None,
            Async.Priority.Background
        );
    }

    public override void Exit()
    {
        exitTokenSource.Cancel();
        GameInputModule.OnActiveDeviceChanged -= gestureController.OnDeviceClassChanged;
        gestureController.Destroy();
        fakeController.Destroy();
        base.Exit();
    }

    private void SelectDecal(DecalPlacement decal, bool isNewDecal)
    {
        currentDecal = decal;
        if (decal.DecalScale == 0f)
            decal.DecalScale = decal.Info.InitialScale;
        if (decal.Layer == -1)
            decal.Layer = GetDecalCount();
        if (isNewDecal)
            BeginInView();
        else
            ReturnToView();

        CreateProjectors();
        InternalCameraSelect(cameraMode);
        internalDecalRotation = GetDecalRotation();
    }

    /// <summary>Bakes the truck's other decals, and only then lets the player touch this one.</summary>
    private async Task CompleteInitializationAsync(CancellationToken token)
    {
        await UpdateUVMask(CurrentDecal.Layer, token);
        if (token.IsCancellationRequested)
            return;
        await vehicleTruck.BuildAndApplyDecals(
            currentDecals,
            saveDecalsToTruck: false,
            token,
            Async.Priority.Background
        );
        hasStarted = true;
        GateInput();
    }

    // There is one more place than there are other decals.
    private async Task<bool> MoveLayer(int step, CancellationToken token)
    {
        int layer = Math.Clamp(CurrentDecal.Layer + step, 0, GetDecalCount());
        if (layer == CurrentDecal.Layer)
            return false;
        CurrentDecal.Layer = layer;
        await UpdateUVMask(layer, token);
        return !token.IsCancellationRequested;
    }

    public interface IAddListener : IListener
    {
        /// <summary>
        /// Called when the new decal is in the collection, but not baked yet. The listener must store the collection on
        /// the truck.
        /// </summary>
        void SaveDecals(DecalCollectionData decals);

        void OnInputDeviceClassChanged();
    }
}
